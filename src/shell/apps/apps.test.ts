/*
 * Tests two rules of the mini-apps: favourites that could not be read are not written over, and
 * apps that need an EVM address stay closed without one. The modules under test are imported
 * inside each test, after the reset, because an import at the top would keep its state from one
 * test to the next.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { StackNavigation } from '#/ui/navigation/screens';
import { stillStack } from '../../../test/stack';

// The real functions still run, but one read can be made to fail and the writes can be counted.
vi.mock('#/platform/store', { spy: true });

/** Each test starts with fresh modules, like a restarted app. */
beforeEach(() => vi.resetModules());

test('unreadable favourites are not overwritten', async () => {
  const { readText, writeTexts } = await import('#/platform/store');
  vi.mocked(readText).mockRejectedValueOnce(new Error('disk'));
  vi.spyOn(console, 'debug').mockReturnValue();
  const { getCachedFav, appsFavChange } = await import('./favourites');
  const { stateStore } = await import('#/foundation/store/stateStore');
  await getCachedFav();
  appsFavChange('zakat');
  expect(Object.keys(stateStore.getState().applist.appsFav)).toEqual([
    'zakat',
    'HalalScreener',
    'zemraeSIM',
    'FlightTimes',
  ]);

  // This read works, so the next change may be stored. One write in total means that the first
  // change stored nothing.
  await getCachedFav();
  appsFavChange('zakat');
  await vi.waitFor(() => expect(writeTexts).toHaveBeenCalledOnce());
});

test('a wallet without an EVM address cannot open the mini-apps that need one', async () => {
  const { allApps } = await import('./catalogue');
  const { openMiniApp } = await import('./openMiniApp');
  const { onToast } = await import('#/foundation/toast');
  const { en } = await import('#/i18n/en');
  const toasts: string[] = [];
  onToast(({ text }) => toasts.push(text));
  const opened: string[] = [];
  const open = (name: string) => void opened.push(name);
  const navigation: StackNavigation = { ...stillStack, navigate: open, push: open };

  for (const app of allApps(en)) openMiniApp(navigation, app, async (_, service) => open(String(service)));
  // In the order of the names, as `allApps` sorts them. The other nine of the twelve apps open.
  expect(toasts.map((text) => text.split(' ')[0])).toEqual(['Fendox', 'Ombrelo', 'VEXA']);
  expect(opened).toHaveLength(9);
});
