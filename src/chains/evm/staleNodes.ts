/**
 * Stale nodes. Several nodes answer behind one URL, and some of them lag by seconds: right after a block, one reports
 * the payment in it while another still answers for the time before. So a failure that comes then is retried.
 */
import { delayCode } from '#/foundation/timing/delayCode';
import { timing } from '../outbox/timing';
import { hasNoAnswer } from './errors';

/** When this run of the app last saw one of its transactions in a block, by chain. */
const seen = new Map<number, number>();

/** Call it when a node reports a block that others may not know yet. */
export const noteBlock = (chainId: number): void => void seen.set(chainId, Date.now());

/** False for a time in the future, too: the phone's clock was set back. */
export const isRecent = (time: number): boolean => Math.abs(Date.now() - time) < timing.nodesLag;

export const mayBeStale = (chainId: number): boolean => isRecent(seen.get(chainId) ?? 0);

const pause = 500;

/**
 * Does the work, and retries as long as it fails and nodes may be stale: since the last block seen, or since `from`.
 * The last attempt begins after that time, so its failure counts.
 */
export async function retryWhileStale<Result>(
  chainId: number,
  work: () => Promise<Result>,
  from?: number,
): Promise<Result> {
  const isEarly = () => mayBeStale(chainId) || isRecent(from ?? 0);
  const wasEarly = isEarly();
  try {
    return await work();
  } catch (error) {
    if (hasNoAnswer(error) || !(wasEarly || isEarly())) throw error;
    await delayCode(pause);
    return retryWhileStale(chainId, work, from);
  }
}
