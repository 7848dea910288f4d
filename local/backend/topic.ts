import type { Device } from './devices.ts';
import type { Params } from './params.ts';

/** Caller of the GraphQL API: a registered device, or undefined if the request only has the app's own key. */
export interface Caller {
  readonly device?: Device;
}

/**
 * Endpoints of the mock backend on one subject. A topic is one function in a file of its own and one line in
 * `topics.ts`. Its state lives in that function, separately for production and staging.
 */
export interface Topic {
  /** Public endpoints, by method and path: "GET /zemrainfo". They return the reply's `data`. */
  readonly open?: Readonly<Record<string, (params: Params) => unknown>>;
  /** Endpoints for registered devices. */
  readonly own?: Readonly<Record<string, (params: Params, device: Device) => unknown>>;
  /** The topic's part of the GraphQL schema. It extends `Query` or `Mutation`. */
  readonly schema?: string;
  /** Resolvers for the root fields of that schema. Their arguments are already validated. */
  readonly fields?: Readonly<Record<string, (args: never, caller: Caller) => unknown>>;
}
