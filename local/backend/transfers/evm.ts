import { inTurn } from '../../inTurn.ts';
import type { Surroundings } from '../../surroundings.ts';
import { isSame } from '../catalogue.ts';
import { ask } from '../../ask.ts';
import type { ChainTransfer, TransferReader } from './transfer.ts';

/** Topic of the event `Transfer(address,address,uint256)`, which every ERC-20 token emits. */
const transferEvent = '0xddf252ad1be2c89b69c2b068fc378daa952ba7f163c4a11628f55a4df523b3ef';

interface Block {
  readonly number: string;
  readonly timestamp: string;
  readonly transactions: readonly { hash: string; from: string; to: string | null; value: string }[];
}

interface Log {
  readonly address: string;
  readonly topics: readonly string[];
  readonly data: string;
  readonly transactionHash: string;
  readonly blockNumber: string;
  readonly logIndex: string;
}

/** Indexes every block once, since a node can't list payments by address. */
export function evmTransfers(world: Surroundings, chainId: number): TransferReader {
  const found: ChainTransfer[] = [];
  let next = 1;

  // Mutex: two runs at once would read the same blocks.
  const readOn = inTurn(async () => {
    const [head = '0x0'] = await ask<string>(world, chainId, [['eth_blockNumber']]);
    const numbers = Array.from({ length: Math.max(0, Number(head) - next + 1) }, (_, index) => hex(next + index));
    if (numbers.length === 0) return;
    const range = { fromBlock: hex(next), toBlock: head, topics: [transferEvent] };
    const [logs = []] = await ask<Log[]>(world, chainId, [['eth_getLogs', range]]);
    const blocks = await ask<Block>(
      world,
      chainId,
      numbers.map((number) => ['eth_getBlockByNumber', number, true]),
    );
    for (const block of blocks) found.push(...transfersIn(block, logs));
    next = Number(head) + 1;
  });

  return async (address) => {
    await readOn();
    return found.filter(({ from, to }) => isSame(from, address) || isSame(to, address));
  };
}

const hex = (number: number): string => `0x${number.toString(16)}`;

function transfersIn({ number, timestamp, transactions }: Block, logs: readonly Log[]): ChainTransfer[] {
  const time = Number(timestamp) * 1000;
  const ofCoins = transactions.flatMap(({ hash, from, to, value }) =>
    to && BigInt(value) > 0n ? { id: hash, index: -1, from, to, units: BigInt(value), time } : [],
  );
  const ofTokens = logs
    // NFTs emit the same event, with their id as a fourth topic.
    .filter(({ blockNumber, topics }) => blockNumber === number && topics.length === 3)
    .map(({ transactionHash: id, logIndex, address: token, topics, data }) => {
      const [, from = '', to = ''] = topics.map((topic) => `0x${topic.slice(26)}`);
      // Minted tokens come from address 0. Here, the sender is the account that minted them.
      const maker = transactions.find(({ hash }) => hash === id)?.from ?? from;
      return { id, index: Number(logIndex), from: BigInt(from) ? from : maker, to, units: BigInt(data), token, time };
    });
  return [...ofCoins, ...ofTokens];
}
