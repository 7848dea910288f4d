/*
 * Derives accounts from phrases, single keys and stored wallets, and compares them with known
 * addresses. Stored secrets are encrypted with the passcode that is put into the state store
 * beforehand. The last test replaces the balance lookups, so that it decides when each family
 * answers.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { encryptionData } from '#/foundation/crypto/cipher';
import { blankWallet } from '#/foundation/rules/wallets';
import { setPassCodeDetail } from '#/foundation/store/sections/passcode';
import { stateStore } from '#/foundation/store/stateStore';
import type { WalletDetail } from '#/foundation/types';
import { accounts, phrase } from '../../../test/phrase';
import { keyAccounts, phraseAccounts, walletAccounts } from './accounts';
import { getPaths, type FamilyChoices } from './choices';
import { pathFamilies } from './families';

const { masterPubKey, ...addresses } = accounts;

// `walletAccounts` is called below without a passcode and has to find this one in the store.
beforeAll(() => void stateStore.dispatch(setPassCodeDetail({ password: '123456' })));

test('the accounts of a phrase, by default and at chosen derivations', async () => {
  expect(await phraseAccounts({ phrase, testnet: false })).toEqual({ addresses, masterPubKey });
  // Each family has its own form of choice: a number, an address type or a path.
  const addressDerivations = { evm: 4, btc: 'p2tr', svm: "m/44'/501'" } as const;
  // The test network shows in the Bitcoin address, which starts with `tb1`; `masterPubKey` is the
  // same as by default.
  expect(await phraseAccounts({ phrase, addressDerivations, testnet: true })).toEqual({
    addresses: {
      addressEVM: '0x51cA8ff9f1C0a99f88E86B8112eA3237F55374cA',
      addressBTC: 'tb1p8wpt9v4frpf3tkn0srd97pksgsxc5hs52lafxwru9kgeephvs7rqlqt9zj',
      addressSolana: 'D2PPQSYFe83nDzk96FqGumVU8JA7J8vj2Rhjc2oXzEi5',
    },
    masterPubKey,
  });
});

test('a stored wallet shows its accounts only if its secret can be decrypted', async () => {
  const wallet: WalletDetail = { ...blankWallet, phrase: encryptionData(phrase, '123456') ?? '' };
  expect(await walletAccounts(wallet, { testnet: false })).toEqual({ addresses, masterPubKey });
  // A wrong passcode has to reject, not yield the accounts of some garbled secret.
  await expect(walletAccounts(wallet, { testnet: false, passcode: '654321' })).rejects.toThrow('No valid');

  // The private key 1, padded to 32 bytes.
  const key = `0x${'0'.repeat(63)}1`;
  const single = {
    ...wallet,
    phrase: '',
    isPrivateKey: 'EVM',
    privateKey: encryptionData(key, '123456') ?? '',
  } as const;
  // Takes the bare key, while `walletAccounts` has to decrypt it first; both must agree. A single
  // key fills its own chain's address and leaves the others empty.
  const accounts = keyAccounts({ privateKey: key, chainType: 'evm', testnet: false });
  expect(accounts.addresses).toEqual({
    addressEVM: '0x7E5F4552091A69125d5DfCb7b8C2659029395Bdf',
    addressBTC: '',
    addressSolana: '',
  });
  expect(await walletAccounts(single, { testnet: false })).toEqual(accounts);
  await expect(walletAccounts(single, { testnet: false, passcode: '654321' })).rejects.toThrow('No valid');
});

test('each family lists its addresses at once, and their balances later', async () => {
  // Shorter than the lists of addresses on purpose: the choices without a balance end up as '0'.
  const balances = { evm: ['1', '2'], btc: ['3'], svm: [] };
  let answerBitcoin = () => {};
  // Keeps Bitcoin's balances pending until `answerBitcoin` is called.
  const waiting = new Promise<void>((resolve) => (answerBitcoin = resolve));
  vi.spyOn(pathFamilies.evm, 'balances').mockResolvedValue(balances.evm);
  vi.spyOn(pathFamilies.btc, 'balances').mockReturnValue(waiting.then(() => balances.btc));
  vi.spyOn(pathFamilies.svm, 'balances').mockResolvedValue(balances.svm);

  const told: FamilyChoices[] = [];
  const done = getPaths(phrase, (choices) => told.push(choices));
  // EVM balances arrive while Bitcoin's are held back, so one slow family doesn't delay another.
  // Its addresses are listed by then, with an empty balance that differs from a known '0'.
  await vi.waitFor(() => expect(told.at(-1)?.evm[1]?.balance).toBe('2'));
  expect(told.at(-1)?.btc.map(({ path, balance }) => [path, balance])).toEqual([
    ['p2wpkh', ''],
    ['p2pkh', ''],
  ]);
  answerBitcoin();
  const { evm, btc, svm } = await done;
  expect([evm, btc, svm].map((choices) => choices.map(({ balance }) => balance))).toEqual([
    ['1', '2', '0', '0', '0'],
    ['3', '0'],
    ['0', '0', '0', '0', '0'],
  ]);
  expect([evm, btc, svm].map((choices) => choices.findIndex((choice) => choice.default))).toEqual([0, 0, 0]);
  // An invalid phrase resolves to empty lists and doesn't reject.
  expect(await getPaths('no phrase')).toEqual({ evm: [], btc: [], svm: [] });
});
