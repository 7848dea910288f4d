/**
 * The outbox of signed transactions: stores each one, then rebroadcasts it until its chain has mined it or never can.
 * It polls on until nothing can undo the outcome.
 *
 *     await rebroadcastEarlier(chainId, address);
 *     // sign
 *     await submit({ id, signedForm, … });       // stored: from here on it arrives, or the user hears that it can't
 *     const tx = await waitForTx(id, {});        // "open" after 10 s: it is still on its way
 *
 * `lifecycle.ts` decides what follows from each answer; the `broadcaster.ts` of each chain family talks to the nodes.
 */
import { isStaging } from '#/foundation/appState';
import { sameText } from '#/foundation/rules/wallets';
import { delayCode } from '#/foundation/timing/delayCode';
import { inTurn } from '#/foundation/timing/inTurn';
import type { KeptTx } from '#/foundation/types';
import { bitcoinBroadcaster } from '../bitcoin/broadcaster';
import { evmBroadcaster } from '../evm/broadcaster';
import {
  awaitKept,
  changeKept,
  findKept,
  hashOf,
  isPending,
  keepTx,
  keptTxs,
  markTold,
  restoreKept,
  whenKept,
} from '../kept';
import { NoAnswerError } from '../noAnswer';
import { tell } from '../results';
import { solanaBroadcaster } from '../solana/broadcaster';
import { isExpected, leavesUnused, needsRebroadcast, applyNews, type News } from './lifecycle';
import { timing } from './timing';
import type { Broadcaster } from './broadcaster';

const broadcasters: Readonly<Record<number, Broadcaster>> = {
  0: bitcoinBroadcaster,
  1801: bitcoinBroadcaster,
  101: solanaBroadcaster,
  103: solanaBroadcaster,
};
const broadcasterOf = ({ chainId }: KeptTx): Broadcaster => broadcasters[chainId] ?? evmBroadcaster;

/** The progress of a broadcast. It is not stored: each run of the app starts anew. */
interface Delivery {
  /** No node has been asked to accept it yet, so a rejection is final. */
  isFirst: boolean;
  broadcastAt?: number;
  rejectedSince?: number;
  rejection?: unknown;
}

const deliveries = new Map<string, Delivery>();

function deliveryOf(id: string): Delivery {
  const delivery = deliveries.get(id) ?? { isFirst: false };
  deliveries.set(id, delivery);
  return delivery;
}

const noAnswer = (): News => ({ is: 'noAnswer' });

async function note(id: string, news: News): Promise<void> {
  const delivery = deliveryOf(id);
  const now = Date.now();
  if (news.is === 'accepted' || news.is === 'mined') delivery.rejectedSince = undefined;
  if (news.is === 'rejected') {
    delivery.rejectedSince ??= now;
    delivery.rejection = news.error;
  }
  const hasLasted = now - (delivery.rejectedSince ?? now) >= timing.rejection;
  const isDoubtful = !(news.is === 'rejected' && news.isSure && delivery.isFirst);
  const isLasting = hasLasted || !isDoubtful;
  delivery.isFirst = false;
  await changeKept(id, (tx) => applyNews(tx, news, { now, isLasting, isDoubtful }));
}

/** In turn: of two broadcasts at once, the answer to the second would say nothing about the first. */
const broadcast = (tx: KeptTx): Promise<News> =>
  inTurn(`broadcast ${tx.id}`, async () => {
    const present = findKept(tx.id) ?? tx;
    // It has failed while this call waited for its turn, or its signed form was erased.
    if (leavesUnused(present) || !present.signedForm) return { is: 'notFound' };
    const news = await broadcasterOf(tx).broadcast(tx).catch(noAnswer);
    deliveryOf(tx.id).broadcastAt = Date.now();
    await note(tx.id, news);
    return news;
  });

/** Asks the chain about a transaction once, and updates its record. */
export async function lookUp(tx: KeptTx): Promise<News> {
  // Its first broadcast is still running.
  if (deliveryOf(tx.id).isFirst) return { is: 'noAnswer' };
  const news = await broadcasterOf(tx).poll(tx).catch(noAnswer);
  await note(tx.id, news);
  return news;
}

async function poll(tx: KeptTx): Promise<void> {
  const delivery = deliveryOf(tx.id);
  if (delivery.isFirst) return;
  const news = await lookUp(tx);
  const known = findKept(tx.id);
  const isRested = !known?.isTaken || Date.now() - (delivery.broadcastAt ?? 0) >= timing.rebroadcast;
  if (known && isRested && needsRebroadcast(known, news, Date.now())) await broadcast(known);
}

const isFrom = (tx: KeptTx, chainId: number, address: string) =>
  tx.chainId === chainId && sameText(tx.address, address);
const placeOf = ({ chainId, address }: KeptTx) => `${chainId} ${address.toLowerCase()}`;

/** The addresses being polled, each with a function that cuts its pause short. */
const polled = new Map<string, () => void>();

