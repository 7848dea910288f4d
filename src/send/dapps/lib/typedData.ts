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
  const whole = /^u?int\d*$/.test(type) ? wholeOf(value) : undefined;
  return {
    name: visible(name),
    value: visible(whole === undefined ? plain(value) : `${whole}`),
    depth,
    isAddress: type === 'address',
    isHighest: whole !== undefined && isHighest(whole, type),
  };
}

/** Small numbers reach their limit in earnest. */
function isHighest(whole: bigint, type: string): boolean {
  const bits = Number(/^uint(\d*)$/.exec(type)?.[1] || 256);
  return type.startsWith('uint') && bits >= 48 && whole === 2n ** BigInt(bits) - 1n;
}

/**
 * The signatures that move tokens, as good as a transaction. Contracts take them only with these types, whose fields mean
 * this.
 */
const tokenCalls: ReadonlyMap<string, TokenCall['kind']> = new Map([
  ['Permit', 'approve'],
  ['PermitSingle', 'approve'],
  ['PermitTransferFrom', 'approve'],
  ['PermitWitnessTransferFrom', 'approve'],
  ['TransferWithAuthorization', 'transfer'],
  ['ReceiveWithAuthorization', 'transfer'],
]);

export function signedTokenCall(typed: TypedMessage): (TokenCall & { token: string }) | undefined {
  const { spender, to, details, permitted, value, allowed } = signedPart(typed);
  const { token, amount } = {
    token: typed.domain.verifyingContract,
    amount: value,
    ...recordOf(details),
    ...recordOf(permitted),
  };
  const kind = tokenCalls.get(typed.primaryType);
  const party = kind === 'transfer' ? to : spender;
  const units = allowed === true ? 2n ** 256n - 1n : wholeOf(amount);
  if (!kind || typeof party !== 'string' || typeof token !== 'string' || units === undefined) return undefined;
  return { kind, party, units, token };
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

/** A whole number as it is signed. There are many ways to write one, and a dApp could choose one that nobody can read. */
function wholeOf(value: unknown): bigint | undefined {
  try {
    return BigInt(typeof value === 'number' ? value : String(value));
  } catch {
    return undefined;
  }
}
