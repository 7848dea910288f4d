/** Nobody answered: the question may have been heard all the same. */
export class NoAnswerError extends Error {
  constructor() {
    super('The network does not answer. Please try again later.');
  }
}
