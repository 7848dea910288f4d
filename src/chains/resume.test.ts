/*
 * Checks when a navigation may start polling, with the chain code replaced by a stub that records
 * calls to `pollAll`. The steps build on each other: records not yet read, then a pending payment,
 * then a confirmed one. The call count is never reset in between.
 */
import { expect, test, vi } from 'vitest';
import { saveData } from '#/foundation/storage/cache';
import type { KeptTx, PaidOrder } from '#/foundation/types';
import { changeKept, keptTxs } from './kept';
import { loadChains } from './load';
import { pollMiniApps, resumeKept } from './resume';

const pollAll = vi.hoisted(() => vi.fn<(isMeant?: (tx: KeptTx) => boolean) => void>());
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
  const order: PaidOrder = { kind: 'store', key: '1', data: '' };
  await saveData('keptTxs', [tx, { ...tx, id: 'b', chainId: 0, purpose: { order } }]);
  await pollMiniApps();
  expect(loadChains).not.toHaveBeenCalled();

  await resumeKept();
  await pollMiniApps();
  // One call comes from `resumeKept`, the other from the navigation after it.
  expect(pollAll).toHaveBeenCalledTimes(2);
  // Bitcoin's explorers limit the rate.
  const isMeant = pollAll.mock.lastCall?.[0];
  expect(keptTxs().flatMap((one) => (isMeant?.(one) ? [one.id] : []))).toEqual([tx.id]);

  // A confirmed one is polled for minutes until it is final, so navigations must not speed that up.
  await changeKept(tx.id, (before) => ({ ...before, state: 'confirmed' }));
  // The count stays at 2, so this navigation asked for no poll.
  await pollMiniApps();
  expect(pollAll).toHaveBeenCalledTimes(2);
});
