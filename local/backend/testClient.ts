/*
 * Wraps the mock backend's REST and GraphQL endpoints in one client that remembers its device.
 * Both kinds of call go through `ask`, which adds the token. `rest` unwraps the reply and throws
 * on a refusal, while `graphql` hands back `data` and `errors` as they came. Call `register`
 * before any endpoint that needs a device.
 */
import type { AddressesObj, RegDeviceDetail } from '../../src/foundation/types.ts';
import type { Surroundings } from '../surroundings.ts';

/**
 * Despite its name, `userDeviceId` is the device's record. `register` takes the token from its
 * `callSecret`.
 */
export interface Registered {
  readonly userDeviceId: RegDeviceDetail;
  readonly userWalletId: readonly { id: number; masterPubKey: string }[];
}

/**
 * Test client that calls the mock backend as a phone does. Returns the `data` of a reply; a refusal rejects with its
 * message.
 */
export function backendClient(world: Pick<Surroundings, 'url'>, environment: '' | '/staging' = '') {
  let token = '';

  // The default for `key` is read at each call, so calls after `register` use the new token.
  async function ask<Reply>(path: string, init: RequestInit, key = token): Promise<Reply> {
    // With an empty key the header is left out, not sent empty.
    const headers = { 'content-type': 'application/json', ...(key && { authorization: key }) };
    const response = await fetch(`${world.url}${environment}${path}`, { ...init, headers });
    return (await response.json()) as Reply;
  }

  async function rest<Data>(method: string, path: string, body?: object): Promise<Data> {
    const init = { method, body: body && JSON.stringify(body) };
    // This `status` comes from the reply's JSON, not from HTTP.
    const { status, message, data } = await ask<{ status: number; message: string; data: Data }>(`/api${path}`, init);
    if (status !== 200) throw new Error(message);
    return data;
  }

  return {
    get<Data>(path: string, params: Readonly<Record<string, unknown>> = {}): Promise<Data> {
      // Strings go as they are, since JSON would put quotes around them. Other values become JSON,
      // so `true` is sent as "true".
      const texts = Object.entries(params).map(([name, value]) => [
        name,
        typeof value === 'string' ? value : JSON.stringify(value),
      ]);
      return rest('GET', `${path}?${new URLSearchParams(texts)}`);
    },
    post: <Data>(path: string, body: object) => rest<Data>('POST', path, body),
    put: <Data>(path: string, body: object) => rest<Data>('PUT', path, body),
    /** `key` defaults to the device's token. */
    graphql: <Data>(query: string, variables?: object, key?: string) =>
      ask<{ data?: Data; errors?: readonly { message: string }[] }>(
        '/graphql',
        { method: 'POST', body: JSON.stringify({ query, variables }) },
        key,
      ),
    /** Registers a device with these wallets, and uses its token for all later calls. */
    async register(deviceId: string, usersWalletsInfo: readonly AddressesObj[]): Promise<Registered> {
      const device = { userApp: 'ZEMRA', deviceId, deviceType: 'ANDROID', fcmToken: 'unknown', version: 2 };
      const { user } = await rest<{ user: Registered }>('POST', '/user/bulk/register', { ...device, usersWalletsInfo });
      // Reached only after a successful reply, so a refused registration keeps the former token.
      token = user.userDeviceId.callSecret;
      return user;
    },
  };
}