/** Polls an address's transactions, oldest first, until nothing can undo them. */
async function pollAddress(place: string): Promise<void> {
  const wake = polled.get(place);
  if (wake) {
    wake();
    return;
  }
  let pause = timing.firstPoll;
  let go = () => undefined as void;
  polled.set(place, () => {
    pause = timing.firstPoll;
    go();
  });
  for (;;) {
    const txs = keptTxs().filter((tx) => placeOf(tx) === place && !tx.isFinal);
    const [first] = txs;
    if (!first) break;
    for (const tx of txs) await poll(tx);
    const areTaken = txs.map(({ id }) => findKept(id)).every((tx) => tx?.isTaken || tx?.state === 'failed');
    const ms = Math.max(pause, broadcasterOf(first).minPause?.(areTaken) ?? 0);
    pause = Math.min(pause * 1.5, timing.longestPoll);
    await new Promise<void>((resolve) => {
      go = resolve;
      setTimeout(resolve, ms);
    });
  }
  polled.delete(place);
}

/** Polls everything that is on its way now, or only the addresses of some transactions. */
export function pollAll(isMeant: (tx: KeptTx) => boolean = () => true): void {
  const txs = keptTxs().filter((tx) => !tx.isFinal && isMeant(tx));
  for (const place of new Set(txs.map(placeOf))) void pollAddress(place);
}

/**
 * Rebroadcasts the earlier transactions of an address, oldest first. Rejects when the nodes don't accept one of them:
 * where transactions have nonces, the next one would be stuck behind the gap.
 */
export async function rebroadcastEarlier(chainId: number, address: string): Promise<void> {
  await restoreKept();
  for (const tx of keptTxs().filter((one) => isPending(one) && isFrom(one, chainId, address))) {
    const news = isExpected(tx, Date.now()) ? await broadcast(tx) : undefined;
    if (news?.is === 'accepted') continue;
    await poll(tx);
    const known = findKept(tx.id);
    // When another transaction has used its nonce, there is no gap.
    if (known?.state !== 'open' || known.passedAt !== undefined) continue;
    // A node has it, and without its signed form nothing more can be done.
    if (known.isTaken && !known.signedForm) continue;
    throw news?.is === 'rejected' ? news.error : new NoAnswerError();
  }
}

/**
 * The payments of this address of which the user was told that they failed, though a node had them after all. Ask
 * before he pays again, then tell him.
 */
export async function findReturned(chainId: number, address: string): Promise<readonly KeptTx[]> {
  const own = () => keptTxs().filter((tx) => isFrom(tx, chainId, address));
  const isAsked = (tx: KeptTx) => leavesUnused(tx) && !tx.isFinal && isExpected(tx, Date.now());
  for (const tx of own().filter(isAsked)) await poll(tx);
  // Approvals and the like have no purpose. Repeating them costs nothing.
  return own().filter(({ hasReturned, purpose }) => hasReturned && Object.keys(purpose).length > 0);
}

export type Signed = Omit<KeptTx, 'isStaging' | 'signedAt' | 'state'>;

/**
 * Stores a transaction, then broadcasts it. Rejects when it could not be stored: then it is never sent. `waitForTx`
 * returns the outcome.
 */
export async function submit(signed: Signed): Promise<void> {
  const tx: KeptTx = { ...signed, isStaging: isStaging(), signedAt: Date.now(), state: 'open' };
  deliveries.set(tx.id, { isFirst: true });
  await keepTx(tx);
  void broadcast(tx).finally(() => pollAddress(placeOf(tx)));
}

export interface WaitOptions {
  /** Called once a node has it. */
  onBroadcast?: (id: string) => void;
  /** "sent": until a node has it. "final": until nothing can undo it. By default, until it is in a block. */
  until?: 'sent' | 'settled' | 'final';
  /** In ms, from the signature on. By default 10 s. */
  patience?: number;
}

/**
 * Waits for a transaction and returns its record. Rejects when the transaction has failed: the caller tells the user.
 */
export async function waitForTx(
  id: string,
  { onBroadcast, until = 'settled', patience = timing.patience }: WaitOptions,
): Promise<KeptTx> {
  const kept = findKept(id);
  if (!kept) throw new Error('This transaction is not kept');
  const release = awaitKept(id);
  if (onBroadcast) void whenKept(id, (tx) => Boolean(tx.isTaken)).then((tx) => tell(onBroadcast, hashOf(tx)));
  try {
    const arrived = whenKept(id, (tx) => hasArrived(tx, until));
    const left = delayOf(patience - (Date.now() - kept.signedAt));
    const tx = (await Promise.race([arrived, ...left])) ?? findKept(id) ?? kept;
    if (tx.state !== 'failed') return tx;
    await markTold(id);
    throw tx.isUndone
      ? broadcasterOf(tx).revertedError(hashOf(tx))
      : (deliveries.get(id)?.rejection ?? new Error(neverArrives));
  } finally {
    release();
  }
}

function hasArrived(tx: KeptTx, until: WaitOptions['until']): boolean {
  const { state, isTaken, isFinal } = tx;
  if (state === 'open') return !isPending(tx) || (until === 'sent' && Boolean(isTaken));
  return state === 'failed' || until !== 'final' || Boolean(isFinal);
}

const delayOf = (ms: number): Promise<void>[] => (ms === Infinity ? [] : [delayCode(ms)]);

const neverArrives = 'The network did not take the transaction. Nothing was sent.';
