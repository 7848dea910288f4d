import type { World } from '../../world.ts';
import type { ChainTransfer } from './transfers.ts';

/** `Transfer(address,address,uint256)`, which every ERC-20 tells of. */
const transferEvent = '0xddf252ad1be2c89b69c2b068fc378daa952ba7f163c4a11628f55a4df523b3ef';

interface Block {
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

/** Reads each block of an EVM chain once, and remembers the payments in it. */
export function evmTransfers(world: World, chainId: number): () => Promise<readonly ChainTransfer[]> {
  const found: ChainTransfer[] = [];
  let next = 1;

  async function ask<Answer>(calls: readonly [method: string, ...params: unknown[]][]): Promise<Answer[]> {
    const body = JSON.stringify(calls.map(([method, ...params], id) => ({ jsonrpc: '2.0', id, method, params })));
    const request = new Request(`${world.url}/evm/${chainId}`, { method: 'POST', body });
    const replies = (await (await world.ask(chainId, request)).json()) as { result: Answer }[];
    return replies.map(({ result }) => result);
  }

  async function readOn(): Promise<void> {
    const [head = '0x0'] = await ask<string>([['eth_blockNumber']]);
    const last = Number(head);
    if (last < next) return;
    const numbers = Array.from({ length: last - next + 1 }, (_, index) => hex(next + index));
    const [logs = []] = await ask<Log[]>([
      ['eth_getLogs', { fromBlock: hex(next), toBlock: head, topics: [transferEvent] }],
    ]);
    const blocks = await ask<Block>(numbers.map((number) => ['eth_getBlockByNumber', number, true]));
    for (const [index, { timestamp, transactions }] of blocks.entries()) {
      const time = Number(timestamp) * 1000;
      for (const { hash, from, to, value } of transactions)
        if (to && BigInt(value) > 0n) found.push({ id: hash, index: -1, from, to, units: BigInt(value), time });
      for (const log of logs.filter(({ blockNumber }) => blockNumber === numbers[index])) {
        const sender = transactions.find(({ hash }) => hash === log.transactionHash)?.from ?? nobody;
        found.push(ofToken(log, sender, time));
      }
    }
    next = last + 1;
  }

  let reading = Promise.resolve();
  return async () => {
    // Two at once would read the same blocks.
    reading = reading.catch(() => {}).then(readOn);
    await reading;
    return found;
  };
}

const hex = (number: number): string => `0x${number.toString(16)}`;

const nobody = `0x${'0'.repeat(40)}`;

/** New tokens come from nobody; here they come from whoever had them made. */
function ofToken(log: Log, sender: string, time: number): ChainTransfer {
  const [, from = '', to = ''] = log.topics.map((topic) => `0x${topic.slice(26)}`);
  return {
    id: log.transactionHash,
    index: Number(log.logIndex),
    from: from === nobody ? sender : from,
    to,
    units: BigInt(log.data),
    token: log.address,
    time,
  };
}
