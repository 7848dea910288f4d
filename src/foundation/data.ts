import { bytesToHex } from '@noble/hashes/utils';
import { randomBytes } from '#/platform/random';

/** Sorts the list in place by one of its fields, and returns it. */
export const sortArrayObjects = <Item, Key extends keyof Item>(list: Item[], member: Key): Item[] =>
  list.sort((a, b) => (a[member] < b[member] ? -1 : a[member] > b[member] ? 1 : 0));

export const omitUndefinedFields = <Fields extends object>(record: Fields): Partial<Fields> => {
  const copy: Partial<Fields> = { ...record };
  for (const key in copy) if (copy[key] === undefined) delete copy[key];
  return copy;
};

/** Whether a value from outside is an object or an array, so that its fields can be read. */
export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;

/** Parses a JSON text. Undefined if it isn't valid. */
export function parsedJson(text: string | null | undefined): unknown {
  try {
    return JSON.parse(text ?? '');
  } catch {
    return undefined;
  }
}

/** A list of numbers keeps its nulls, as positions matter there: `[time, price]`. */
function withoutNulls(value: unknown, keepsGaps: boolean): unknown {
  if (Array.isArray(value)) {
    const isKept = keepsGaps || value.some((item) => typeof item === 'number');
    return (isKept ? value : value.filter((item) => item !== null)).map((item) => withoutNulls(item, keepsGaps));
  }
  if (!isRecord(value)) return value;
  const kept: Record<string, unknown> = {};
  for (const name in value) if (value[name] !== null) kept[name] = withoutNulls(value[name], keepsGaps);
  return kept;
}

/**
 * `JSON.parse` for data from outside, without nulls. Servers write null for unknown values, but a default such as `{
 * name = '' }` only replaces undefined. With `keepsGaps`, lists keep their nulls.
 */
export function parseServed<Value>(text: string, keepsGaps?: boolean): Value;
export function parseServed(text: string, keepsGaps = false): unknown {
  const value: unknown = JSON.parse(text);
  return text.includes('null') ? withoutNulls(value, keepsGaps) : value;
}

export const isJson = (text: string | null | undefined): boolean => parsedJson(text) !== undefined;

/** Random hex digits that can't be guessed. */
export const uniqueKey = (length = 6): string => bytesToHex(randomBytes(Math.ceil(length / 2))).slice(0, length);
