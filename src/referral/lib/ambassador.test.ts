/*
 * Checks the rules of each form step and the conversion of a finished form for the backend. Both
 * parts start from the empty default form and lay a few answers over it, so a case names just what
 * matters to it. Messages are compared with the real English texts, so a change of wording there
 * can break these cases.
 */
import { expect, test } from 'vitest';
import { ambassadorFormDefaultData as empty } from '#/foundation/constants';
import type { AmbassadorFormData } from '#/foundation/records/referral';
import { en as langText } from '#/i18n/en';
import { mapFormDataToAPI } from './application';
import { getAmbassadorFormValidationError } from './validation';

/**
 * The default address lets cases of step 1 get past the wallet rule, which comes first there.
 */
const missing = (step: number, answers: Partial<AmbassadorFormData>, addressEVM = '0x1') =>
  getAmbassadorFormValidationError({
    currentStep: step,
    formData: { ...empty, ...answers },
    langText,
    walletDetail: { addressEVM },
  });

/**
 * Passes step 1 at the lower limit, since a name needs two characters.
 */
const person = { fullName: 'Al', email: 'al@kova.test', countryId: 7 };
/**
 * "Ten chars." has exactly ten characters, the least that is accepted, whereas " 9 chars.. " below
 * counts as nine once trimmed.
 */
const reason = { motivation: 'Ten chars.', hasBeenAmbassador: false, hasCommunityExperience: false };
const values = { personalValues: 'Ten chars.', recognitionPreferences: ['exclusive_rewards'] };

// Undefined stands for a complete step. Otherwise the message is that of the first broken rule, so
// later gaps in the same answers don't show.
test.each<[step: number, answers: Partial<AmbassadorFormData>, message: string | undefined]>([
  [1, {}, 'Enter Name'],
  [1, { ...person, fullName: ' A ' }, 'Name Too Short'],
  [1, { ...person, email: 'al@kova.test ' }, 'Invalid Email'],
  [1, { ...person, countryId: null }, 'Select Country'],
  [1, person, undefined],
  [2, { ...reason, motivation: ' 9 chars.. ' }, 'Motivation Too Short'],
  [2, { ...reason, hasCommunityExperience: null }, 'Answer All Question'],
  [2, { ...reason, hasBeenAmbassador: true }, 'Describe Strategy'],
  [2, reason, undefined],
  [3, { totalAudience: '5', engagementRate: '4%' }, 'Select countries'],
  [4, {}, 'Select platform'],
  [4, { otherPlatforms: 'a forum' }, undefined],
  [4, { socialMediaLinks: { threads: '' } }, 'Add links'],
  [4, { socialMediaLinks: { threads: 'threads.test/al' } }, 'Invalid link'],
  [4, { socialMediaLinks: { threads: ' https://threads.test/al ' } }, undefined],
  [5, { weeklyHours: '5_to_10' }, 'Select activity'],
  [6, values, 'Enter Support'],
  [7, { acceptedDeclarations: ['metrics_truthful', 'fraud_policies'] }, 'Accept declarations'],
])('step %i with %o', (step, answers, message) => expect(missing(step, answers)).toBe(message));

// The person's answers are complete, so the empty address alone causes the message.
test('the application needs an EVM wallet, whatever else is filled in', () => {
  expect(missing(1, person, '')).toBe('EVM Address Required');
});

// The strategy text is filled in while its question is answered with No, so the result must be
// "No" without that text.
test('leaves out text typed before an answer was changed to No, and sends numbers as numbers', () => {
  const form: AmbassadorFormData = {
    ...empty,
    ...person,
    ...reason,
    email: 'al@kova.test ',
    previousStrategy: 'Taken back',
    totalAudience: '007',
    engagementRate: '4.5%',
    socialMediaLinks: { threads: ' https://threads.test/al ' },
    otherPlatforms: ' forum ',
  };
  // "007" becomes the number 7, while the rate stays text with its percent sign. Links keep their
  // spaces, unlike the other platforms, which are trimmed.
  expect(mapFormDataToAPI(form, '0x1')).toMatchObject({
    email: 'al@kova.test',
    walletAddress: '0x1',
    ambassadorExperience: 'No',
    communityExperience: 'No community experience',
    totalAudience: 7,
    avgEngagementRate: '4.5%',
    socialLinks: { threads: ' https://threads.test/al ', others: 'forum' },
  });
});
