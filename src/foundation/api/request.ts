/** What the endpoints' functions have in common. */
import type { ApiEnvelope } from './client';

export type AuthToken = string | null | undefined;

export type Reply<Data> = Promise<Data | undefined>;

export interface Caller {
  authToken: AuthToken;
  isStaging?: boolean;
}

/** Leaves out what is empty, 0 or off. */
export const given = (params: object): object =>
  Object.fromEntries(Object.entries(params).filter(([, value]) => value));

/** What should be a list is one. */
export const list = <Item>(value: readonly Item[] | undefined): readonly Item[] => (Array.isArray(value) ? value : []);

export const isDone = (envelope: ApiEnvelope | undefined): boolean => Number(envelope?.status) === 200;
