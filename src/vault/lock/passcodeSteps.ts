/** Making a passcode, or changing it, step by step. What is typed stands here and nowhere else. */
import type { TextKey } from '#/i18n/keys';

export const passcodeLength = 6;

export interface PasscodeEntry {
  step: 'old' | 'create' | 'confirm' | 'saving';
  /** What the boxes hold. */
  text: string;
  /** The new passcode, once it is complete. */
  created: string;
  /** Why the boxes are empty again; until the next digit. */
  refusal?: TextKey;
}

export const startAt = (step: 'old' | 'create', refusal?: TextKey): PasscodeEntry => ({
  step,
  text: '',
  created: '',
  refusal,
});

/** Arabic and Urdu keyboards have digits of their own. Everything else is no part of a passcode. */
export const passcodeDigits = (typed: string): string =>
  typed
    .replace(/[\u0660-\u0669\u06f0-\u06f9]/g, (digit) => String(digit.charCodeAt(0) & 0xf))
    .replace(/\D/g, '')
    .slice(0, passcodeLength);

interface Known {
  /** Where the user begins, also after a mistake. */
  first: 'old' | 'create';
  /** The passcode in force. */
  unlocked: string | undefined;
}

/** The boxes after a change of their text. */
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

/** How far the bar is on each step; without a number there is none. */
export function progressOf(step: PasscodeEntry['step'], isNew: boolean): number | undefined {
  if (step === 'create') return isNew ? 0.14 : 0.5;
  if (step === 'confirm') return isNew ? 0.34 : 1;
  return undefined;
}
