/** No node answered. The request may have been carried out all the same. */
export class NoAnswerError extends Error {
  constructor() {
    super('The network does not answer. Please try again later.');
  }
}
