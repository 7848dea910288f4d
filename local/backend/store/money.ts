import type { KestroDenomination } from '../../../src/foundation/records/store.ts';

/** Currency units per US dollar, for the countries that the store sells to. */
export const rates: Readonly<Record<string, number>> = {
  USD: 1,
  AED: 3.6725,
  SAR: 3.75,
  TRY: 42.6,
  IDR: 16650,
  GBP: 0.748,
  EUR: 0.857,
  PKR: 281,
};

/** Converts dollars to the nearest round amount: 1, 2 or 5 with zeros. */
export function roundAmount(dollars: number, currency: string): number {
  const wanted = Math.log10(dollars * (rates[currency] ?? 1));
  const size = 10 ** Math.floor(wanted);
  const distance = (amount: number) => Math.abs(Math.log10(amount) - wanted);
  return [1, 2, 5, 10]
    .map((step) => step * size)
    .reduce((best, next) => (distance(next) < distance(best) ? next : best));
}

/** A range in USD. */
export interface Range {
  from: number;
  to: number;
}

export const rangeOf = ({ from, to }: Range, currency: string): KestroDenomination => ({
  type: 'RANGE',
  minRecipient: roundAmount(from, currency),
  maxRecipient: roundAmount(to, currency),
});

export const cents = (dollars: number): number => Math.round(dollars * 100) / 100;
