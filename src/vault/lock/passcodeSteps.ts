/** The steps of creating or changing a passcode. The typed digits are kept here only. */
import { filterNumericInput, westernDigits } from '#/foundation/inputs';
import type { TextKey } from '#/i18n/keys';

export const passcodeLength = 6;

export interface PasscodeEntry {
  step: 'old' | 'create' | 'confirm' | 'saving';
  /** The digits in the boxes. */
  text: string;
  /** The new passcode, once it is complete. */
  created: string;
  /** Why the boxes were emptied; cleared by the next digit. */
  refusal?: TextKey;
}

export const startAt = (step: 'old' | 'create', refusal?: TextKey): PasscodeEntry => ({
  step,
  text: '',
  created: '',
  refusal,
});

/** Turns Arabic and Urdu digits into Latin ones, and drops everything else. */
export const passcodeDigits = (typed: string): string =>
  filterNumericInput(westernDigits(typed)).slice(0, passcodeLength);

interface Known {
  /** The first step, which a mistake returns to. */
  first: 'old' | 'create';
  /** The current passcode. */
  unlocked: string | undefined;
}

/** The next state after the user typed or deleted a digit. */
export function enterDigits(entry: PasscodeEntry, text: string, { first, unlocked }: Known): PasscodeEntry {
  if (entry.step === 'saving') return entry;
  if (text.length < passcodeLength) return { ...entry, text, refusal: undefined };
  switch (entry.step) {
    case 'old':
      return text === unlocked ? startAt('create') : startAt('old', 'invalid_old_passcode');
    case 'create':
      return { step: 'confirm', text: '', created: text };
    case 'confirm':
      return text === entry.created ? { step: 'saving', text, created: text } : startAt(first, 'passcode_not_match');
  }
}

/** Progress of the bar, from 0 to 1; undefined hides it. */
export function progressOf(step: PasscodeEntry['step'], isNew: boolean): number | undefined {
  if (step === 'create') return isNew ? 0.14 : 0.5;
  if (step === 'confirm') return isNew ? 0.34 : 1;
  return undefined;
}
