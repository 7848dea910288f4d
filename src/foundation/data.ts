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

export const isJson = (text: string | null | undefined): boolean => parsedJson(text) !== undefined;

/** Random hex digits that nobody can guess. */
export const uniqueKey = (length = 6): string => bytesToHex(randomBytes(Math.ceil(length / 2))).slice(0, length);

export const delayCode = (ms = 0): Promise<void> => new Promise((resolve) => setTimeout(resolve, ms));
