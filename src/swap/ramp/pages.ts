/*
 * Builds the addresses of the providers' pages from a Visit, which carries the token, wallet,
 * currency and theme. The builders take sites and keys from the settings, chain names from
 * providerChains and suggested amounts from usualFiat and usualCoins, and pass everything through
 * `page` for encoding. No request is made here: the caller must already have Coinbase's session
 * token and Guardarian's currencies.
 */
import type { RampCoins } from '#/foundation/records/swap';
import { sortTokensList } from '#/foundation/rules/tokens';
import { ownAddress } from '#/foundation/rules/wallets';
import { settings } from '#/foundation/settings/settings';
import type { CurData, UserToken, WalletDetail } from '#/foundation/types';
import type { ThemeEntry } from '#/ui/atoms/themes';
import { changeNowExceptions, changeNowNative, changeNowSuffix, GuardarianChainId, UniRampId } from './providerChains';
import { usualCoins, usualFiat } from './providers';

export type Wanted = Pick<UserToken, 'symbol' | 'blockChain' | 'isNativeToken' | 'address' | 'price'>;

/** Parameters of a provider's page. */
export interface Visit {
  token: Wanted;
  wallet: WalletDetail | null;
  /** All visible tokens of the wallet. */
  tokens: readonly UserToken[];
  currency: CurData;
  theme: ThemeEntry;
  language: string;
  isStaging: boolean;
}

/** Encodes each value, as a token may call itself "A&B". */
const page = (site: string, query: Record<string, string | number | boolean>): string =>
  `${site}?${new URLSearchParams(Object.entries(query).map(([name, value]) => [name, String(value)])).toString()}`;

/** The page to buy or sell at Guardarian. */
export function guardarianPage({ token, currency, isStaging }: Visit, isBuy: boolean, fiat: RampCoins['fiatData']) {
  // Buying starts from the display currency, selling from EUR. With GBP chosen, a buyer gets gbp
  // before EUR, and a seller EUR before gbp.
  const preferred = isBuy ? currency.iso : 'EUR';
  const isPreferred = ({ ticker }: { ticker: string }) => ticker.toUpperCase() === preferred;
  // The preferred currency moves to the front and the others keep their order. If it isn't on the
  // list, the list stays as it was.
  const currencies = [...fiat.filter(isPreferred), ...fiat.filter((entry) => !isPreferred(entry))];
  const { GUARDARIAN_SITE, GUARDARIAN_API_KEY } = settings(isStaging);
  return page(`${GUARDARIAN_SITE}/calculator/v1`, {
    partner_api_token: GUARDARIAN_API_KEY,
    theme: 'blue',
    type: 'narrow',
    default_from_amount: isBuy ? usualFiat(currency.rate) : usualCoins(token.price),
    default_crypto_currency: token.symbol,
    default_crypto_network: GuardarianChainId[token.blockChain] ?? 'ARBITRUM',
    fiat_currencies_list: JSON.stringify(currencies.map(({ ticker, network = '' }) => ({ ticker, network }))),
    default_side: isBuy ? 'buy_crypto' : 'sell_crypto',
    side_toggle_disabled: true,
  });
}

export function uniRampPage({ token, wallet, isStaging }: Visit): string {
  const { UNIRAMP_SITE, UNIRAMP_API_KEY } = settings(isStaging);
  // Undefined for a chain without a UniRamp name, and that decides all three parameters below. For
  // SOL the page gets the wallet's EVM address, the chain 'eth' and no onramp_crypto.
  const chain = UniRampId[token.blockChain];
  return page(`${UNIRAMP_SITE}/`, {
    api_key: UNIRAMP_API_KEY,
    // For chains that UniRamp doesn't know it sells ETH on Ethereum, which must go to an EVM address.
    onramp_wallet: chain ? ownAddress(wallet, token) : (wallet?.addressEVM ?? ''),
    onramp_chain: chain ?? 'eth',
    ...(chain && token.address && !token.isNativeToken && { onramp_crypto: token.address }),
  });
}

