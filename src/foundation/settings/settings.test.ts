import { afterEach, describe, expect, test, vi } from 'vitest';
import type { Settings } from './form';
import { settings } from './settings';

afterEach(() => vi.unstubAllEnvs());

test('each call reads the current address of the local world', () => {
  vi.stubEnv('EXPO_PUBLIC_WORLD', 'http://127.0.0.1:5001');
  expect([settings().BASE_URL, settings(true).BASE_URL]).toEqual([
    'http://127.0.0.1:5001/api',
    'http://127.0.0.1:5001/staging/api',
  ]);
  vi.stubEnv('EXPO_PUBLIC_WORLD', 'http://127.0.0.1:5002');
  expect(settings().WC_RELAY_URL).toBe('ws://127.0.0.1:5002/relay');
  vi.stubEnv('EXPO_PUBLIC_WORLD', '');
  expect(settings().GRAPH_URL_VEXA).toBe('http://127.0.0.1:8790/governance');
});

const hex = (length: number) => new RegExp(`^[\\da-f]{${length}}$`);
const uuid = /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/;
const contract = /^0x[\da-f]{40}$/i;
const publishable = /^pk_[a-z]+_[A-Za-z\d]{32}$/;

/** Another format would break stored data, or be refused by the service. */
const forms: Partial<Record<keyof Settings, RegExp>> = {
  BASE_URL: /[^/]$/,
  KOVA_TOKEN: contract,
  VEXA_LOCKER: contract,
  VEXA_VOTER: contract,
  VEXA_REWARDS_DISTRIBUTION: contract,
  VEXA_EMISSIONS: contract,
  IP_GEOLOCATION: hex(32),
  CHANGE_NOW_ID: hex(14),
  WC_PROJECT_ID: hex(32),
  MOONPAY_KEY_DEFAULT: publishable,
  SOCKET_BRIDGE_KEY: uuid,
  BTC_CYPHER_KEY: hex(32),
  BTC_SWAP_KEY: /^[\w-]+\.[\w-]+\.[\w-]+$/,
  BTC_SWAP_REF_KEY: /^[A-Za-z]{16}$/,
  GUARDARIAN_API_KEY: uuid,
  UNIRAMP_API_KEY: publishable,
  AVIATION_STACK_API_KEY: hex(32),
  LEGACY_CIPHER_SALT: /^[!-~]{16}$/,
  SERVER_FIELD_KEY: /^[ -~]{32}$/,
  SERVER_FIELD_IV: /^[ -~]{16}$/,
  BIOMETRIC_KEY: /^[ -~]{34}$/,
  SOCIAL_MEDIA_KEY: /^[ -~]{19}$/,
  DEVELOPER_ACCESS_CODE: /^[1-9]{6}$/,
  ZENDESK_CHAT_ACCOUNT_KEY: /^[A-Za-z\d]{32}$/,
  ZENDESK_CHAT_APP_ID: hex(48),
};

describe.each([
  ['production', false, { ZOVOZIZ_TOKENS_QL_AUTH: /^[A-Za-z\d]{21}$/, BTC_INSERT_SECRET: /^[ -~]{17}$/ }],
  ['staging', true, { ZOVOZIZ_TOKENS_QL_AUTH: /^[!-~]{22}$/, BTC_INSERT_SECRET: /^[ -~]{15}$/ }],
])('%s', (_, isStaging, own) => {
  test('every value has the right format', () => {
    const wrong = Object.entries({ ...forms, ...own }).filter(
      ([name, form]) => !Object.entries(settings(isStaging)).some(([key, value]) => key === name && form.test(value)),
    );
    expect(wrong).toEqual([]);
  });
});
