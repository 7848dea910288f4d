import type { SharedSettings } from './form';

/**
 * The settings that production and staging share. As shipped, all keys are made up, and all addresses point to the
 * local world.
 */
export function shared(world: string): SharedSettings {
  const outside = (service: string) => `${world}/outside/${service}`;
  const page = (name: string) => `${world}/pages/${name}`;
  return {
    LEGACY_CIPHER_SALT: 'com.example.test',
    SERVER_FIELD_KEY: '0123456789abcdef0123456789abcdef',
    SERVER_FIELD_IV: 'abcdef0123456789',
    BIOMETRIC_KEY: 'made-up text for the local world 1',
    SOCIAL_MEDIA_KEY: 'made-up local text2',
    DEVELOPER_ACCESS_CODE: '314159',
    NFT_PICTURE_AUTH: 'made-up-picture-key',
    NFT_PICTURE_HOSTS: [world.replace(/^https?:\/\//, '')],
    ZENDESK_CHAT_ACCOUNT_KEY: 'MadeUpChatAccountKeyForLocalUse1',
    ZENDESK_CHAT_APP_ID: '0'.repeat(48),
    SUPPORT_CHAT_URL: page('support'),

    MAKER_SITE: page('maker'),
    WC_ICON_URL: page('maker/icon.png'),
    WC_RELAY_URL: `${world.replace(/^http/, 'ws')}/relay`,
    WC_VERIFY_URL: outside('walletconnect-verify'),
    COMMUNITY_LINKS: {
      discord: page('discord'),
      youtube: page('youtube'),
      twitter: page('twitter'),
      telegram: page('telegram'),
      lifedao: page('lifedao'),
    },

    STAKING_DOCS_URL: page('maker/docs/staking'),
    VAULT_DOCS_URL: page('maker/docs/vaults'),
    REFERRAL_GUIDE_URL: page('maker/docs/referral-guide'),
    AMBASSADOR_GUIDELINES_URL: page('maker/docs/ambassador-program/'),
    COMPLIANCE_GUIDELINES_URL: page('maker/docs/compliance-and-brand-guidelines'),
    FRAUD_POLICY_URL: page('maker/docs/fraud-geo-and-attribution-policy'),
    FANTOM_UPGRADE_URL: page('sonic/upgrade'),
    SONIC_DOCS_URL: page('sonic/docs'),

    FLAGS_CDN: outside('flags'),
    COIN_LOGOS_URL: outside('coinmarketcap'),
    TOKEN_LOGOS_URL: outside('coingecko'),

    IP_GEOLOCATION_URL: outside('geolocation'),
    EXPLORERS: explorers((name) => page(`explorer/${name}`)),
    STAKING_NODE_URL: `${world}/evm/56`,

    BLOCKCYPHER_URL: `${world}/bitcoin/blockcypher`,
    BLOCKSTREAM_URL: `${world}/bitcoin/blockstream`,
    MEMPOOL_URL: `${world}/bitcoin/mempool`,
    BLOCKINFO_URL: `${world}/bitcoin/blockinfo`,
    BLOCKINFO_TESTNET_URL: `${world}/bitcoin/blockinfo/testnet`,

    LETS_EXCHANGE_API_URL: outside('letsexchange'),
    LETS_EXCHANGE_SITE: page('letsexchange'),
    CHANGE_NOW_API_URL: outside('changenow'),
    CHANGE_NOW_SITE: page('changenow'),
    GUARDARIAN_API_URL: outside('guardarian'),
    GUARDARIAN_SITE: page('guardarian'),
    UNIRAMP_SITE: page('uniramp'),
    MOONPAY_SITE: page('moonpay'),
    MOONPAY_SANDBOX_SITE: page('moonpay-sandbox'),
    COINBASE_PAY_SITE: page('coinbase-pay'),

    VAULT_SUBGRAPH_LEGACY_URL: outside('vaults-legacy'),
    VAULT_SUBGRAPH_NEW_URL: outside('vaults'),
    BISWAP_SUBGRAPH_URL: outside('biswap'),
    VAULT_PRICES_URL: outside('defillama'),
  };
}

const explorers = (site: (name: string) => string): SharedSettings['EXPLORERS'] => ({
  1: site('etherscan'),
  4: site('etherscan-rinkeby'),
  5: site('etherscan-goerli'),
  11155111: site('etherscan-sepolia'),
  56: site('bscscan'),
  97: site('bscscan-testnet'),
  137: site('polygonscan'),
  80001: site('polygonscan-mumbai'),
  80002: site('polygonscan-amoy'),
  43114: site('snowtrace'),
  43113: site('snowtrace-testnet'),
  250: site('ftmscan'),
  4002: site('ftmscan-testnet'),
  146: site('sonicscan'),
  57054: site('sonicscan-testnet'),
  25: site('cronoscan'),
  338: site('cronoscan-testnet'),
  42161: site('arbiscan'),
  421613: site('arbiscan-goerli'),
  421614: site('arbiscan-sepolia'),
  10: site('optimistic-etherscan'),
  420: site('optimistic-etherscan-goerli'),
  11155420: site('optimistic-etherscan-sepolia'),
  0: site('blockcypher'),
  1801: site('blockcypher'),
  101: site('solscan'),
  103: site('solscan'),
});
