/*
 * Supplies ready-made history records, so that a test states only the fields it is about. A plain
 * `payment()` goes from the wallet's EVM address to the contact and is confirmed; given fields are
 * spread last and replace these defaults.
 */
import { getAddressesOnly } from '#/foundation/rules/wallets';
import type { ContactEntry, FamilyAddresses, HistoryItem } from '#/foundation/types';
import { accounts } from '../../../test/phrase';

/** For tests: a wallet, a contact, and payments between them. */
export const wallet: FamilyAddresses = getAddressesOnly(accounts);
export const friend: ContactEntry = { id: 7, n: 'Amina', a: '0x6Fac4D18c912343BF86fa7049364Dd4E424Ab9C0', i: 'female' };
/**
 * Differs from the contact's address, so a payment to it fails the filter by contact.
 */
export const stranger = '0x19E7E376E7C213B7E7e7e46cc70A5dD086DAff2A';

/** By default 0.5 ETH to the contact. */
export const payment = (fields: Partial<HistoryItem> = {}): HistoryItem => ({
  id: 1,
  txHash: '0x7d4e1b0000000000000000000000000000000000000000000000000000c92fa036',
  fromAddr: wallet.evm ?? '',
  toAddr: friend.a,
  amount: '0.5',
  symbol: 'ETH',
  tokenAddress: '0xeth',
  blockChain: 60,
  status: 'CONFIRMED',
  type: 'TRANSFER',
  createdAt: new Date(2026, 11, 22, 19, 42).toISOString(),
  blockNum: 1,
  ...fields,
});
