/** Broadcasts Bitcoin transactions through explorers, and polls for their blocks. */
import type { KeptTx } from '#/foundation/types';
import type { News } from '../outbox/lifecycle';
import { timing } from '../outbox/timing';
import type { Broadcaster } from '../outbox/broadcaster';
import { isTaproot } from './addresses';
import { BTCError, type BTCErrorCode, type Explorer } from './errors';
import { readSpenders, readStatus, readTip } from './reads';
import { blockcypher } from './sources/blockcypher';
import { blockstream, mempool } from './sources/esplora';
import type { TxStatus } from './sources/shapes';

/** After so many blocks, a transaction counts as final. */
const deep = 6;

const isTestnet = ({ chainId }: KeptTx): boolean => chainId !== 0;

export const bitcoinBroadcaster: Broadcaster = {
  minPause: (isTaken) => (isTaken ? timing.blockPoll : timing.explorerPoll),

  revertedError: (id) => new Error(`${id} was undone`),

  broadcast(tx) {
    const testnet = isTestnet(tx);
    // BlockCypher doesn't support taproot.
    const explorers = isTaproot(tx.address)
      ? [mempool(testnet), blockstream(testnet)]
      : [blockcypher(testnet), blockstream(testnet), mempool(testnet)];
    return broadcastThrough(tx, explorers, (id) => readStatus(id, testnet));
  },

  async poll(tx) {
    const testnet = isTestnet(tx);
    const status = await readStatus(tx.id, testnet);
    if (status?.height !== undefined) {
      const isFinal = (await readTip(testnet)) - status.height >= deep - 1;
      return { is: 'mined', hasFailed: false, isFinal };
    }
    if (status) return { is: 'accepted' };
    const spenders = (await Promise.all(tx.uses.map((coin) => readSpenders(coin, testnet)))).flat();
    if (spenders.some(({ id }) => id === tx.id)) return { is: 'accepted' };
    const heights = spenders.flatMap(({ height }) => height ?? []);
    if (heights.length === 0) return { is: 'notFound' };
    const first = Math.min(...heights);
    return (await readTip(testnet)) - first >= deep - 1 ? { is: 'impossible' } : { is: 'overtaken', block: first };
  },
};

export interface ExplorerService {
  name: Explorer;
  /** Returns the transaction's id when it was accepted, else the reason why not. Rejects without an answer. */
  push: (signedForm: string) => Promise<string>;
}

/** Broadcasts a transaction through one explorer after the other until one accepts it. */
export async function broadcastThrough(
  { id, signedForm }: Pick<KeptTx, 'id' | 'signedForm'>,
  explorers: readonly ExplorerService[],
  readStatusOf: (id: string) => Promise<TxStatus | null>,
): Promise<News> {
  let isSure = true;
  let refusal: BTCError | undefined;
  for (const { name, push } of explorers) {
    const reply = await push(signedForm).catch(() => undefined);
    // "Transaction with hash … already exists." means that it was accepted.
    if (reply === id || (reply?.includes(id) && reply.includes('already'))) return { is: 'accepted' };
    // An explorer that didn't answer may have accepted what the others reject.
    if (reply === undefined) isSure = false;
    else if (!saysNothing.test(reply)) refusal = new BTCError(codeOf(reply, name), reply);
  }
  // "Already known" can mean this very transaction, and a lost answer may have been a yes.
  if (await readStatusOf(id).catch(() => undefined)) return { is: 'accepted' };
  return refusal ? { is: 'rejected', error: refusal, isSure } : { is: 'noAnswer' };
}

/** Answers that are no judgement on the transaction. */
const saysNothing = /too many requests|limits? reached|rate limit|already/i;

function codeOf(reply: string, name: Explorer): BTCErrorCode {
  const says = (words: string) => reply.toLowerCase().includes(words);
  if (says('dust')) return 'dust';
  return says('fee') ? 'fee' : `broadcast_error_${name}`;
}
