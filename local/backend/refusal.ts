/** What the caller is told in place of an answer. The status is that of the envelope. */
export class Refusal extends Error {
  readonly status: number;
  constructor(status: number, message: string) {
    super(message);
    this.status = status;
  }
}

/** The app takes this word, whatever the status, as the request to register again. */
export const forbidden = () => new Refusal(403, 'Forbidden');
