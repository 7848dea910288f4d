/** How the exchange LetsExchange names our coins, and what it is asked for. */
import { CoinType } from '#/foundation/enums';
import { ownAddress } from '#/foundation/rules/wallets';
import type { UserToken, WalletDetail } from '#/foundation/types';

const suffixes: Readonly<Record<number, string>> = {
  [CoinType.ETHEREUM]: '-ERC20',
  [CoinType.POLYGON]: '-MATIC',
  [CoinType.AVALANCHECCHAIN]: '-AVAXC',
  [CoinType.FANTOM]: '-FTM',
  [CoinType.CRONOSCHAIN]: '-CRO',
  [CoinType.SMARTCHAIN]: '-BEP20',
  [CoinType.ARBITRUM]: '-ARBITRUM',
  [CoinType.OPTIMISM]: '-OPTIMISM',
};

type Named = Pick<UserToken, 'symbol' | 'address' | 'blockChain'>;

const isNative = ({ address }: Named): boolean => address.includes('dead');

/** A chain's own coin is named by its symbol alone. */
const getTokenNetwork = (token: Named): string => (isNative(token) ? '' : (suffixes[token.blockChain] ?? ''));

const tokenString = (token: Named): string => token.symbol + getTokenNetwork(token);

/** Its name would be that of a coin on another chain. */
const isMistaken = (token: Named): boolean =>
  token.blockChain === CoinType.SOLANA ||
  (isNative(token) && (token.blockChain === CoinType.ARBITRUM || token.blockChain === CoinType.OPTIMISM));

export interface ExchangeOrder {
  coin_from: string;
  coin_to: string;
  deposit_amount: string;
  /** Where the coins are paid out, and where they go back to. */
  withdrawal: string;
  return: string;
}

/** Nothing for a pair that the exchange would get wrong, or whose coins the wallet can't take. */
export function exchangeOrder(
  fromToken: UserToken,
  toToken: UserToken,
  wallet: WalletDetail,
  amount: string,
): ExchangeOrder | undefined {
  const order = {
    coin_from: tokenString(fromToken),
    coin_to: tokenString(toToken),
    deposit_amount: amount,
    withdrawal: ownAddress(wallet, toToken),
    return: ownAddress(wallet, fromToken),
  };
  const isMade = order.withdrawal && order.return && !isMistaken(fromToken) && !isMistaken(toToken);
  return isMade ? order : undefined;
}
