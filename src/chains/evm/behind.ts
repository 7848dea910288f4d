/**
 * Several nodes share the work behind one address, and some of them are seconds behind: right after a block, one tells of the
 * payment in it, and another one still answers for the time before. So a "no" that comes then is asked for again.
 */
import { delayCode } from '#/foundation/timing/delayCode';
import { pace } from '../road/pace';
import { hasNoAnswer } from './errors';

/** When this run of the app last saw one of its transactions in a block, by chain. */
const seen = new Map<number, number>();

/** A node has told of a block that others may not know yet. */
export const noteBlock = (chainId: number): void => void seen.set(chainId, Date.now());

/** Also false for a time to come: the phone's clock has been set back. */
export const isRecent = (time: number): boolean => Math.abs(Date.now() - time) < pace.nodesLag;

export const mayBeBehind = (chainId: number): boolean => isRecent(seen.get(chainId) ?? 0);

const pause = 500;

/**
 * Does the work, and again as long as it fails and the nodes may be behind: since the last block seen, or since `from`. The
 * last attempt begins after that time, so that its failure counts.
 */
export async function whileBehind<Result>(
  chainId: number,
  work: () => Promise<Result>,
  from?: number,
): Promise<Result> {
  const isEarly = () => mayBeBehind(chainId) || isRecent(from ?? 0);
  const wasEarly = isEarly();
  try {
    return await work();
  } catch (error) {
    if (hasNoAnswer(error) || !(wasEarly || isEarly())) throw error;
    await delayCode(pause);
    return whileBehind(chainId, work, from);
  }
}
