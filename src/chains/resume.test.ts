import { expect, test, vi } from 'vitest';
import { saveData } from '#/foundation/storage/cache';
import type { KeptTx } from '#/foundation/types';
import { changeKept } from './kept';
import { loadChains } from './load';
import { pollMiniApps, resumeKept } from './resume';

const pollAll = vi.hoisted(() => vi.fn<() => void>());
vi.mock('./load', () => ({ loadChains: vi.fn<() => Promise<object>>(async () => ({ pollAll })) }));

const tx: KeptTx = {
  id: '0x1',
  chainId: 1,
  address: '0xa',
  signedForm: '0x',
  uses: ['0'],
  since: 0,
  purpose: { app: 'staking' },
  isStaging: false,
  signedAt: Date.now(),
  state: 'open',
};

test('a navigation polls while a payment of a mini-app is pending, and does not load chain code at the start', async () => {
  await saveData('keptTxs', [tx]);
  await pollMiniApps();
  expect(loadChains).not.toHaveBeenCalled();

  await resumeKept();
  await pollMiniApps();
  expect(pollAll).toHaveBeenCalledTimes(2);

  // A confirmed one is polled for minutes until it is final, so navigations must not speed that up.
  await changeKept(tx.id, (before) => ({ ...before, state: 'confirmed' }));
  await pollMiniApps();
  expect(pollAll).toHaveBeenCalledTimes(2);
});