export function moonPayPage({ token, wallet, currency, theme, language, isStaging }: Visit): string {
  // Both sites come from the same settings, and `isStaging` picks one in the next line. The
  // Guardarian, UniRamp and ChangeNow builders pass it to `settings` instead.
  const { MOONPAY_KEY_DEFAULT, MOONPAY_SITE, MOONPAY_SANDBOX_SITE } = settings();
  return page(isStaging ? `${MOONPAY_SANDBOX_SITE}/` : `${MOONPAY_SITE}/v3/buy`, {
    apiKey: MOONPAY_KEY_DEFAULT,
    currencyCode: token.symbol.toLowerCase(),
    walletAddress: ownAddress(wallet, token),
    baseCurrencyCode: currency.iso.toLowerCase(),
    baseCurrencyAmount: usualCoins(token.price),
    lockAmount: false,
    showWalletAddress: true,
    theme: theme.type,
    language,
    showTermsAndConditions: true,
    colorCode: theme.colors.newThemeColor,
  });
}

/** ChangeNow's ticker for a token, empty if it doesn't know it. */
function changeNowTicker({ symbol, blockChain, isNativeToken }: Wanted): string {
  const name = symbol.toUpperCase();
  // Checked first, as the suffix rule doesn't hold for native coins: ETH on Ethereum is 'eth',
  // where the rule would give 'etherc20'.
  if (isNativeToken) return changeNowNative[blockChain] ?? '';
  if (name === 'KOVA') return '';
  return changeNowExceptions[name] ?? symbol.toLowerCase() + (changeNowSuffix[blockChain] ?? '');
}

/** The token that the user most likely pays with: the most valuable other one in his wallet. */
function changeNowSource(target: Wanted, held: readonly UserToken[]): string {
  const wanted = changeNowTicker(target);
  // Copied because sortTokensList sorts in place, and the list belongs to the caller.
  const tokens = [...held];
  sortTokensList(tokens);
  const tickerAt = (index: number) => tokens[index] && changeNowTicker(tokens[index]);
  // An empty ticker, for a token that ChangeNow doesn't know, is skipped just like a missing one.
  const isOther = (ticker: string | undefined) => ticker && ticker !== wanted;
  // Compared by symbol, not by chain: if ETH on Arbitrum leads the wallet and ETH on Ethereum is
  // wanted, the search starts at the next token.
  const first = tickerAt(tokens[0]?.symbol === target.symbol ? 1 : 0);
  // The first usable candidate wins. If Bitcoin is wanted and nothing else is held, both wallet
  // candidates are undefined and 'btc' is the target itself, so the result is 'eth'.
  const source = [first, tickerAt(2), 'btc'].find(isOther);
  return source ?? 'eth';
}

export function changeNowPage({ token, tokens, currency, theme, isStaging }: Visit): string {
  const { CHANGE_NOW_SITE, CHANGE_NOW_ID } = settings(isStaging);
  const target = changeNowTicker(token);
  return page(`${CHANGE_NOW_SITE}/embeds/exchange-widget/v2/widget.html`, {
    FAQ: true,
    link_id: CHANGE_NOW_ID,
    from: changeNowSource(token, tokens),
    to: target,
    amount: usualCoins(token.price),
    isFiat: true,
    fromFiat: currency.iso.toLowerCase(),
    toFiat: target,
    amountFiat: usualFiat(currency.rate),
    locales: true,
    lang: Intl.DateTimeFormat().resolvedOptions().locale || 'en-US',
    darkMode: theme.type === 'dark',
    backgroundColor: theme.colors.shadedBG.replace('#', ''),
    primaryColor: theme.colors.greenText.replace('#', ''),
    toTheMoon: true,
  });
}

/**
 * Carries no payout address, as the wallet's addresses are sent to the backend when the session
 * token is requested.
 */
export const coinbasePage = (sessionToken: string, { currency }: Pick<Visit, 'currency'>): string =>
  page(`${settings().COINBASE_PAY_SITE}/buy`, {
    sessionToken,
    presetFiatAmount: usualFiat(currency.rate),
    fiatCurrency: currency.iso.toUpperCase(),
  });
