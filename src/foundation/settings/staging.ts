import type { Settings } from './form';
import { shared } from './shared';

/** As shipped, all keys are made up, and all addresses point to the local world. A deployment writes its own here. */
export const staging = (world: string): Settings => ({
  ...shared(world),
  BASE_URL: `${world}/staging/api`,
  ZOVOZIZ_TOKENS_QL_URL: `${world}/staging/graphql`,
  ZOVOZIZ_TOKENS_QL_AUTH: 'made-up-staging-key-01',
  GRAPH_URL_VEXA: `${world}/governance`,
  BASE_URL_SOCKET_BRIDGE: `${world}/outside/socket`,

  KOVA_TOKEN: '0x10ca1000000000000000000000000000000000b1',
  VEXA_LOCKER: '0x10ca1000000000000000000000000000000000b2',
  VEXA_VOTER: '0x10ca1000000000000000000000000000000000b3',
  VEXA_REWARDS_DISTRIBUTION: '0x10ca1000000000000000000000000000000000b4',
  VEXA_EMISSIONS: '0x10ca1000000000000000000000000000000000b5',

  IP_GEOLOCATION: '0000000000000000000000000000b001',
  CHANGE_NOW_ID: '0000000000b001',
  WC_PROJECT_ID: '0000000000000000000000000000c001',

  MOONPAY_KEY_DEFAULT: 'pk_test_MadeUpMoonPayKeyForTheLocalWorld',
  SOCKET_BRIDGE_KEY: '00000000-0000-4000-8000-00000000b001',
  BTC_CYPHER_KEY: '0000000000000000000000000000b002',
  BTC_INSERT_SECRET: 'made-up-staging',
  BTC_SWAP_KEY: 'eyJhbGciOiJub25lIn0.eyJub3RlIjoibWFkZSB1cCBmb3IgdGhlIGxvY2FsIHdvcmxkIn0.bm8gc2lnbmF0dXJl',
  BTC_SWAP_REF_KEY: 'MadeUpAffiliates',
  GUARDARIAN_API_KEY: '00000000-0000-4000-8000-00000000b002',
  UNIRAMP_API_KEY: 'pk_test_MadeUpUniRampKeyForTheLocalWorld',
  AVIATION_STACK_API_KEY: '0000000000000000000000000000b003',
});
