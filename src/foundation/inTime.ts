import { delayCode } from './data';

/** What comes in time, else nothing. The request itself goes on. */
export const inTime = <Result>(answer: Promise<Result>, ms = 4000): Promise<Result | void> =>
  Promise.race([answer, delayCode(ms)]);
