/*
 * Plays typed passcodes through `enterDigits` and compares the entry they end in, then tests the
 * clean-up of digits by `passcodeDigits` on its own. Each step feeds its result to the next, so a
 * row covers a whole path through the old, create and confirm steps.
 */
import { expect, test } from 'vitest';
import { enterDigits, passcodeDigits, startAt, type PasscodeEntry } from './passcodeSteps';

const known = { first: 'old', unlocked: '135790' } as const;
/**
 * Each item of `typed` is the full content of the boxes after a change, not one key press.
 * `unlocked` is undefined unless `given` sets it, which stands for a locked app.
 */
const enter = (typed: string[], first: 'old' | 'create', given: { first: 'old' | 'create'; unlocked?: string }) =>
  typed.reduce<PasscodeEntry>(
    (entry, text) => enterDigits(entry, text, { unlocked: undefined, ...given }),
    startAt(first),
  );

// For example, the row that asks for the old passcode again goes from old to create with 135790,
// to confirm with 111111, and back to old because 222222 differs. With `first` set to "create", a
// mismatch returns to create instead.
test.each<[string, string[], 'old' | 'create', { first: 'old' | 'create'; unlocked?: string }, Partial<PasscodeEntry>]>(
  [
    ['five digits wait for the sixth', ['13579'], 'create', { first: 'create' }, { step: 'create', text: '13579' }],
    ['a first passcode is asked for twice', ['135790'], 'create', { first: 'create' }, { step: 'confirm', text: '' }],
    ['the same passcode twice is saved', ['135790', '135790'], 'create', { first: 'create' }, { step: 'saving' }],
    [
      'a mismatch starts over',
      ['135790', '135791'],
      'create',
      { first: 'create' },
      { step: 'create', text: '', created: '', refusal: 'passcode_not_match' },
    ],
    ['the old passcode starts the change', ['135790'], 'old', known, { step: 'create', text: '' }],
    [
      'a wrong old passcode does not',
      ['135791'],
      'old',
      known,
      { step: 'old', text: '', refusal: 'invalid_old_passcode' },
    ],
    [
      'after a mismatch the old passcode is asked for again',
      ['135790', '1'.repeat(6), '2'.repeat(6)],
      'old',
      known,
      { step: 'old' },
    ],
    ['a locked app has no old passcode', ['135790'], 'old', { first: 'old' }, { refusal: 'invalid_old_passcode' }],
    ['the next digit clears the error', ['135791', '1'], 'old', known, { text: '1', refusal: undefined }],
  ],
)('%s', (_, typed, first, given, expected) => {
  // Only the fields named in the row are compared.
  expect(enter(typed, first, given)).toMatchObject(expected);
});

// The input with eight digits also shows the cut to six.
test('Arabic and Urdu digits count as digits, everything else is dropped', () => {
  expect(['012345', '٠١٢٣٤٥', '۰۱۲۳۴۵', '01-23 45', '01234567', 'x'].map(passcodeDigits)).toEqual([
    '012345',
    '012345',
    '012345',
    '012345',
    '012345',
    '',
  ]);
});
