/** The backend's addresses, and the app's ids at outside services. Addresses have no trailing "/". */
export interface ServiceSettings {
  /** The backend's REST API. */
  readonly BASE_URL: string;
  /** The backend's GraphQL API: coins, prices, fiat rates, screening, portfolios. */
  readonly ZOVOZIZ_TOKENS_QL_URL: string;
  /** Its key for requests without a user token. 22 characters in staging, 21 letters and digits in production. */
  readonly ZOVOZIZ_TOKENS_QL_AUTH: string;
  /** The governance GraphQL API. Staging uses production's. */
  readonly GRAPH_URL_VEXA: string;
  readonly BASE_URL_SOCKET_BRIDGE: string;

  /** Contracts of staking and governance, on BNB Smart Chain in both environments. */
  readonly KOVA_TOKEN: string;
  readonly VEXA_LOCKER: string;
  readonly VEXA_VOTER: string;
  readonly VEXA_REWARDS_DISTRIBUTION: string;
  readonly VEXA_EMISSIONS: string;

  /** API key, 32 hex digits. */
  readonly IP_GEOLOCATION: string;
  /** Partner link id, 14 hex digits. */
  readonly CHANGE_NOW_ID: string;
  /** WalletConnect project id, 32 hex digits. */
  readonly WC_PROJECT_ID: string;
}

/** Keys of outside services. */
export interface KeySettings {
  readonly MOONPAY_KEY_DEFAULT: string;
  /** A UUID. */
  readonly SOCKET_BRIDGE_KEY: string;
  /** BlockCypher's API token, 32 hex digits. */
  readonly BTC_CYPHER_KEY: string;
  /** Sent with every history record. 15 characters in staging, 17 in production. */
  readonly BTC_INSERT_SECRET: string;
  /** LetsExchange's API token, a JSON Web Token. */
  readonly BTC_SWAP_KEY: string;
  /** LetsExchange's affiliate id, 16 letters. */
  readonly BTC_SWAP_REF_KEY: string;
  /** A UUID. */
  readonly GUARDARIAN_API_KEY: string;
  readonly UNIRAMP_API_KEY: string;
  /** 32 hex digits. */
  readonly AVIATION_STACK_API_KEY: string;
}

/** Settings that both environments share. */
export interface SharedSettings {
  /** 16 characters: the package identifier of the earliest versions. If it changes, their data is lost. */
  readonly LEGACY_CIPHER_SALT: string;
  /** 32 and 16 characters, the same as the backend's: they decrypt the fields that it encrypts. */
  readonly SERVER_FIELD_KEY: string;
  readonly SERVER_FIELD_IV: string;
  /** 34 characters. If it changes, the copy of the passcode for biometric unlock is lost. */
  readonly BIOMETRIC_KEY: string;
  /** 19 characters. If it changes, social logins are locked out. */
  readonly SOCIAL_MEDIA_KEY: string;
  /** Six digits from 1 to 9 that open the staging environment. */
  readonly DEVELOPER_ACCESS_CODE: string;
  /** The Authorization header of NFT pictures. */
  readonly NFT_PICTURE_AUTH: string;
  /** Allowlist of hosts that get this header, with their ports. Anybody can create an NFT that names another host. */
  readonly NFT_PICTURE_HOSTS: readonly string[];
  /** 32 letters and digits. */
  readonly ZENDESK_CHAT_ACCOUNT_KEY: string;
  /** 48 hex digits. */
  readonly ZENDESK_CHAT_APP_ID: string;
  /** The support desk's own page for the chat. */
  readonly SUPPORT_CHAT_URL: string;

  /** The maker's web site. */
  readonly MAKER_SITE: string;
  readonly WC_ICON_URL: string;
  readonly WC_RELAY_URL: string;
  /** Verifies the origins of dApps, against phishing. Empty: WalletConnect's own server does. */
  readonly WC_VERIFY_URL: string;
  readonly COMMUNITY_LINKS: {
    readonly discord: string;
    readonly youtube: string;
    readonly twitter: string;
    readonly telegram: string;
    readonly lifedao: string;
  };

  /** Pages shown inside the app or in the browser. */
  readonly STAKING_DOCS_URL: string;
  readonly VAULT_DOCS_URL: string;
  readonly REFERRAL_GUIDE_URL: string;
  readonly AMBASSADOR_GUIDELINES_URL: string;
  readonly COMPLIANCE_GUIDELINES_URL: string;
  readonly FRAUD_POLICY_URL: string;
  readonly FANTOM_UPGRADE_URL: string;
  readonly SONIC_DOCS_URL: string;

  /** Pictures: country flags, and the coin logos of CoinMarketCap and CoinGecko. */
  readonly FLAGS_CDN: string;
  readonly COIN_LOGOS_URL: string;
  readonly TOKEN_LOGOS_URL: string;

  readonly IP_GEOLOCATION_URL: string;
  /** The site of each chain's explorer, by chain id. */
  readonly EXPLORERS: Readonly<Record<number, string>>;
  /** BNB Smart Chain's node for staking, which staging uses too. */
  readonly STAKING_NODE_URL: string;

  /** Bitcoin explorers' APIs. */
  readonly BLOCKCYPHER_URL: string;
  readonly BLOCKSTREAM_URL: string;
  readonly MEMPOOL_URL: string;
  readonly BLOCKINFO_URL: string;
  readonly BLOCKINFO_TESTNET_URL: string;

  /** Exchanges and on-ramps: their APIs, and the sites of their pages. */
  readonly LETS_EXCHANGE_API_URL: string;
  readonly LETS_EXCHANGE_SITE: string;
  readonly CHANGE_NOW_API_URL: string;
  readonly CHANGE_NOW_SITE: string;
  readonly GUARDARIAN_API_URL: string;
  readonly GUARDARIAN_SITE: string;
  readonly UNIRAMP_SITE: string;
  readonly MOONPAY_SITE: string;
  readonly MOONPAY_SANDBOX_SITE: string;
  readonly COINBASE_PAY_SITE: string;

  /** Subgraphs and prices of the yield vaults. */
  readonly VAULT_SUBGRAPH_LEGACY_URL: string;
  readonly VAULT_SUBGRAPH_NEW_URL: string;
  readonly BISWAP_SUBGRAPH_URL: string;
  readonly VAULT_PRICES_URL: string;
}

export interface Settings extends ServiceSettings, KeySettings, SharedSettings {}
