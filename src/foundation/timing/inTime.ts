import { delayCode } from './delayCode';

/** A timeout: the answer if it comes in time, else undefined. The request itself goes on. */
export const inTime = <Result>(answer: Promise<Result>, ms = 4000): Promise<Result | void> =>
  Promise.race([answer, delayCode(ms)]);
