/** Types and helpers that the endpoint functions share. */
import type { ApiEnvelope } from './client';

/**
 * Timeout in ms for requests that create something. The server may do it after a timeout, too, and the user, who reads
 * that it failed, would create it twice.
 */
export const creationMs = 60_000;

export type AuthToken = string | null | undefined;

export type Reply<Data> = Promise<Data | undefined>;

export interface Caller {
  authToken: AuthToken;
  isStaging?: boolean;
}

/** Leaves out fields that are empty, 0 or false. */
export const given = (params: object): object =>
  Object.fromEntries(Object.entries(params).filter(([, value]) => value));

/** Returns the list, or an empty one if the value isn't a list. */
export const list = <Item>(value: readonly Item[] | undefined): readonly Item[] => (Array.isArray(value) ? value : []);

export const isDone = (envelope: ApiEnvelope | undefined): boolean => Number(envelope?.status) === 200;
