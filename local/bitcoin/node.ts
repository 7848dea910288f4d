import { createServer, type AddressInfo } from 'node:net';
import { printed, type Guard } from '../guard.ts';
import { inTurn } from '../inTurn.ts';
import { rpcClient } from '../jsonRpc.ts';
import { FIRST_BLOCKS, type Block, type Ledger, type Transaction } from './ledger.ts';

/**
 * A real node with a chain of its own. It is Litecoin's, which comes with Debian and shares Bitcoin's transactions,
 * scripts and rules, so it can validate the wallet's payments. It only gets scripts, because its address format
 * differs.
 */
export async function startNode(guard: Guard, minerScript: string): Promise<Ledger> {
  const port = await listen(guard);
  const { ask, askAll } = rpcClient(`http://127.0.0.1:${port}`, { authorization: `Basic ${btoa('local:local')}` });

  const mine = (blocks: number) => ask('generatetodescriptor', blocks, `raw(${minerScript})`);
  // Each block must be at least a second newer than the one before, so the first ones are dated in the past.
  await ask('setmocktime', Math.floor(Date.now() / 1000) - 3600);
  await mine(FIRST_BLOCKS);
  await ask('setmocktime', 0);

  const confirmed = new Map<string, Transaction>();
  let height = 0;

  async function readBlocks(): Promise<void> {
    const tip = await ask<number>('getblockcount');
    const heights = Array.from({ length: tip - height }, (_, index) => height + 1 + index);
    const hashes = await askAll<string>(heights.map((one) => ['getblockhash', one]));
    const blocks = await askAll<Block & { tx: NodeTransaction[] }>(hashes.map((hash) => ['getblock', hash, 2]));
    for (const { tx, hash, time, height: at } of blocks) {
      for (const one of tx) confirmed.set(one.txid, read(one, confirmed, { hash, time, height: at }));
    }
    height = tip;
  }

  /** Not cached, since a payment can be replaced by one with a higher fee. */
  async function readWaiting(): Promise<Transaction[]> {
    const entries = Object.entries(await ask<Record<string, { ancestorcount: number }>>('getrawmempool', true));
    const parentsFirst = entries.toSorted(([, a], [, b]) => a.ancestorcount - b.ancestorcount);
    const found = await askAll<NodeTransaction>(parentsFirst.map(([id]) => ['getrawtransaction', id, true]));
    const known = new Map(confirmed);
    return found.map((one) => {
      const transaction = read(one, known);
      known.set(transaction.id, transaction);
      return transaction;
    });
  }

  // Mutex: no block may be mined while the pending transactions are read.
  const alone = inTurn((work: () => Promise<unknown>) => work());
  return {
    async transactions() {
      let waiting: Transaction[] = [];
      await alone(async () => {
        await readBlocks();
        waiting = await readWaiting();
      });
      return [...confirmed.values(), ...waiting].toReversed();
    },
    send: (hex) => ask('sendrawtransaction', hex),
    async mine(blocks) {
      await alone(() => mine(blocks));
    },
  };
}

/** A transaction in the node's JSON. */
interface NodeTransaction {
  readonly txid: string;
  readonly hex: string;
  readonly version: number;
  readonly locktime: number;
  readonly size: number;
  readonly weight: number;
  readonly vin: readonly { txid?: string; vout?: number }[];
  readonly vout: readonly { value: number; scriptPubKey: { hex: string } }[];
}

function read(
  { txid: id, hex, version, locktime, size, weight, vin, vout }: NodeTransaction,
  known: ReadonlyMap<string, Transaction>,
  block?: Block,
): Transaction {
  const inputs = vin.map(({ txid = '', vout: at = 0 }) => ({ txid, vout: at, spent: known.get(txid)?.outputs[at] }));
  const outputs = vout.map(({ value, scriptPubKey }) => ({ script: scriptPubKey.hex, value: Math.round(value * 1e8) }));
  return { id, hex, version, locktime, size, weight, inputs, outputs, block };
}

/** Starts the program and resolves with the port it answers on. */
async function listen(guard: Guard): Promise<number> {
  for (let left = 5; ; left--) {
    const port = await freePort();
    const program = guard.start('litecoind', [
      '-regtest',
      `-datadir=${guard.folder}`,
      '-printtoconsole',
      '-nodebuglogfile',
      '-disablewallet',
      '-listen=0',
      '-connect=0',
      '-dnsseed=0',
      '-server',
      '-rpcbind=127.0.0.1',
      '-rpcallowip=127.0.0.1',
      `-rpcport=${port}`,
      '-rpcuser=local',
      '-rpcpassword=local',
      // Bitcoin's limit for dust. The default of this node is ten times higher.
      '-dustrelayfee=0.00003',
      // Turns off MWEB, an extension that Bitcoin lacks. Once it is active, from block 432 on, plain mining fails.
      '-vbparams=mweb:4000000000:4000000001',
    ]);
    try {
      await printed(program, /(Done loading)/);
      guard.needs(program, 'The node of Bitcoin');
      return port;
    } catch (error) {
      // The node can't pick a free port itself, and another program may have taken this one. Try again.
      if (left === 0) throw error;
    }
  }
}

const freePort = (): Promise<number> =>
  new Promise((resolve, reject) => {
    const probe = createServer().once('error', reject);
    probe.listen(0, '127.0.0.1', () => {
      const { port } = probe.address() as AddressInfo;
      probe.close(() => resolve(port));
    });
  });
