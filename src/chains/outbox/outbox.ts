/**
 * The outbox of signed transactions: stores each one, then rebroadcasts it until its chain has mined it or never can.
 * It polls on until nothing can undo the outcome.
 *
 *     await deliverEarlier(chainId, address);
 *     // sign
 *     await launch({ id, signedForm, … });       // stored: from here on it arrives, or the user hears that it can't
 *     const tx = await arrival(id, {});          // "open" after 10 s: it is still on its way
 *
 * `lifecycle.ts` decides what follows from each answer; the `broadcaster.ts` of each chain family talks to the nodes.
 */
import { isStaging } from '#/foundation/appState';
import { sameText } from '#/foundation/rules/wallets';
import { delayCode } from '#/foundation/timing/delayCode';
import { inTurn } from '#/foundation/timing/inTurn';
import type { KeptTx } from '#/foundation/types';
import { bitcoinWay } from '../bitcoin/broadcaster';
import { evmWay } from '../evm/broadcaster';
import { awaitKept, changeKept, findKept, hashOf, keepTx, keptTxs, markTold, restoreKept, whenKept } from '../kept';
import { NoAnswerError } from '../noAnswer';
import { tell } from '../results';
import { solanaWay } from '../solana/broadcaster';
import { isExpected, isToBeSent, learned, type News } from './lifecycle';
import { pace } from './timing';
import type { Way } from './broadcaster';

const ways: Readonly<Record<number, Way>> = { 0: bitcoinWay, 1801: bitcoinWay, 101: solanaWay, 103: solanaWay };
const wayOf = ({ chainId }: KeptTx): Way => ways[chainId] ?? evmWay;

/** Not stored: known only to this run of the app. */
interface Journey {
  /** No node has been asked to accept it yet, so a rejection is final. */
  isFirst: boolean;
  handedOver?: number;
  refusedSince?: number;
  refusal?: unknown;
}

const journeys = new Map<string, Journey>();

function journeyOf(id: string): Journey {
  const journey = journeys.get(id) ?? { isFirst: false };
  journeys.set(id, journey);
  return journey;
}

const unheard = (): News => ({ is: 'unheard' });

async function note(id: string, news: News): Promise<void> {
  const journey = journeyOf(id);
  const now = Date.now();
  if (news.is === 'taken' || news.is === 'mined') journey.refusedSince = undefined;
  if (news.is === 'refused') {
    journey.refusedSince ??= now;
    journey.refusal = news.error;
  }
  const hasLasted = now - (journey.refusedSince ?? now) >= pace.refusal;
  const isDoubtful = !(news.is === 'refused' && news.isSure && journey.isFirst);
  const isLasting = hasLasted || !isDoubtful;
  journey.isFirst = false;
  await changeKept(id, (tx) => learned(tx, news, { now, isLasting, isDoubtful }));
}

/** In turn: of two broadcasts at once, the answer to the second would say nothing about the first. */
const handOver = (tx: KeptTx): Promise<News> =>
  inTurn(`hand over ${tx.id}`, async () => {
    const news = await wayOf(tx).send(tx).catch(unheard);
    journeyOf(tx.id).handedOver = Date.now();
    await note(tx.id, news);
    return news;
  });

async function attend(tx: KeptTx): Promise<void> {
  const journey = journeyOf(tx.id);
  // Its first broadcast is still running.
  if (journey.isFirst) return;
  const news = await wayOf(tx).look(tx).catch(unheard);
  await note(tx.id, news);
  const known = findKept(tx.id);
  const isRested = !known?.isTaken || Date.now() - (journey.handedOver ?? 0) >= pace.again;
  if (known && isRested && isToBeSent(known, news, Date.now())) await handOver(known);
}

const isFrom = (tx: KeptTx, chainId: number, address: string) =>
  tx.chainId === chainId && sameText(tx.address, address);
const placeOf = ({ chainId, address }: KeptTx) => `${chainId} ${address.toLowerCase()}`;

/** The addresses being polled, each with a function that cuts its pause short. */
const followed = new Map<string, () => void>();

/** Polls an address's transactions, oldest first, until nothing can undo them. */
async function follow(place: string): Promise<void> {
  const wake = followed.get(place);
  if (wake) {
    wake();
    return;
  }
  let pause = pace.first;
  let go = () => undefined as void;
  followed.set(place, () => {
    pause = pace.first;
    go();
  });
  for (;;) {
    const txs = keptTxs().filter((tx) => placeOf(tx) === place && !tx.isFinal);
    const [first] = txs;
    if (!first) break;
    for (const tx of txs) await attend(tx);
    const areTaken = txs.map(({ id }) => findKept(id)).every((tx) => tx?.isTaken || tx?.state === 'failed');
    const ms = Math.max(pause, wayOf(first).rest?.(areTaken) ?? 0);
    pause = Math.min(pause * 1.5, pace.longest);
    await new Promise<void>((resolve) => {
      go = resolve;
      setTimeout(resolve, ms);
    });
  }
  followed.delete(place);
}

/** Polls everything that is on its way, now. */
export function followAll(): void {
  for (const place of new Set(keptTxs().flatMap((tx) => (tx.isFinal ? [] : [placeOf(tx)])))) void follow(place);
}

/**
 * Rebroadcasts the earlier transactions of an address, oldest first. Rejects when the nodes don't accept one of them:
 * where transactions have nonces, the next one would be stuck behind the gap.
 */
export async function deliverEarlier(chainId: number, address: string): Promise<void> {
  await restoreKept();
  for (const tx of keptTxs().filter((one) => one.state === 'open' && isFrom(one, chainId, address))) {
    const news = isExpected(tx, Date.now()) ? await handOver(tx) : undefined;
    if (news?.is === 'taken') continue;
    await attend(tx);
    const known = findKept(tx.id);
    // When another transaction has used its nonce, there is no gap.
    if (known?.state !== 'open' || known.passedAt !== undefined) continue;
    throw news?.is === 'refused' ? news.error : new NoAnswerError();
  }
}

export type Signed = Omit<KeptTx, 'isStaging' | 'signedAt' | 'state'>;

/**
 * Stores a transaction, then broadcasts it. Rejects when it could not be stored: then it is never sent. `arrival`
 * returns the outcome.
 */
export async function launch(signed: Signed): Promise<void> {
  const tx: KeptTx = { ...signed, isStaging: isStaging(), signedAt: Date.now(), state: 'open' };
  journeys.set(tx.id, { isFirst: true });
  await keepTx(tx);
  void handOver(tx).finally(() => follow(placeOf(tx)));
}

export interface Waiting {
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
export async function arrival(
  id: string,
  { onBroadcast, until = 'settled', patience = pace.patience }: Waiting,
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
    throw tx.isUndone ? wayOf(tx).undone(hashOf(tx)) : (journeys.get(id)?.refusal ?? new Error(neverArrives));
  } finally {
    release();
  }
}

function hasArrived({ state, isTaken, isFinal }: KeptTx, until: Waiting['until']): boolean {
  if (state === 'open') return until === 'sent' && Boolean(isTaken);
  return state === 'failed' || until !== 'final' || Boolean(isFinal);
}

const delayOf = (ms: number): Promise<void>[] => (ms === Infinity ? [] : [delayCode(ms)]);

const neverArrives = 'The network did not take the transaction. Nothing was sent.';
