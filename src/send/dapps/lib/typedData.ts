/** EIP-712 typed data for people: all that is signed, and nothing that isn't. */
import type { TypedMessage } from '#/chains/evm/messages';
import { visible } from './messageText';
import type { TokenCall } from './tokenCall';

export interface Field {
  name: string;
  /** Empty where the fields below it make it up. */
  value: string;
  /** How many fields it stands under. */
  depth: number;
  isAddress: boolean;
  /** The largest number that its type can hold. */
  isHighest: boolean;
}

export function domainFields({ domain }: Pick<TypedMessage, 'domain'>): Field[] {
  const { verifyingContract, ...others } = domain;
  const fields = Object.entries({ ...others, verifyingContract }).filter(([, value]) => value !== undefined);
  return fields.map(([name, value]) => field(name, value, name === 'verifyingContract' ? 'address' : 'string', 0));
}

/** The message's fields as its types name them: what stands beside them in the message is not signed. */
export const messageFields = ({ cleanTypes, cleanMessage, primaryType }: TypedMessage): Field[] =>
  fieldsOf(cleanTypes, primaryType, cleanMessage, 0);

function fieldsOf(types: TypedMessage['cleanTypes'], type: string, value: unknown, depth: number): Field[] {
  const record = recordOf(value);
  return (types[type] ?? []).flatMap((part) => valueFields(types, part.name, part.type, record[part.name], depth));
}

function valueFields(
  types: TypedMessage['cleanTypes'],
  name: string,
  type: string,
  value: unknown,
  depth: number,
): Field[] {
  const item = /^(.*)\[\d*\]$/.exec(type)?.[1];
  if (item !== undefined && Array.isArray(value)) {
    const items = value.flatMap((one, at) => valueFields(types, `${at + 1}`, item, one, depth + 1));
    return [field(name, items.length > 0 ? '' : '[]', 'string', depth), ...items];
  }
  if (types[type] && value != null)
    return [field(name, '', 'string', depth), ...fieldsOf(types, type, value, depth + 1)];
  return [field(name, value, type, depth)];
}

function field(name: string, value: unknown, type: string, depth: number): Field {
  const text = plain(value);
  return {
    name: visible(name),
    value: visible(text),
    depth,
    isAddress: type === 'address',
    isHighest: isHighest(text, type),
  };
}

/** Small numbers reach their limit in earnest. */
function isHighest(text: string, type: string): boolean {
  const bits = Number(/^uint(\d*)$/.exec(type)?.[1] || 256);
  return type.startsWith('uint') && bits >= 48 && unitsOf(text) === 2n ** BigInt(bits) - 1n;
}

/**
 * A signature that lets somebody take tokens out of the wallet, as good as an approval on the chain. Contracts take it only
 * with these types, whose fields mean this.
 */
export function permitOf(typed: TypedMessage): (TokenCall & { token: string }) | undefined {
  const { spender, details, permitted, value, allowed } = signedPart(typed);
  const { token, amount } = {
    token: typed.domain.verifyingContract,
    amount: value,
    ...recordOf(details),
    ...recordOf(permitted),
  };
  const isPermit = /^Permit(Single|TransferFrom|WitnessTransferFrom)?$/.test(typed.primaryType);
  const units = allowed === true ? 2n ** 256n - 1n : unitsOf(plain(amount));
  if (!isPermit || typeof spender !== 'string' || typeof token !== 'string' || units === undefined) return undefined;
  return { kind: 'approve', party: spender, units, token };
}

/** The token that typed data speaks of. */
export function namedToken(typed: TypedMessage): string | undefined {
  const { details, permitted } = signedPart(typed);
  const { token } = recordOf(details ?? permitted);
  return typeof token === 'string' ? token : undefined;
}

/** The message without what its types don't name: a dApp could put anything there to mislead. */
const signedPart = ({ cleanTypes, cleanMessage, primaryType }: TypedMessage): Record<string, unknown> =>
  signedRecord(cleanTypes, primaryType, cleanMessage);

function signedRecord(types: TypedMessage['cleanTypes'], type: string, value: unknown): Record<string, unknown> {
  const record = recordOf(value);
  const fields = (types[type] ?? []).map((part) => {
    const content = record[part.name];
    return [part.name, types[part.type] && content != null ? signedRecord(types, part.type, content) : content];
  });
  return Object.fromEntries(fields);
}

/** The client makes `bigint` of large numbers. */
const plain = (value: unknown): string =>
  typeof value === 'string' || typeof value === 'bigint' ? `${value}` : (JSON.stringify(value) ?? '');

const recordOf = (value: unknown): Record<string, unknown> =>
  typeof value === 'object' && value !== null ? { ...value } : {};

const unitsOf = (text: string): bigint | undefined => (/^(0x[\da-f]+|\d+)$/i.test(text) ? BigInt(text) : undefined);
