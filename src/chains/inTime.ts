import { delayCode } from '#/foundation/data';

/** What comes in four seconds, else nothing: requests to the backend have no time limit of their own. */
export const inTime = <Result>(answer: Promise<Result>): Promise<Result | void> =>
  Promise.race([answer, delayCode(4000)]);
