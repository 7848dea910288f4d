import { ChainType, CoinType, type AddressTypes } from '../enums';
import type { ActiveTokensData, UserToken, WalletDetail } from '../types';

/** A short label for each chain, by coin type. */
export const chainsExtraData: Readonly<Record<number, { symbol: string }>> = {
  [CoinType.BITCOIN]: { symbol: 'BTC' },
  [CoinType.ETHEREUM]: { symbol: 'ETH' },
  [CoinType.SOLANA]: { symbol: 'SOL' },
  [CoinType.POLYGON]: { symbol: 'POL' },
  [CoinType.SMARTCHAIN]: { symbol: 'BSC' },
  [CoinType.AVALANCHECCHAIN]: { symbol: 'AVAX' },
  [CoinType.FANTOM]: { symbol: 'FTM' },
  [CoinType.CRONOSCHAIN]: { symbol: 'CRO' },
  [CoinType.ARBITRUM]: { symbol: 'ARB' },
  [CoinType.OPTIMISM]: { symbol: 'OP' },
};

/** The kind of address and the chain family for a token's chain. */
export function getAddressType(token: Pick<UserToken, 'blockChain'>): {
  addressType: AddressTypes;
  chainType: ChainType;
} {
  if (token.blockChain === CoinType.BITCOIN) return { addressType: 'BTC', chainType: ChainType.BTC };
  if (token.blockChain === CoinType.SOLANA) return { addressType: 'SOL', chainType: ChainType.SVM };
  return { addressType: 'EVM', chainType: ChainType.EVM };
}

export const getTokenAddressObj = (
  token: Pick<UserToken, 'address' | 'blockChain'> | undefined,
): { tokenAddress: string; chainType: ChainType } | undefined =>
  token?.address ? { tokenAddress: token.address, chainType: getAddressType(token).chainType } : undefined;

/** Sorts in place: highest value first, then by symbol, then the higher coin type first. */
export function sortTokensList(tokens: UserToken[]): void {
  tokens.sort(
    (a, b) =>
      worth(b) - worth(a) || byText(a.symbol ?? '', b.symbol ?? '') || Number(b.blockChain) - Number(a.blockChain),
  );
}

/** Tokens without a balance or a price count as worth nothing. */
export const worth = ({ bal, price }: UserToken): number => Number(bal) * Number(price) || 0;

export const byText = (a: string, b: string): number => (a === b ? 0 : a < b ? -1 : 1);

const hasBalance = ({ bal }: UserToken): boolean => Boolean(Number(bal));

/** Picks the token that a send, a swap or a payment starts with. Returns false if there is none. */
export function selectDefaultToken({
  tokensList,
  setSelectedToken,
  blockChain,
  tokenChecker,
}: {
  tokensList: readonly UserToken[];
  setSelectedToken: (token: UserToken) => void;
  blockChain?: number;
  tokenChecker?: (token: UserToken) => boolean;
}): boolean {
  const tokens = [...tokensList];
  sortTokensList(tokens);
  const token = defaultToken(tokens, blockChain, tokenChecker);
  if (!token?.symbol) return false;
  setSelectedToken(token);
  return true;
}

function defaultToken(
  tokens: readonly UserToken[],
  blockChain: number | undefined,
  tokenChecker: ((token: UserToken) => boolean) | undefined,
): UserToken | undefined {
  const [first] = tokens;
  if (tokenChecker) return tokens.find(tokenChecker) ?? first;
  if (blockChain != null) return tokens.find((token) => Number(token.blockChain) === blockChain) ?? first;
  const native = first?.isNativeToken ? first : (tokens.find(({ isNativeToken }) => isNativeToken) ?? first);
  return native && !hasBalance(native) ? (tokens.find(hasBalance) ?? native) : native;
}

export type TokenContext = 'send' | 'store' | 'screener';

