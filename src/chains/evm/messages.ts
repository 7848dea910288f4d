import { getTypesForEIP712Domain, isAddress, isHex, type TypedDataDomain, type TypedDataParameter } from 'viem';
import { isRecord, parsedJson } from '#/foundation/data';

type Types = Record<string, readonly TypedDataParameter[]>;

/** EIP-712 typed data. */
export interface TypedMessage {
  domain: TypedDataDomain;
  /** Without "EIP712Domain", which follows from the fields of `domain`. */
  cleanTypes: Types;
  cleanMessage: Record<string, unknown>;
  primaryType: string;
}

/**
 * Reads a message that a dApp wants signed. With a `domain` it is typed data, as an object or as JSON text; everything
 * else is a personal message. Undefined for typed data that can't be read: no part of it may be left out silently.
 */
export function parseMsg(message: unknown): string | TypedMessage | undefined {
  const data = typeof message === 'string' ? parsedJson(message) : message;
  if (isRecord(data) && data.domain != null) return typedMessage(data);
  return typeof message === 'string' ? message : JSON.stringify(message);
}

function typedMessage({ domain, types, message, primaryType }: Record<string, unknown>): TypedMessage | undefined {
  const cleanDomain = readDomain(domain);
  const cleanTypes = readTypes(types);
  if (!cleanDomain || !cleanTypes || !isRecord(message) || !isDomainOf(types, cleanDomain)) return undefined;
  const isNamed = typeof primaryType === 'string' && primaryType in cleanTypes;
  const root = isNamed ? primaryType : rootType(cleanTypes);
  return root === undefined ? undefined : { domain: cleanDomain, cleanTypes, cleanMessage: message, primaryType: root };
}

function readDomain(domain: unknown): TypedDataDomain | undefined {
  if (!isRecord(domain)) return undefined;
  const { name, version, chainId, verifyingContract, salt, ...others } = domain;
  if (!isTextOrNone(name) || !isTextOrNone(version) || Object.values(others).some((value) => value != null)) {
    return undefined;
  }
  const result: TypedDataDomain = { name: name ?? undefined, version: version ?? undefined };
  if (chainId != null) {
    // Many dApps send it as text.
    const id = Number(chainId);
    if (!Number.isSafeInteger(id)) return undefined;
    result.chainId = id;
  }
  if (verifyingContract != null) {
    if (typeof verifyingContract !== 'string' || !isAddress(verifyingContract, { strict: false })) return undefined;
    result.verifyingContract = verifyingContract;
  }
  if (salt != null) {
    if (!isHex(salt)) return undefined;
    result.salt = salt;
  }
  return result;
}

/**
 * Whether the listed domain fields are those that we sign, in the same order. Otherwise the contract would not accept
 * the signature.
 */
function isDomainOf(types: unknown, domain: TypedDataDomain): boolean {
  const listed = isRecord(types) ? types.EIP712Domain : undefined;
  if (listed == null) return true;
  const signed = getTypesForEIP712Domain({ domain });
  return (
    Array.isArray(listed) &&
    listed.length === signed.length &&
    signed.every(({ name, type }, at) => isField(listed[at]) && listed[at].name === name && listed[at].type === type)
  );
}

function readTypes(types: unknown = {}): Types | undefined {
  if (!isRecord(types)) return undefined;
  const entries: [string, readonly TypedDataParameter[]][] = [];
  for (const [name, fields] of Object.entries(types)) {
    if (name === 'EIP712Domain') continue;
    if (!Array.isArray(fields) || !fields.every(isField)) return undefined;
    entries.push([name, fields]);
  }
  return Object.fromEntries(entries);
}

/** The root type: the only one that no other type uses. */
function rootType(types: Types): string | undefined {
  const used = new Set(Object.values(types).flatMap((fields) => fields.map(({ type }) => type.replace(/\[.*$/, ''))));
  const roots = Object.keys(types).filter((name) => !used.has(name));
  return roots.length === 1 ? roots[0] : undefined;
}

const isTextOrNone = (value: unknown): value is string | null | undefined => value == null || typeof value === 'string';
const isField = (value: unknown): value is TypedDataParameter =>
  isRecord(value) && typeof value.name === 'string' && typeof value.type === 'string';
