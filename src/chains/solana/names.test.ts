/*
 * Checks which accounts belong to a .sol name, and whom a payment to that name reaches. Each case
 * puts accounts at the places computed for alice.sol, and a fake node serves them to
 * `resolveSNSDomain`. The outcome is the address to pay or an error, and the cases fix which
 * source wins: the NFT, a record or the registry's owner. Outdated data falls back to the owner,
 * while a current record that fails its checks stops the payment.
 */
import { bytesToHex, concatBytes, utf8ToBytes } from '@noble/hashes/utils';
import { expect, test } from 'vitest';
import { ed25519 } from '../curves';
import { addressBytes, addressOfBytes, toAddress } from './kit/addresses';
import type { Account } from './kit/node';
import { nameAccounts, resolveSNSDomain } from './names';

// The expected values come from the name service's own library.
test.each([
  [
    'alice.sol',
    {
      registry: 'FamAGuRGhwgP2TDmkzh7Xqn6R6JVEXuUh8BNghAjyTtV',
      record: 'J2KurFMSu7rwojpVso6mVahdaXGtPfEs3ebs4JE5685v',
      oldRecord: '8PjwKR12zuuphMTuov1j2TxXML1nBMfaDttEx3nfwnTq',
      wrapping: 'BKLndirHzi3tfPQeN5YhMCRLV5QYhDBcGDUhn253ZtMj',
    },
  ],
  [
    'Pay.Alice.SOL',
    {
      registry: '23wcFXBts23eEdCzpb5eJcWq6gL6Ub8GC8oJCbX91FNu',
      record: 'Hmttavbnybji8bgyMVgxZ7jdjqdk1zMR23aSRutbNmqh',
      oldRecord: 'DCsgp3LFEZnzB6Xwnx69VU4RYBMCcxC1kq1mErS9DTNe',
      wrapping: '9TjkA8it7VMrFUKJPqzMYVXWoXjwzCDgvk3BRBjzNVAd',
    },
  ],
  ['a.b.c.sol', undefined],
  ['.sol', undefined],
])('the accounts of the name %s', (name, accounts) => expect(nameAccounts(name)).toEqual(accounts));

/**
 * Fixed secret keys make the addresses the same in every run, and let the tests sign as any of
 * these people.
 */
const key = (number: number) => new Uint8Array(32).fill(number);
const person = (number: number) => addressOfBytes(ed25519.getPublicKey(key(number)));
const [owner, friend, stranger] = [person(1), person(2), person(3)];
const places = nameAccounts('alice.sol');
/**
 * The same address as the `wrapping` account of alice.sol.
 */
const program = toAddress('BKLndirHzi3tfPQeN5YhMCRLV5QYhDBcGDUhn253ZtMj');
const nft = toAddress('4u1zsoNFF6GkdozBib4JjC8kS4PNGNawUH863yEJAdbV');

const account = (...parts: Uint8Array[]): Account => ({ lamports: 1n, data: concatBytes(...parts) });
/**
 * Puts the owner's address at bytes 32 to 63 of the registry account.
 */
const ownedBy = (address: typeof owner) => account(key(0), addressBytes(address), key(0));
/**
 * After 96 bytes and a header of 8 come three addresses: who set the record, who confirmed it, and
 * the one it names, here always `friend`. It is valid only if the first is the present owner and
 * the second equals the third.
 */
const record = (setBy: typeof owner, confirmedBy: typeof owner, check = 1) =>
  account(
    new Uint8Array(96),
    Uint8Array.of(1, 0, check, 0, 32, 0, 0, 0),
    ...[setBy, confirmedBy, friend].map(addressBytes),
  );
/**
 * The signature covers the hex text of the two addresses, not their 64 raw bytes. Including the
 * record's own address ties the signature to this one name.
 */
const signedRecord = (signer: number) => {
  const message = concatBytes(addressBytes(friend), addressBytes(toAddress(places?.oldRecord ?? '')));
  const signature = ed25519.sign(utf8ToBytes(bytesToHex(message)), key(signer));
  return account(new Uint8Array(96), addressBytes(friend), signature);
};
const holding = (units: bigint): Account => ({ ...account(), token: { owner: friend, units } });

// A row gives the stored accounts and the address to pay, where undefined means that resolving
// must fail. With a first `wrapping` byte of 2 the NFT's holder counts, and a missing holder
// doesn't fall back to the registry's owner; with 3 the holding is ignored.
test.each<[string, Partial<Record<keyof NonNullable<typeof places> | 'held', Account>>, string | undefined]>([
  ['its owner', { registry: ownedBy(owner) }, owner],
  ['nobody when the name does not exist', {}, undefined],
  ['nobody when a program owns it', { registry: ownedBy(program) }, undefined],
  ['the address in its record', { registry: ownedBy(owner), record: record(owner, friend) }, friend],
  ['the owner when a former one set the record', { registry: ownedBy(owner), record: record(stranger, friend) }, owner],
  [
    'nobody when the address in the record never agreed',
    { registry: ownedBy(owner), record: record(owner, stranger) },
    undefined,
  ],
  [
    'nobody when the record was not verified',
    { registry: ownedBy(owner), record: record(owner, friend, 0) },
    undefined,
  ],
  [
    'the address in an old record that the owner signed',
    { registry: ownedBy(owner), oldRecord: signedRecord(1) },
    friend,
  ],
  [
    'the owner when somebody else signed the old record',
    { registry: ownedBy(owner), oldRecord: signedRecord(3) },
    owner,
  ],
  [
    'the holder of its NFT',
    { registry: ownedBy(program), wrapping: account(Uint8Array.of(2)), held: holding(1n) },
    friend,
  ],
  [
    'nobody when its NFT has no holder',
    { registry: ownedBy(owner), wrapping: account(Uint8Array.of(2)), held: holding(0n) },
    undefined,
  ],
  [
    'the owner once the NFT was returned',
    { registry: ownedBy(owner), wrapping: account(Uint8Array.of(3)), held: holding(1n) },
    owner,
  ],
])('a name pays %s', async (_, { held, ...stored }, target) => {
  // Turns the names of the places into their real addresses, so a lookup at a wrongly computed
  // address finds nothing.
  const chain = new Map(
    Object.entries(stored).map(([place, found]) => [places?.[place as keyof typeof places], found]),
  );
  const node = {
    // `stranger` doubles as the address of the token account that holds the NFT. Like the real
    // client, this answers in the order of the addresses, with undefined for accounts that don't
    // exist.
    accounts: async (addresses: readonly (typeof owner)[]) =>
      addresses.map((address) => (address === stranger ? held : chain.get(address))),
    largestHolding: async (mint: typeof owner) => (mint === nft ? stranger : undefined),
  };
  // Turning a rejection into its message lets one comparison cover both outcomes.
  const answer = await resolveSNSDomain(node, 'alice.sol').catch(({ message }: Error) => message);
  expect(answer).toBe(target ?? 'Invalid SNS domain: alice.sol');
});
