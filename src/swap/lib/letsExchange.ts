/** How LetsExchange names our coins, and the orders it takes. */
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

/** A native coin is named by its symbol alone. */
const getTokenNetwork = (token: Named): string => (isNative(token) ? '' : (suffixes[token.blockChain] ?? ''));

const tokenString = (token: Named): string => token.symbol + getTokenNetwork(token);

/** Whether LetsExchange would take the token's name for a coin on another chain. */
const isMistaken = (token: Named): boolean =>
  token.blockChain === CoinType.SOLANA ||
  (isNative(token) && (token.blockChain === CoinType.ARBITRUM || token.blockChain === CoinType.OPTIMISM));

export interface ExchangeOrder {
  coin_from: string;
  coin_to: string;
  deposit_amount: string;
  /** Addresses for the payout, and for a refund. */
  withdrawal: string;
  return: string;
}

/** An order for LetsExchange. Undefined if it would mistake a coin, or if the wallet has no address for one. */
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
