/** Exact fees on Solana: lamports and token units are integers, coin units are decimals. */
import { Decimal } from '#/foundation/format/decimal';
import { fromCoin, toCoin } from '#/foundation/format/units';
import type { FeeLevels, UserToken } from '#/foundation/types';
import { gaslessError } from './errors';

export interface SVMFees {
  /** Coin units of `token`, decimal text. */
  fees: string;
  token: UserToken;
}

export const solDecimals = 9;

const workUnits = 40_000;

/** In micro-lamports per compute unit, the priority fee of token payments. Payments in SOL have none. */
export const workPrices: Readonly<Record<FeeLevels, number>> = { low: 5000, medium: 25_000, high: 100_000 };

/** The compute units that a token payment may need: opening an account takes far more than paying into one. */
export const workLimit = (transfers: number, newAccounts: number): number =>
  workUnits + 40_000 * newAccounts + 10_000 * (transfers - 1);

/** The platform's own charge for these compute units, in lamports. The network asks for less. */
const workCharge = (level: FeeLevels): bigint => BigInt(workUnits + workPrices[level]);

/** USD in lamports; 0 while SOL has no price. */
export const lamportsFor = (usd: number, solPrice: number): bigint =>
  solPrice > 0 ? BigInt(fromCoin(new Decimal(usd).div(solPrice).toFixed(), solDecimals)) : 0n;

/** Converts lamports to coin units of a token. */
function inToken(lamports: bigint, solPrice: number, token: UserToken): Decimal {
  if (!(solPrice > 0 && Number(token.price) > 0)) throw gaslessError(token);
  return new Decimal(toCoin(lamports, solDecimals)).times(solPrice).div(token.price ?? 0);
}

interface Costs {
  /** The token that is sent. */
  token: UserToken;
  solPrice: number;
  /** In lamports, like `rent`. */
  platformFee: bigint;
  /** The rent for new accounts. Only one is counted, however many there are. */
  rent: bigint;
}

/**
 * The charge for a relayed payment, in the smallest units of its token: the relayer pays the network for senders
 * without SOL.
 */
export function relayCharge(
  { token, solPrice, platformFee, rent }: Costs,
  messageFee: bigint,
  level: FeeLevels,
): bigint {
  const lamports = messageFee + rent + platformFee + workCharge(level);
  return BigInt(fromCoin(inToken(lamports, solPrice, token).toFixed(), token.decimals));
}

/** Smallest units of the fee token at each level; "0" when the fee can't be estimated. */
export interface SVMFeeLevels extends Record<FeeLevels, string> {
  /** The low level, and the token in which all three are paid. */
  feeSVM?: SVMFees;
}

export function estimatedFees({
  token,
  solToken,
  solPrice,
  solBalance,
  isRelayed,
  platformFee,
  relayerFee,
  rent,
  messageFees,
}: Costs & {
  solToken: UserToken | undefined;
  solBalance: bigint;
  isRelayed: boolean;
  relayerFee: bigint;
  messageFees: Readonly<Record<FeeLevels, bigint>>;
}): SVMFeeLevels {
  const network = (level: FeeLevels) => messageFees[level] + rent + (token.isNativeToken ? 0n : workCharge(level));
  // When the sender has too little SOL, the fee is shown in the token.
  const isShort = Boolean(token.price) && network('low') + platformFee >= solBalance;
  const paysInToken = !token.isNativeToken && (isRelayed || isShort);
  const feeToken = paysInToken || token.isNativeToken ? token : solToken;
  if (!feeToken) throw new Error('The wallet has no SOL token');

  const fee = (level: FeeLevels): string => {
    const coins = paysInToken
      ? inToken(network(level) + relayerFee, solPrice, token)
      : new Decimal(toCoin(network(level) + platformFee, solDecimals));
    return coins.decimalPlaces(6, Decimal.ROUND_HALF_UP).toFixed();
  };
  const units = (level: FeeLevels) => fromCoin(fee(level), feeToken.decimals);
  return {
    low: units('low'),
    medium: units('medium'),
    high: units('high'),
    feeSVM: { fees: fee('low'), token: feeToken },
  };
}
