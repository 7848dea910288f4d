/*
 * Keeps a chain in the closure of one function: a map of confirmed transactions and a list of
 * pending ones. Hex that is sent gets parsed, with each input linked to the output it spends, then
 * checked and added to the pending list. Mining moves that list into a block, behind a reward for
 * the miner's script. The first blocks are mined before the ledger is returned, so its caller
 * finds coins at once.
 */
import { sha256 } from '@noble/hashes/sha2';
import { hex } from '@scure/base';
import { RawTx } from '@scure/btc-signer';
import { RpcError } from '../jsonRpc.ts';
import { FIRST_BLOCKS, feeOf, outpoint, virtualSize, type Ledger, type Output, type Transaction } from './ledger.ts';
import { isSigned } from './signatures.ts';

/**
 * A chain in memory, for machines where no node is installed. Like a node, it refuses transactions with a missing coin,
 * a wrong signature or too low a fee. It doesn't support replacements (RBF).
 */
export function startMemory(minerScript: string): Ledger {
  // Insertion order is chain order, which transactions() reverses to list the newest first.
  const confirmed = new Map<string, Transaction>();
  let waiting: Transaction[] = [];
  let height = 0;

  const find = (id: string) => confirmed.get(id) ?? waiting.find((one) => one.id === id);
  const isSpent = (coin: string, by: Iterable<Transaction>) =>
    [...by].some(({ inputs }) => inputs.some((input) => outpoint(input) === coin));

  // The loop over the inputs must come first: feeOf returns 0 as soon as one input lacks its spent
  // output.
  function check(transaction: Transaction): void {
    for (const { spent, ...input } of transaction.inputs) {
      if (!spent || isSpent(outpoint(input), confirmed.values())) throw refusal('bad-txns-inputs-missingorspent', -25);
      if (isSpent(outpoint(input), waiting)) throw refusal('txn-mempool-conflict');
    }
    const fee = feeOf(transaction);
    if (fee < 0) throw refusal('bad-txns-in-belowout');
    if (fee < virtualSize(transaction)) throw refusal(`min relay fee not met, ${fee} < ${virtualSize(transaction)}`);
    if (transaction.outputs.some(isDust)) throw refusal('dust');
    if (!isSigned(transaction)) throw refusal('mandatory-script-verify-flag-failed');
  }

  function mine(blocks: number): void {
    for (let left = blocks; left > 0; left--) {
      height++;
      const block = { height, hash: height.toString(16).padStart(64, '0'), time: Math.floor(Date.now() / 1000) };
      // The reward leads the block. Parents stay ahead of their children, because a child is only
      // accepted once its parent is known.
      for (const one of [reward(height, minerScript), ...waiting]) confirmed.set(one.id, { ...one, block });
      waiting = [];
    }
  }
  mine(FIRST_BLOCKS);

  return {
    transactions: async () => [...confirmed.values(), ...waiting].toReversed(),
    async send(text) {
      const transaction = parse(text, (id) => find(id)?.outputs);
      const { id } = transaction;
      // Both lookups precede check(), which would otherwise find the coins spent by this same
      // transaction and refuse a repeated send with a misleading message.
      if (confirmed.has(id)) throw refusal('Transaction already in block chain', -27);
      if (find(id)) return id;
      check(transaction);
      waiting.push(transaction);
      return id;
    },
    mine: async (blocks) => mine(blocks),
  };
}

const refusal = (message: string, code = -26) => new RpcError(code, message);

/** Dust: spending it costs more than it is worth, by the rule of all nodes. */
function isDust({ script, value }: Output): boolean {
  // A witness program is a version opcode and a push of 20 or 32 bytes. Its limit is lower: 3 * (9
  // + 22 + 67) = 294 for a 22-byte script, against 3 * (9 + 25 + 148) = 546 for a 25-byte P2PKH
  // script.
  const isWitness = /^(00|5[1-9a-f]|60)(14|20)/.test(script);
  const isData = script.startsWith('6a');
  return !isData && value < 3 * (9 + script.length / 2 + (isWitness ? 67 : 148));
}

function parse(text: string, outputsOf: (id: string) => readonly Output[] | undefined): Transaction {
  const bytes = attempt(() => hex.decode(text));
  const raw = bytes && attempt(() => RawTx.decode(bytes));
  if (!raw) throw refusal('TX decode failed', -22);
  // The id is hashed without witnesses, so signatures there don't change it. The weight counts
  // these bytes once and all others four times: 113 bare bytes of 222 give 3 * 113 + 222 = 561, or
  // 141 virtual bytes.
  const bare = RawTx.encode({ ...raw, segwitFlag: false, witnesses: undefined });
  return {
    id: hex.encode(sha256(sha256(bare)).toReversed()),
    hex: text,
    version: raw.version,
    locktime: raw.lockTime,
    size: bytes.length,
    weight: 3 * bare.length + bytes.length,
    inputs: raw.inputs.map(({ txid, index }) => {
      const from = hex.encode(txid);
      return { txid: from, vout: index, spent: outputsOf(from)?.[index] };
    }),
    outputs: raw.outputs.map(({ amount, script }) => ({ script: hex.encode(script), value: Number(amount) })),
  };
}

/** Coinbase transaction, which pays the new coins of a block. */
function reward(height: number, script: string): Transaction {
  // The height makes each reward unique. Without it, all would share one id and overwrite each
  // other in the map.
  const heightBytes = new Uint8Array(new Uint32Array([height]).buffer);
  const raw = RawTx.encode({
    version: 2,
    segwitFlag: false,
    inputs: [{ txid: new Uint8Array(32), index: 0xffffffff, finalScriptSig: heightBytes, sequence: 0xffffffff }],
    outputs: [{ amount: 50n * 10n ** 8n, script: hex.decode(script) }],
    witnesses: undefined,
    lockTime: 0,
  });
  return parse(hex.encode(raw), () => undefined);
}

function attempt<Result>(work: () => Result): Result | undefined {
  try {
    return work();
  } catch {
    return undefined;
  }
}
