/** An error that is sent to the caller. The status is that of the envelope. */
export class Refusal extends Error {
  readonly status: number;
  constructor(status: number, message: string) {
    super(message);
    this.status = status;
  }
}

/** Whatever the status, this word makes the app register again. */
export const forbidden = () => new Refusal(403, 'Forbidden');
