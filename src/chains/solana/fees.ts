/** What payments cost, in exact numbers: lamports and token units are whole, coin units are decimals. */
import { Decimal } from '#/foundation/format/decimal';
import { fromCoin, toCoin } from '#/foundation/format/units';
import type { FeeLevels, UserToken } from '#/foundation/types';
import { gaslessError } from './errors';

export interface SVMFees {
  /** Units of `token`, decimal text. */
  fees: string;
  token: UserToken;
}

export const solDecimals = 9;

const workUnits = 40_000;

/** Millionths of a lamport for a unit of work. Only payments in tokens buy work. */
export const workPrices: Readonly<Record<FeeLevels, number>> = { low: 5000, medium: 25_000, high: 100_000 };

/** The most work that a payment in tokens may need: to open an account takes much more than to fill it. */
export const workLimit = (transfers: number, newAccounts: number): number =>
  workUnits + 40_000 * newAccounts + 10_000 * (transfers - 1);

/** What the platform counts for that work, in lamports. It is not what the network asks for. */
const workCharge = (level: FeeLevels): bigint => BigInt(workUnits + workPrices[level]);

/** USD in lamports; 0 while SOL has no price. */
export const lamportsFor = (usd: number, solPrice: number): bigint =>
  solPrice > 0 ? BigInt(fromCoin(new Decimal(usd).div(solPrice).toFixed(), solDecimals)) : 0n;

/** Lamports in a token, in coin units. */
function inToken(lamports: bigint, solPrice: number, token: UserToken): Decimal {
  if (!(solPrice > 0 && Number(token.price) > 0)) throw gaslessError(token);
  return new Decimal(toCoin(lamports, solDecimals)).times(solPrice).div(token.price ?? 0);
}

interface Costs {
  /** The token that is sent. */
  token: UserToken;
  solPrice: number;
  /** Lamports, like all that follow. */
  platformFee: bigint;
  /** Of the accounts that must be opened. However many there are, one is counted. */
  rent: bigint;
}

/** What a sender without SOL pays in his token, in its smallest units. */
export function relayCharge(
  { token, solPrice, platformFee, rent }: Costs,
  messageFee: bigint,
  level: FeeLevels,
): bigint {
  const lamports = messageFee + rent + platformFee + workCharge(level);
  return BigInt(fromCoin(inToken(lamports, solPrice, token).toFixed(), token.decimals));
}

/** Smallest units of the fee token at each level; "0" when they could not be reckoned. */
export interface SVMFeeLevels extends Record<FeeLevels, string> {
  /** The low level, with the token in which all three are paid. */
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
  // Whoever can't pay in SOL is shown what it would be in the token.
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
