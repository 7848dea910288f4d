import { expect, test, vi } from 'vitest';
import { saveData } from '#/foundation/storage/cache';
import type { KeptTx } from '#/foundation/types';
import { changeKept } from './kept';
import { loadChains } from './load';
import { pollPending, resumeKept } from './resume';

const pollAll = vi.hoisted(() => vi.fn<() => void>());
vi.mock('./load', () => ({ loadChains: vi.fn<() => Promise<object>>(async () => ({ pollAll })) }));

const tx: KeptTx = {
  id: '0x1',
  chainId: 1,
  address: '0xa',
  signedForm: '0x',
  uses: ['0'],
  since: 0,
  purpose: {},
  isStaging: false,
  signedAt: Date.now(),
  state: 'open',
};

test('a navigation polls while a transaction is pending, and does not load chain code at the start', async () => {
  await saveData('keptTxs', [tx]);
  await pollPending();
  expect(loadChains).not.toHaveBeenCalled();

  await resumeKept();
  await pollPending();
  expect(pollAll).toHaveBeenCalledTimes(2);

  // A confirmed one is polled for minutes until it is final, so navigations must not speed that up.
  await changeKept(tx.id, (before) => ({ ...before, state: 'confirmed' }));
  await pollPending();
  expect(pollAll).toHaveBeenCalledTimes(2);
});
