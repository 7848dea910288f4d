import { uniqueKey } from './data';

export interface HandOver<Secret> {
  /** Gives the ticket that the route parameter carries in place of the secret. */
  put(secret: Secret): string;
  /** Nothing once it was dropped, or when a link opened the screen. */
  get(ticket: string | undefined): Secret | undefined;
  /** Forgets it: for the moment when the screen that received it closes. */
  drop(ticket: string | undefined): void;
}

/**
 * A way for one kind of secret from one screen to the next. Route parameters are no such way: the navigator keeps them,
 * the browser shows them, and an error report may hold them.
 *
 *     export const importedPhrase = createHandOver<string>();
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
