import type { Device } from './devices.ts';
import type { Params } from './params.ts';

/** Who asks over GraphQL: a registered device, or nobody in particular under the app's own key. */
export interface Caller {
  readonly device?: Device;
}

/**
 * What the backend offers on one subject. A topic is one function in a file of its own and one line in `topics.ts`;
 * what it remembers lives in that function, apart for production and staging.
 */
export interface Topic {
  /** Endpoints for everyone, by method and path: "GET /zemrainfo". What they return is the reply's `data`. */
  readonly open?: Readonly<Record<string, (params: Params) => unknown>>;
  /** Endpoints for registered devices. */
  readonly own?: Readonly<Record<string, (params: Params, device: Device) => unknown>>;
  /** The topic's part of the GraphQL schema. It extends `Query` or `Mutation`. */
  readonly schema?: string;
  /** What answers the root fields of that schema. Arguments have been checked against it. */
  readonly fields?: Readonly<Record<string, (args: never, caller: Caller) => unknown>>;
}