const allowed: Record<TokenContext, (token: UserToken) => boolean> = {
  send: () => true,
  store: (token) => Boolean(token.isEnabledForKovaStore),
  screener: (token) => Boolean(token.enabledForScreening),
};

/** Replaces a selected token that its context doesn't allow, and keeps its balance up to date. */
export function selectedTokenValidation({
  tokenValidation,
  userTokenListActive = [],
  userCommodityListActive = [],
  selectedToken,
  setSelectedToken,
}: {
  tokenValidation?: TokenContext;
  userTokenListActive?: readonly UserToken[];
  userCommodityListActive?: readonly UserToken[];
  selectedToken: UserToken | null | undefined;
  setSelectedToken: (token: UserToken) => void;
}): void {
  if (!tokenValidation || !userTokenListActive.length) return;
  const tokensList = [...userTokenListActive, ...userCommodityListActive].filter(allowed[tokenValidation]);
  const found = selectedToken && tokensList.find(({ id }) => id === selectedToken.id);
  if (!found) {
    // A gold or silver token stays selected, even if the wallet's own list lacks it.
    const isMetal = selectedToken?.isFromFendox && allowed[tokenValidation](selectedToken);
    if (!isMetal) selectDefaultToken({ tokensList, setSelectedToken });
    return;
  }
  const bal = found.bal || '0';
  if (bal !== selectedToken.bal) setSelectedToken({ ...selectedToken, bal });
}

/** Whether a wallet shows a token. A single-key wallet hides Bitcoin and Solana, unless its key is for that chain. */
export function TokenCheck({ isPrivateKey }: Pick<WalletDetail, 'isPrivateKey'>, { blockChain }: UserToken): boolean {
  if (!isPrivateKey) return true;
  if (blockChain === CoinType.BITCOIN) return isPrivateKey === 'BTC';
  if (blockChain === CoinType.SOLANA) return isPrivateKey === 'SOL';
  return true;
}

const zakatTokens: readonly { symbol: string; blockChain: number }[] = [
  { symbol: 'KOVA', blockChain: CoinType.SMARTCHAIN },
  { symbol: 'BTC', blockChain: CoinType.BITCOIN },
  { symbol: 'USDT', blockChain: CoinType.SOLANA },
  { symbol: 'USDC', blockChain: CoinType.SOLANA },
];

/** The tokens that zakat can be paid with. */
export const filterZakatTokens = (tokens: readonly UserToken[]): UserToken[] =>
  tokens.filter((token) =>
    zakatTokens.some(({ symbol, blockChain }) => symbol === token.symbol && blockChain === token.blockChain),
  );

/** The prices for a token's small chart: the first series that isn't flat. */
export function tokenPricePoints(
  token: Pick<UserToken, 'historicalPrices24h' | 'graph'> | undefined,
  fallback: readonly number[] = [],
): readonly number[] {
  const today = token?.historicalPrices24h?.map(([, price]) => Number(price)) ?? [];
  return [today, token?.graph ?? [], fallback].find((points) => points.length >= 3 && !isFlat(points)) ?? [];
}

function isFlat(points: readonly number[]): boolean {
  const mean = points.reduce((sum, point) => sum + point, 0) / points.length;
  return mean === points[0] && mean === points[1];
}

/** The change over the last 24 hours, in percent of today's value. */
export function walletBalanceChangePer({
  walletIds,
  activeTokensData,
}: {
  walletIds: readonly (number | string)[];
  activeTokensData: ActiveTokensData;
}): number {
  let now = 0;
  let then = 0;
  for (const id of walletIds) {
    const { userTokenListActive = [], userCommodityListActive = [] } = activeTokensData[id] ?? {};
    for (const { bal, price, historicalPrices24h } of [...userTokenListActive, ...userCommodityListActive]) {
      const before = Number(historicalPrices24h?.[0]?.[1]);
      if (!price || !before) continue;
      now += Number(bal) * price || 0;
      then += Number(bal) * before || 0;
    }
  }
  return now && then ? (100 * (now - then)) / now : 0;
}
