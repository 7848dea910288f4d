/** Lists the fields of EIP-712 typed data for the user: everything that is signed, and nothing else. */
import type { TypedMessage } from '#/chains/evm/messages';
import type { TokenCall } from '#/foundation/rules/tokenCall';
import { visible } from './messageText';

export interface Field {
  name: string;
  /** Empty when the field consists of those below it. */
  value: string;
  /** How deep the field is nested, from 0. */
  depth: number;
  isAddress: boolean;
  /** It is the largest number that its type can hold. */
  isHighest: boolean;
}

export function domainFields({ domain }: Pick<TypedMessage, 'domain'>): Field[] {
  const { verifyingContract, ...others } = domain;
  const fields = Object.entries({ ...others, verifyingContract }).filter(([, value]) => value !== undefined);
  return fields.map(([name, value]) => field(name, value, name === 'verifyingContract' ? 'address' : 'string', 0));
}

/** The fields that the message's types list. Other fields in the message are not signed. */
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
  const item = itemOf(type);
  if (item !== undefined && Array.isArray(value)) {
    const items = value.flatMap((one, at) => valueFields(types, `${at + 1}`, item, one, depth + 1));
    return [field(name, items.length > 0 ? '' : '[]', 'string', depth), ...items];
  }
  if (types[type] && value != null)
    return [field(name, '', 'string', depth), ...fieldsOf(types, type, value, depth + 1)];
  return [field(name, value, type, depth)];
}

/** The item type of an array type. */
const itemOf = (type: string): string | undefined => /^(.*)\[\d*\]$/.exec(type)?.[1];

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

/** Whether an amount means "unlimited". Small types don't count, as their highest number can be a real value. */
function isHighest(whole: bigint, type: string): boolean {
  const bits = Number(/^uint(\d*)$/.exec(type)?.[1] || 256);
  return type.startsWith('uint') && bits >= 48 && whole === 2n ** BigInt(bits) - 1n;
}

/**
 * Signatures that move tokens, just like a transaction. Contracts accept them only with these types, so their fields
 * always have the same meaning.
 */
const tokenCalls: ReadonlyMap<string, TokenCall['kind']> = new Map([
  ['Permit', 'approve'],
  ['PermitSingle', 'approve'],
  ['PermitBatch', 'approve'],
  ['PermitTransferFrom', 'approve'],
  ['PermitWitnessTransferFrom', 'approve'],
  ['PermitBatchTransferFrom', 'approve'],
  ['PermitBatchWitnessTransferFrom', 'approve'],
  ['TransferWithAuthorization', 'transfer'],
  ['ReceiveWithAuthorization', 'transfer'],
]);

/** The token transfers and allowances that a signature grants. Some permits cover several tokens. */
export function signedTokenCalls(typed: TypedMessage): (TokenCall & { token: string })[] {
  const { spender, to, value, allowed } = signedPart(typed);
  const kind = tokenCalls.get(typed.primaryType);
  const party = kind === 'transfer' ? to : spender;
  if (!kind || typeof party !== 'string') return [];
  const parts = tokenParts(typed);
  return (parts.length > 0 ? parts : [{}]).flatMap((part) => {
    const { token, amount } = { token: typed.domain.verifyingContract, amount: value, ...part };
    const units = allowed === true ? 2n ** 256n - 1n : wholeOf(amount);
    return typeof token === 'string' && units !== undefined ? { kind, party, units, token } : [];
  });
}

/** The addresses of the tokens in typed data. */
export const namedTokens = (typed: TypedMessage): string[] =>
  tokenParts(typed).flatMap(({ token }) => (typeof token === 'string' ? token : []));

/** The part of a message about its token, or one for each of several. */
function tokenParts(typed: TypedMessage): Record<string, unknown>[] {
  const { details, permitted } = signedPart(typed);
  return [details ?? permitted ?? []].flat().map(recordOf);
}

/** The message without fields that its types don't list: a dApp could put misleading values there. */
const signedPart = ({ cleanTypes, cleanMessage, primaryType }: TypedMessage): Record<string, unknown> =>
  recordOf(signedValue(cleanTypes, primaryType, cleanMessage));

function signedValue(types: TypedMessage['cleanTypes'], type: string, value: unknown): unknown {
  const item = itemOf(type);
  if (item !== undefined && Array.isArray(value)) return value.map((one) => signedValue(types, item, one));
  const fields = types[type];
  if (!fields || value == null) return value;
  const record = recordOf(value);
  return Object.fromEntries(fields.map((part) => [part.name, signedValue(types, part.type, record[part.name])]));
}

/** The client turns large numbers into `bigint`. */
const plain = (value: unknown): string =>
  typeof value === 'string' || typeof value === 'bigint' ? `${value}` : (JSON.stringify(value) ?? '');

const recordOf = (value: unknown): Record<string, unknown> =>
  typeof value === 'object' && value !== null ? { ...value } : {};

/** An integer as it is signed. There are many spellings for one, and a dApp could choose an unreadable one. */
function wholeOf(value: unknown): bigint | undefined {
  try {
    return BigInt(typeof value === 'number' ? value : String(value));
  } catch {
    return undefined;
  }
}
