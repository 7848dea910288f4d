/*
 * Renders the theme hook inside its provider and follows one choice through the shown colours, the
 * page's background and the stored index.
 */
import { act, renderHook } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { loadData } from '#/foundation/storage/cache';
import { ThemeContext } from './ThemeContext';
import { useTheme } from './useTheme';

test('a chosen theme is shown at once, and restored at the next start', async () => {
  const { result } = renderHook(useTheme, { wrapper: ThemeContext });
  expect(result.current.colors.newThemeBG).toBe('#FEF8EF');
  expect(await loadData('ThemeSelected')).toBeUndefined();

  act(() => result.current.toggleTheme(6));
  // Without an index the call changes nothing, so theme 6 must still be shown and saved below.
  act(() => result.current.toggleTheme());
  expect([result.current.theme.type, result.current.colors.newThemeColor]).toEqual(['dark', '#FE8A8B']);
  expect(document.body.style.backgroundColor).toBe('#1A1A1A');
  // Saving starts from a timer and is asynchronous, so the test polls.
  await vi.waitFor(async () => expect(await loadData('ThemeSelected')).toBe(6));
});
