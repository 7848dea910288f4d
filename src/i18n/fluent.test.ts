/*
 * Loads small made-up phrase lists with `speak` and compares what `fluent` makes of joined texts,
 * then checks the keys in the real phrases of each language.
 */
import { afterEach, expect, it } from 'vitest';
import { en } from './en';
import { fluent, speak } from './fluent';
import { AppLangObj, english, loadLanguage, type LangCode } from './languages';

// The loaded phrases are module state, which would otherwise leak into the next test.
afterEach(() => speak(english));

it('translates joined texts, and leaves all others unchanged', () => {
  speak({
    langText: { ...en, New: 'جديد', Wallet: 'المحفظة', wallet_type: 'نوع المحفظة' },
    phrases: {
      'New Wallet': 'محفظة جديدة',
      'New Wallet...': 'محفظة جديدة قادمة...',
      '# Wallet': 'محفظة #',
      'New: # (#)': '(#) #!',
    },
  });
  // Joined text on the left, expected wording on the right. The text of `wallet_type` stays as it
  // is, because a `#` matches Latin characters only.
  const said = {
    'جديد المحفظة': 'محفظة جديدة',
    'جديد المحفظة...': 'محفظة جديدة قادمة...',
    'Zemra المحفظة': 'محفظة Zemra',
    // A name typed by the user must not act as a pattern.
    '$& المحفظة': 'محفظة $&',
    'جديد: 0.5 (ETH)': '(0.5) ETH!',
    'نوع المحفظة': 'نوع المحفظة',
    المحفظة: 'المحفظة',
    '0.5 ETH': '0.5 ETH',
  };
  expect(Object.keys(said).map((text) => fluent(text))).toEqual(Object.values(said));
});

it('leaves names unchanged, even if they look like a phrase', () => {
  speak({ langText: { ...en, Buy: 'Al', Remove: 'Sil' }, phrases: { 'Buy #': '# Al', 'Remove #': '# silinsin mi?' } });
  expect(fluent('Al #', 'ETH')).toBe('ETH Al');
  // The name is filled in after the lookup. Joined beforehand, the text would match `Al #` and
  // become "Amin talep etti: Al".
  expect(fluent('# talep etti:', 'Al Amin')).toBe('Al Amin talep etti:');
  // Neither the `#` nor the `$&` inside a name is expanded again.
  expect(fluent('Sil #', 'محفظة #1 $&')).toBe('محفظة #1 $& silinsin mi?');
  expect(fluent('# ! #', undefined, 'b')).toBe(' ! b');
  expect(fluent('Hesap #1')).toBe('Hesap #1');
});

it.each(Object.keys(AppLangObj) as LangCode[])('the phrases of %s use only keys that exist', async (code) => {
  const { phrases = {} } = await loadLanguage(code);
  const keys = Object.keys(phrases).flatMap((joined) => joined.match(/\w+/g) ?? []);
  expect(keys.filter((key) => !(key in en))).toEqual([]);
});
