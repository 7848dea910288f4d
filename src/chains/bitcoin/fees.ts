import { Decimal } from '#/foundation/format/decimal';
import type { BtcAddressType, FeeLevels } from '#/foundation/types';
import { readFees } from './reads';
import type { FeeRates } from './sources/shapes';

/** The size of a payment that is not known yet, in virtual bytes. */
export const usualSize = 200;

/** In satoshis, for when no explorer gives fee rates. */
const usualFee = 2500n;

/** The fee in satoshis for a transaction of this size in virtual bytes. */
export const feeFor = (size: number, rate: number | undefined): bigint =>
  rate ? BigInt(new Decimal(rate).times(size).integerValue(Decimal.ROUND_CEIL).toFixed()) : usualFee;

/**
 * Weight units of an input with its signature; four of them make one virtual byte. Some signatures are a byte or two
 * shorter, none is longer.
 */
const inputWeights: Readonly<Record<BtcAddressType, number>> = { p2wpkh: 272, p2tr: 230, p2sh: 364, p2pkh: 592 };

export const outputSize = (script: Uint8Array): number => 9 + script.length;

/** The size in virtual bytes of a transaction that spends so many coins of one address type. */
export function sizeOf(type: BtcAddressType, inputs: number, outputs: readonly { script: Uint8Array }[]): number {
  const frame = 4 * (8 + countSize(inputs) + countSize(outputs.length)) + 2;
  const outputWeight = outputs.reduce((weight, { script }) => weight + 4 * outputSize(script), 0);
  return Math.ceil((frame + inputs * inputWeights[type] + outputWeight) / 4);
}

const countSize = (count: number): number => (count < 253 ? 1 : 3);

export interface FeeEstimate extends Record<FeeLevels, string> {
  /** Pass it on to the payment, so that it costs what was shown. Absent when no explorer gave rates. */
  feesRangeBTC?: FeeRates;
}

/**
 * The fee in satoshis at each level, for a transaction of this size in virtual bytes; "0" when no explorer gives rates.
 * They are read unless they are known.
 */
export async function estFeeSats(txSize?: number, rates?: FeeRates): Promise<FeeEstimate> {
  const feesRangeBTC = rates ?? (await readFees().catch(() => undefined));
  const fee = (level: FeeLevels) => (feesRangeBTC ? feeFor(txSize || usualSize, feesRangeBTC[level]).toString() : '0');
  return { low: fee('low'), medium: fee('medium'), high: fee('high'), feesRangeBTC };
}
