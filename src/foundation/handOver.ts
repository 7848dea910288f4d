import { uniqueKey } from './data';

export interface HandOver<Secret> {
  /** Stores the secret, and returns a ticket for the route parameters. */
  put(secret: Secret): string;
  /** Undefined after `drop`, or when a link opened the screen. */
  get(ticket: string | undefined): Secret | undefined;
  /** Deletes the secret. Call it when the screen that received it closes. */
  drop(ticket: string | undefined): void;
}

/**
 * Passes one kind of secret from one screen to the next, in memory. Route parameters are no place for secrets: the
 * navigator keeps them, the browser shows them, and error reports may contain them.
 *
 *     export const importedText = createHandOver<string>();
 */
export function createHandOver<Secret>(): HandOver<Secret> {
  const held = new Map<string, Secret>();
  return {
    put: (secret) => {
      const ticket = uniqueKey(16);
      held.set(ticket, secret);
      return ticket;
    },
    get: (ticket) => held.get(ticket ?? ''),
    drop: (ticket) => void held.delete(ticket ?? ''),
  };
}
