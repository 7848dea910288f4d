/** The content of a backup code: all wallets with their secrets, and the contacts. */
import { isPhrasePlainText } from '#/foundation/crypto/secrets';
import { isRecord, omitUndefinedFields, parsedJson } from '#/foundation/data';
import type { AddressTypes } from '#/foundation/enums';
import { keyKind } from '#/foundation/rules/wallets';
import type {
  AddressDerivationsObj,
  BtcAddressType,
  ContactEntry,
  ContactList,
  WalletDetail,
} from '#/foundation/types';
import type { WalletSpecs } from '../core/newWallet';

/** One wallet. Empty fields are left out to keep the code short. */
export interface ZemraCodeEntry {
  /** Name */
  n: string;
  /** Plain phrase or private key. */
  v: string;
  /** Theme */
  t?: number;
  /** Kind of private key. */
  s?: AddressTypes;
  /** Backed up */
  b?: true;
  /** Smart wallet */
  sa?: true;
  dr?: AddressDerivationsObj;
}

export interface ZemraCodePayload {
  /** The backend account of the device that created the code. */
  accId?: string | number;
  contacts?: ContactList;
  /** By wallet id; imported in the order of the keys. */
  list?: Readonly<Record<string, ZemraCodeEntry>>;
}

export interface OpenedWallet {
  wallet: WalletDetail;
  /** Undefined when it can't be decrypted: the wallet is left out then. */
  secret: string | undefined;
}

interface Backup extends Omit<ZemraCodePayload, 'list'> {
  wallets: readonly OpenedWallet[];
  /** Milliseconds */
  time: number;
}

export function writePayload({ accId, contacts, wallets, time }: Backup): string {
  const list: Record<string, ZemraCodeEntry> = {};
  for (const [position, { wallet, secret }] of wallets.entries()) {
    if (!secret) continue;
    // Wallets with the same phrase share one backend id, but keys must be unique.
    const isFree = wallet.id !== undefined && !Object.hasOwn(list, wallet.id);
    list[String(isFree ? wallet.id : time + position)] = entryOf(wallet, secret);
  }
  return JSON.stringify({ accId, contacts, list } satisfies ZemraCodePayload);
}

function entryOf(wallet: WalletDetail, secret: string): ZemraCodeEntry {
  const { name, theme, seedPhraseSecure, isSmartWallet, addressDerivations = {} } = wallet;
  const hasChoice = Object.values(addressDerivations).some((choice) => choice !== undefined);
  return {
    n: name,
    v: secret,
    t: theme || undefined,
    s: keyKind(wallet),
    b: seedPhraseSecure || undefined,
    sa: isSmartWallet || undefined,
    dr: hasChoice ? addressDerivations : undefined,
  };
}

type Fields = Readonly<Record<string, unknown>>;

const isFields = (value: unknown): value is Fields => isRecord(value) && !Array.isArray(value);
const fieldsOf = (value: unknown): Fields => (isFields(value) ? value : {});
const text = (value: unknown): string | undefined => (typeof value === 'string' ? value : undefined);
const whole = (value: unknown): number | undefined =>
  typeof value === 'number' && Number.isSafeInteger(value) && value >= 0 ? value : undefined;
const mark = (value: unknown): true | undefined => (value === true ? true : undefined);

/** Undefined unless the text is a JSON object. Fields of a wrong type are ignored. */
export function readPayload(json: string): ZemraCodePayload | undefined {
  const payload = parsedJson(json);
  if (!isFields(payload)) return undefined;
  const { accId, contacts, list } = payload;
  return {
    accId: text(accId) ?? whole(accId),
    contacts: isFields(contacts) ? readContacts(contacts) : undefined,
    list: isFields(list)
      ? Object.fromEntries(Object.entries(list).map(([key, entry]) => [key, readEntry(fieldsOf(entry))]))
      : undefined,
  };
}

const readContacts = (contacts: Fields): ContactList =>
  Object.fromEntries(
    Object.entries(contacts).flatMap(([key, entry]) => {
      const contact = readContact(key, fieldsOf(entry));
      return contact ? [[key, contact]] : [];
    }),
  );

function readContact(key: string, { id, n, a, c, i, o, e, p, t }: Fields): ContactEntry | undefined {
  const [name, address] = [text(n), text(a)];
  if (name === undefined || address === undefined) return undefined;
  const others = { c: whole(c), i: text(i), o: text(o), e: text(e), p: text(p), t: text(t) };
  return { id: whole(id) ?? Number(key), n: name, a: address, ...omitUndefinedFields(others) };
}

const readEntry = ({ n, v, t, s, b, sa, dr }: Fields): ZemraCodeEntry => ({
  n: text(n) ?? '',
  v: text(v) ?? '',
  t: whole(t),
  // Early versions had EVM keys only, and stored `true` for them.
  s: s === 'BTC' || s === 'SOL' ? s : s ? 'EVM' : undefined,
  b: mark(b),
  sa: mark(sa),
  dr: readDerivations(fieldsOf(dr)),
});

const btcTypes: readonly BtcAddressType[] = ['p2wpkh', 'p2tr', 'p2pkh', 'p2sh'];

/** Parses the chosen derivation paths from untrusted fields. */
export const readDerivations = ({ evm, btc, svm }: Fields): AddressDerivationsObj =>
  omitUndefinedFields({ evm: whole(evm), btc: btcTypes.find((type) => type === btc), svm: text(svm) });

/** The options to recreate the wallet. Undefined when the secret is neither a key nor a phrase. */
export function specsOf({ n, v, t, s, b, sa, dr = {} }: ZemraCodeEntry): WalletSpecs | undefined {
  const specs: WalletSpecs = { name: n, theme: t, secured: b, addressDerivations: dr };
  if (s) return { ...specs, privateKey: v, isPrivateKeyBTC: s === 'BTC', isPrivateKeySolana: s === 'SOL' };
  return isPhrasePlainText(v) ? { ...specs, seedPhrase: v, isSmartWallet: sa } : undefined;
}
