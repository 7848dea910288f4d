import { delayCode } from './data';

/** What comes in time, else nothing: requests to the backend have no time limit of their own. */
export const inTime = <Result>(answer: Promise<Result>, ms = 4000): Promise<Result | void> =>
  Promise.race([answer, delayCode(ms)]);
