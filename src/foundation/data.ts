import { bytesToHex } from '@noble/hashes/utils';
import { randomBytes } from '#/platform/random';

/** Sorts the list itself by one of its members, and gives it back. */
export const sortArrayObjects = <Item, Key extends keyof Item>(list: Item[], member: Key): Item[] =>
  list.sort((a, b) => (a[member] < b[member] ? -1 : a[member] > b[member] ? 1 : 0));

export const omitUndefinedFields = <Fields extends object>(record: Fields): Partial<Fields> => {
  const copy: Partial<Fields> = { ...record };
  for (const key in copy) if (copy[key] === undefined) delete copy[key];
  return copy;
};

/** Whether something from outside has members to look at: a record, or a list. */
export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;

/** What a JSON text says; undefined when it is none. */
export function parsedJson(text: string | null | undefined): unknown {
  try {
    return JSON.parse(text ?? '');
  } catch {
    return undefined;
  }
}

/** A list of numbers keeps its nulls, as each place has a meaning: `[time, price]`. */
function withoutNulls(value: unknown): unknown {
  if (Array.isArray(value)) {
    const hasNumbers = value.some((item) => typeof item === 'number');
    return (hasNumbers ? value : value.filter((item) => item !== null)).map(withoutNulls);
  }
  if (!isRecord(value)) return value;
  const kept: Record<string, unknown> = {};
  for (const name in value) if (value[name] !== null) kept[name] = withoutNulls(value[name]);
  return kept;
}

/**
 * `JSON.parse` for data from outside: it leaves out the nulls within. Servers write null for what they don't know, but a
 * default such as `{ name = '' }` catches only what is missing.
 */
export function parseServed<Value>(text: string): Value;
export function parseServed(text: string): unknown {
  const value: unknown = JSON.parse(text);
  return text.includes('null') ? withoutNulls(value) : value;
}

export const isJson = (text: string | null | undefined): boolean => parsedJson(text) !== undefined;

/** Random hex digits that nobody can guess. */
export const uniqueKey = (length = 6): string => bytesToHex(randomBytes(Math.ceil(length / 2))).slice(0, length);
