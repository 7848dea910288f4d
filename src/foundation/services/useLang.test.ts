/*
 * Runs the change of language through the real cache and state store, with the restart and the
 * page's language and direction mocked. `langUpdate` saves the choice, and `langStartupCheck` then
 * plays the next start, which reads it back and loads its texts. The tests share one storage and
 * depend on their order: the Arabic that the second saves is what the third fails to load.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { loadLanguage } from '#/i18n/languages';
import { writeRTL } from '#/platform/direction';
import type { setPageLanguage } from '#/platform/pageLanguage';
import { restartProcess } from '#/platform/restart';
import { writeTexts } from '#/platform/store';
import { toasts } from '../../../test/toasts';
import { loadData } from '../storage/cache';
import { getLangSy, langStartupCheck, langUpdate } from './useLang';

vi.mock('#/i18n/languages', { spy: true });
vi.mock('#/platform/store', { spy: true });
vi.mock('#/platform/restart', () => ({ restartProcess: vi.fn<typeof restartProcess>(async () => {}) }));
vi.mock('#/platform/pageLanguage', () => ({ setPageLanguage: vi.fn<typeof setPageLanguage>() }));
vi.mock('#/platform/direction', () => ({ readRTL: () => false, writeRTL: vi.fn<typeof writeRTL>() }));

beforeEach(() => void vi.spyOn(console, 'debug').mockReturnValue());
afterEach(() => vi.clearAllMocks());

test("a language that can't be saved changes nothing", async () => {
  // Only this one write fails. The module is spied on, so later writes reach the real store.
  vi.mocked(writeTexts).mockRejectedValueOnce(new Error('full'));
  expect(await langUpdate({ newLang: 'ar' })).toBe(false);
  expect(writeRTL).not.toHaveBeenCalled();
  expect(toasts).toEqual(['Something went wrong. Please try again later.']);
});

test('a chosen language shows after the restart', async () => {
  expect(await langUpdate({ newLang: 'ar' })).toBe(true);
  expect(toasts[0]).toMatch(/ العربية$/);
  expect(writeRTL).toHaveBeenCalledWith(true);
  expect(await loadData('languageSelected')).toBe('ar');
  // Still English: without `appStartup`, the texts in the state store stay untouched.
  expect(getLangSy()).toBe('en');
  await vi.waitFor(() => expect(restartProcess).toHaveBeenCalledTimes(1), { timeout: 20_000 });
  await langStartupCheck();
  expect(getLangSy()).toBe('ar');
});

test("the start goes on if the texts can't be loaded", async () => {
  vi.mocked(loadLanguage).mockRejectedValueOnce(new Error('offline'));
  await langStartupCheck();
  expect(toasts).toHaveLength(1);
});
