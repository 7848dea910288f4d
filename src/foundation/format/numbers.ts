/** Formats numbers for display. Amounts for transactions use `units.ts` instead. */
import { Decimal } from './decimal';

/** Undefined: to the nearest, halves up. True: down. False: up. */
type Rounding = boolean | undefined;

/** Rounds to significant digits; positive values beyond 10^digits to whole numbers. */
function r(value: number | string | null | undefined, digits = 3, mode?: Rounding): number {
  const number = Number(value);
  if (!number) return 0;
  if (number > 10 ** digits) return toWhole(number, mode);
  if (!Number.isFinite(number)) return number;
  // Moving the point within the text is exact, so 1.005 becomes 100.5 and not 100.49999999999999.
  const scale = digits - magnitude(number);
  const [mantissa, exponent] = number.toExponential().split('e');
  const rounded = toWhole(Number(`${mantissa}e${Number(exponent) + scale}`), mode) / 10 ** scale;
  if (!rounded) return 0;
  const decimals = digits - magnitude(rounded);
  return decimals >= 0 && decimals <= 100 ? Number(rounded.toFixed(decimals)) : rounded;
}

/** The exponent of the smallest power of ten that isn't below the number. */
function magnitude(number: number): number {
  const [mantissa, exponent] = Math.abs(number).toExponential().split('e');
  return Number(exponent) + (mantissa === '1' ? 0 : 1);
}

function toWhole(value: number, mode: Rounding): number {
  if (mode === undefined) return Math.round(value);
  return mode ? Math.floor(value) : Math.ceil(value);
}

/**
 * Plain decimal text, never with an exponent. With `dots`, values below a millionth are shortened, with one dot for
 * every `dots` zeros: 0.0...015.
 */
function str(value: number | string, dots = 0): string {
  const text = String(value);
  if (!Number(text)) return text;
  if (typeof value === 'number' && !text.includes('e')) return text;
  const exact = new Decimal(text);
  if (exact.e === null || exact.e > -7 || !dots) return exact.toFixed();
  const digits = exact.abs().toExponential().split('e')[0]?.replace('.', '');
  const zeros = '.'.repeat(Math.round((-exact.e - 2) / dots));
  return `${exact.isNegative() ? '-' : ''}0.0${zeros}0${digits}`;
}

/** A number for display: rounded, with thousands separators. */
function c(value: number | string | null | undefined, digits = 3, mode?: Rounding, dots = 3): string {
  const number = Number(value);
  if (!number) return '0';
  if (!Number.isFinite(number)) return '__';
  const rounded = r(number, digits, mode);
  return Math.abs(number) < 1 ? str(rounded, dots) : exactAmount(str(rounded));
}

/** Decimal text with thousands separators and all its digits, for exact amounts such as payments. */
export function exactAmount(amount: string): string {
  const [whole, decimals] = amount.split('.');
  const grouped = (whole || '0').replace(/\B(?=(\d{3})+$)/g, ',');
  return decimals ? `${grouped}.${decimals}` : grouped;
}

/** A whole amount for a contract call, with every digit written out. Texts aren't rounded. */
function strBig(value: number | string): string {
  const exact = new Decimal(value);
  if (!exact.isFinite()) return '0';
  return (typeof value === 'number' ? exact.integerValue(Decimal.ROUND_HALF_UP) : exact).toFixed();
}

/** Cuts to at most this many decimals, without rounding. */
function decimalLimit(text: string, decimals: number): string {
  const [whole = '', fraction = ''] = text.split('.');
  const kept = fraction.slice(0, decimals);
  return kept ? `${whole}.${kept}` : whole;
}

export const numAdj = { r, str, c, strBig, decimalLimit };

const steps = [
  { size: 1e9, unit: 'B' },
  { size: 1e6, unit: 'M' },
  { size: 1e3, unit: 'K' },
];

/** A compact figure: 1.235M. */
export function addNumeral(value: number | null | undefined, decimals = 3): string {
  if (!value) return '0';
  if (value >= 1e12) return `${(value / 1e12).toFixed(7)} T`;
  const step = steps.find(({ size }) => value >= size);
  return step ? (value / step.size).toFixed(decimals) + step.unit : String(value);
}

/** A fraction as a percentage: 0.125 is 12.5%. */
export function valueToPercent(fraction: unknown): string {
  if (typeof fraction !== 'number' || !Number.isFinite(fraction)) return '0%';
  return `${new Decimal(fraction).times(100).decimalPlaces(2, Decimal.ROUND_HALF_UP).toFixed()}%`;
}
