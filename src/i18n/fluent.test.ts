import { afterEach, expect, it } from 'vitest';
import { en } from './en';
import { fluent, speak } from './fluent';
import { AppLangObj, english, loadLanguage, type LangCode } from './languages';

afterEach(() => speak(english));

it('says a joined text properly, and leaves every other as it is', () => {
  speak({ langText: { ...en, New: 'جديد', Wallet: 'المحفظة' }, phrases: { 'New Wallet': 'محفظة جديدة' } });
  expect(['جديد المحفظة', 'المحفظة', '0.5 ETH'].map(fluent)).toEqual(['محفظة جديدة', 'المحفظة', '0.5 ETH']);
});

it.each(Object.keys(AppLangObj) as LangCode[])('%s joins only keys that exist', async (code) => {
  const { phrases = {} } = await loadLanguage(code);
  const keys = Object.keys(phrases).flatMap((joined) => joined.split(' '));
  expect(keys.filter((key) => !(key in en))).toEqual([]);
});
