/*
 * Tests the stored environment flags and the hidden switch, with the hook rendered on the real
 * state store and only the restart mocked. `tap` and `type` act as the user, and `stored` shows
 * what the next start would find. The order matters: a successful switch leaves
 * `isEnvironmentSwitched` true for the rest of the module's life, so the test that expects false
 * comes before those that switch.
 */
import { act, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { beforeEach, expect, test, vi } from 'vitest';
import { restartProcess } from '#/platform/restart';
import { readText, writeTexts } from '#/platform/store';
import { settings } from '../settings/settings';
import { asTexts, loadData, saveTexts } from '../storage/cache';
import { stateStore } from '../store/stateStore';
import { onToast, type Toast } from '../toast';
import { setIsStaging } from './useStaging';
import {
  envUpdateDone,
  envUpdateRequired,
  isEnvironmentSwitched,
  stagingCheck,
  useStagingUpdate,
} from './useStagingUpdate';

vi.mock('#/platform/store', { spy: true });
vi.mock('../settings/settings', { spy: true });
vi.mock('#/platform/restart', () => ({ restartProcess: vi.fn<typeof restartProcess>(async () => {}) }));

const wrapper = ({ children }: { children: ReactNode }) => <Provider store={stateStore}>{children}</Provider>;
const renderSwitch = () => renderHook(useStagingUpdate, { wrapper }).result;
type Switch = ReturnType<typeof renderSwitch>;

const tap = (shown: Switch, times: number) =>
  act(() => {
    // The reducer counts each tap, even though nothing renders between them.
    for (let count = 0; count < times; count++) shown.current.toggleUpdate();
  });
const type = (shown: Switch, code: string) => act(() => Array.from(code).forEach(shown.current.securityModal.onDigit));

const stored = async () => [
  await loadData('isStagingKey'),
  await loadData('isDeveloper'),
  await loadData('appServerSetting'),
];

beforeEach(() => {
  vi.spyOn(console, 'debug').mockReturnValue();
  vi.mocked(restartProcess).mockClear();
});

test("a first start runs in production, and a flag that can't be read stays as it is", async () => {
  expect(await stagingCheck()).toBe(false);
  expect(await stored()).toEqual([false, false, undefined]);
  await saveTexts(asTexts({ isStagingKey: true }));
  // One rejection for each of the two flags that `stagingCheck` loads. It then falls back to the
  // state store, which still has production from the first check.
  vi.mocked(readText).mockRejectedValueOnce(new Error('disk')).mockRejectedValueOnce(new Error('disk'));
  expect(await stagingCheck()).toBe(false);
  expect(await loadData('isStagingKey')).toBe(true);
  // `wasStagingKey` was never stored, so it counts as off and differs from `isStagingKey`.
  expect(await envUpdateRequired()).toBe(true);
  await envUpdateDone(true);
  expect(await envUpdateRequired()).toBe(false);
});

test('without an access code in the settings, nobody can switch to staging', () => {
  vi.mocked(settings).mockReturnValue({ ...settings(), DEVELOPER_ACCESS_CODE: '' });
  setIsStaging(false);
  const shown = renderSwitch();
  tap(shown, 6);
  type(shown, '111111');
  expect(isEnvironmentSwitched()).toBe(false);
  vi.mocked(settings).mockRestore();
});

test('the sixth tap asks for the code, and only the right one switches', async () => {
  setIsStaging(false);
  // The server's settings are there to show that the switch removes them.
  await saveTexts(asTexts({ isStagingKey: false, appServerSetting: { androidVersion: '1' } }));
  const shown = renderSwitch();
  const isAsking = () => shown.current.securityModal.visible;
  tap(shown, 5);
  expect(isAsking()).toBe(false);
  tap(shown, 1);
  expect(isAsking()).toBe(true);
  type(shown, '111111');
  expect(isAsking()).toBe(false);
  // The wrong code has also reset the taps, so it takes all six again.
  tap(shown, 6);
  type(shown, '12');
  // Cancelling must forget the two digits. Otherwise the first four of the next code would
  // complete a wrong one.
  act(() => shown.current.securityModal.onCancel());
  tap(shown, 6);
  expect((await stored())[0]).toBe(false);
  type(shown, settings().DEVELOPER_ACCESS_CODE);
  await vi.waitFor(() => expect(restartProcess).toHaveBeenCalledTimes(1), { timeout: 20_000 });
  expect(await stored()).toEqual([true, true, undefined]);
});

test('leaving staging needs no code, and a failed save can be retried', async () => {
  setIsStaging(true);
  // The wallets' move to staging wasn't finished: some have its addresses already.
  await saveTexts(asTexts({ isStagingKey: true, wasStagingKey: false }));
  vi.mocked(writeTexts).mockRejectedValueOnce(new Error('full'));
  const onToastTold = vi.fn<(toast: Toast) => void>();
  onToast(onToastTold);
  const shown = renderSwitch();
  // In staging the sixth tap saves at once, and this save is the one that fails.
  tap(shown, 6);
  await vi.waitFor(() => expect(onToastTold).toHaveBeenCalledTimes(1));
  expect(shown.current.securityModal.visible).toBe(false);
  // Each further tap retries.
  await vi.waitFor(
    () => {
      // The count stays above six after a failure, so each tap runs the effect again. Once a save
      // succeeds, further taps do nothing, which keeps it to one restart.
      tap(shown, 1);
      expect(restartProcess).toHaveBeenCalledTimes(1);
    },
    { timeout: 20_000 },
  );
  expect(await loadData('isStagingKey')).toBe(false);
  // The switch has set `wasStagingKey` to true. Had it stayed false, both flags would match, and
  // the wallets would keep their staging addresses.
  expect(await envUpdateRequired()).toBe(true);
});
