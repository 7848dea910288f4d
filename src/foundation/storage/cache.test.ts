import { beforeEach, expect, test, vi } from 'vitest';
import { readText, writeTexts } from '#/platform/store';

vi.mock('#/platform/store', { spy: true });
beforeEach(() => void vi.spyOn(console, 'debug').mockReturnValue());

const { asTexts, clearData, loadData, loadText, readData, saveData, saveTexts, textName } = await import('./cache');

test('values are read as they were saved, and an undefined one is removed', async () => {
  expect(await saveData('currentWalletId', null)).toBe(true);
  expect(
    await saveTexts({ ...asTexts({ curSelected: 'EUR', showBalance: false }), [textName('legalAccept')]: 'true' }),
  ).toBe(true);
  expect(await loadData('currentWalletId')).toBeNull();
  expect(await loadData('showBalance')).toBe(false);
  expect(await loadText(textName('legalAccept'))).toBe('true');
  await saveData('curSelected', undefined);
  expect(await loadData('curSelected')).toBeUndefined();
  expect(await clearData()).toBe(true);
  expect(await loadData('showBalance')).toBeUndefined();
});

test("a value that can't be read isn't taken for missing", async () => {
  vi.mocked(readText).mockRejectedValueOnce(new Error('disk'));
  await expect(loadData('contactsData')).rejects.toThrow('disk');
  vi.mocked(readText).mockRejectedValueOnce(new Error('disk'));
  expect(await readData('contactsData')).toBeUndefined();
});

test('a damaged text is an error, and stays out of the log', async () => {
  await writeTexts({ allWallets: 'abandon ability able' });
  await expect(loadData('allWallets')).rejects.toThrow('damaged');
  expect(await readData('allWallets')).toBeUndefined();
  expect(JSON.stringify(vi.mocked(console.debug).mock.calls.map((call) => call.map(String)))).not.toContain('abandon');
});

test("a failed write is reported, and doesn't block the next one", async () => {
  vi.mocked(writeTexts).mockRejectedValueOnce(new Error('full'));
  expect(await Promise.all([saveData('curSelected', 'GBP'), saveData('curSelected', 'EUR')])).toEqual([false, true]);
  expect(await loadData('curSelected')).toBe('EUR');
});

test('the later of two saves wins, however slow the first is', async () => {
  const real = await vi.importActual<typeof import('#/platform/store')>('#/platform/store');
  let go = () => {};
  const slow = new Promise<void>((resolve) => (go = resolve));
  vi.mocked(writeTexts).mockImplementationOnce((entries) => slow.then(() => real.writeTexts(entries)));
  const saves = [saveData('curSelected', 'GBP'), saveData('curSelected', 'USD')];
  await readData('curRates');
  go();
  await Promise.all(saves);
  expect(await loadData('curSelected')).toBe('USD');
});
