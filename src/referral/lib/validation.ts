/*
 * Decides whether a step of the ambassador form is complete and, if not, which message to show.
 * Each step has a function that turns the current answers into an ordered list of rules, and the
 * exported check picks the message of the first broken one. Nothing is stored, so the form can ask
 * again on each render. A step number outside the list yields undefined, the same result as a
 * complete step.
 */
import { getRegex } from '#/foundation/inputs';
import type { AmbassadorFormData } from '#/foundation/records/referral';
import type { WalletDetail } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import type { LangText } from '#/i18n/keys';

/**
 * Upper limits for the inputs. The rules below test lower limits and don't read these; the country
 * screen takes its maximum of three from here.
 */
export const ambassadorFormLimits = {
  MAX_TOP_COUNTRIES: 3,
  MAX_TOTAL_AUDIENCE_DIGITS: 9,
  MAX_MOTIVATION_LENGTH: 2000,
  MAX_STRATEGY_LENGTH: 1000,
  MAX_COMMUNITY_EXP_LENGTH: 1000,
  MAX_PERSONAL_VALUES_LENGTH: 1000,
  MAX_REQUIRED_SUPPORT_LENGTH: 2000,
} as const;

interface Checked {
  formData: AmbassadorFormData;
  langText: LangText;
  /**
   * May be absent altogether, which counts as having no EVM address.
   */
  walletDetail: Partial<Pick<WalletDetail, 'addressEVM'>> | null | undefined;
}

/** Validation rules in order, each with its error message. */
type Rules = readonly (readonly [isBroken: boolean, message: string])[];

/**
 * Text made up of spaces alone counts as empty.
 */
const isEmpty = (text: string): boolean => text.trim() === '';
/**
 * The limit itself is enough: with the default, ten characters after trimming pass and nine don't.
 */
const isShort = (text: string, least = 10): boolean => text.trim().length < least;

/**
 * A missing text or a missing pattern counts as invalid, so neither lets a link through.
 */
const isValidUrl = (text: string | undefined): boolean => getRegex('url')?.test((text ?? '').trim()) ?? false;

/** Empty links are ignored. */
const validateAllSocialMediaLinks = (links: Readonly<Record<string, string>>) => ({
  isValid: Object.values(links).every((link) => isEmpty(link) || isValidUrl(link)),
});

/**
 * The position is the step number minus one, so the order must match the sections of the form
 * screen. Within a step the order picks the message: an empty text is also too short, so the test
 * for emptiness has to come first. The whole list is built before it is searched, so each
 * condition must cope with answers that are still unfilled. The email is tested untrimmed, so a
 * trailing space breaks its rule.
 */
const steps: readonly ((checked: Checked) => Rules)[] = [
  ({ formData: { fullName, email, countryId }, langText, walletDetail }) => [
    [!walletDetail?.addressEVM, fluent(`EVM ${langText.Address} ${langText.Required}`)],
    [isEmpty(fullName), fluent(`${langText.Enter} ${langText.Name}`)],
    [isShort(fullName, 2), fluent(`${langText.Name} ${langText.too_short}`)],
    [isEmpty(email), fluent(`${langText.Enter} ${langText.Email}`)],
    [!getRegex('email')?.test(email), langText.invalid_email],
    [!countryId, langText.select_country],
  ],
  ({ formData, langText }) => {
    // Null means not answered yet, while false is a complete answer. The rules for the follow-up
    // texts apply just after a Yes, so a short text left over from before a change to No doesn't
    // block the step.
    const { motivation, hasBeenAmbassador, previousStrategy, hasCommunityExperience, communityExperience } = formData;
    return [
      [isEmpty(motivation), fluent(`${langText.Describe} ${langText.Motivation}`)],
      [isShort(motivation), fluent(`${langText.Motivation} ${langText.too_short}`)],
      [hasBeenAmbassador === null, langText.answer_all_questions],
      [Boolean(hasBeenAmbassador) && isEmpty(previousStrategy), fluent(`${langText.Describe} ${langText.Strategy}`)],
      [Boolean(hasBeenAmbassador) && isShort(previousStrategy), fluent(`${langText.Strategy} ${langText.too_short}`)],
      [hasCommunityExperience === null, langText.answer_all_questions],
      [
        Boolean(hasCommunityExperience) && isEmpty(communityExperience),
        fluent(`${langText.Describe} ${langText.Experience}`),
      ],
      [
        Boolean(hasCommunityExperience) && isShort(communityExperience),
        fluent(`${langText.Experience} ${langText.too_short}`),
      ],
    ];
  },
  ({ formData: { totalAudience, engagementRate, topCountriesIds }, langText }) => [
    [isEmpty(totalAudience), fluent(`${langText.Enter} ${langText.Audience}`)],
    [isEmpty(engagementRate), fluent(`${langText.Enter} ${langText.Rate}`)],
    [topCountriesIds.length === 0, langText.select_countries],
  ],
  ({ formData: { socialMediaLinks, otherPlatforms }, langText }) => {
    // A chosen platform has an entry even while its link is blank. `{ threads: '' }` therefore
    // passes the first rule and fails the second, which is needed because the link check ignores
    // empty links. Without any entry, text in `otherPlatforms` alone completes the step.
    const links = Object.values(socialMediaLinks);
    return [
      [links.length === 0 && isEmpty(otherPlatforms), langText.select_platform],
      [links.some(isEmpty), langText.add_links],
      [!validateAllSocialMediaLinks(socialMediaLinks).isValid, langText.invalid_link],
    ];
  },
  ({ formData: { weeklyHours, interestedActivities }, langText }) => [
    [isEmpty(weeklyHours), langText.select_hours],
    [interestedActivities.length === 0, langText.select_activity],
  ],
  ({ formData: { personalValues, recognitionPreferences, otherRecognition }, langText }) => [
    [isEmpty(personalValues), fluent(`${langText.Describe} ${langText.Values}`)],
    [isShort(personalValues), fluent(`${langText.Values} ${langText.too_short}`)],
    [recognitionPreferences.length === 0, langText.select_preference],
    [isEmpty(otherRecognition), fluent(`${langText.Enter} ${langText.Support}`)],
    [isShort(otherRecognition), fluent(`${langText.Support} ${langText.too_short}`)],
  ],
  ({ formData: { acceptedDeclarations }, langText }) => [
    [acceptedDeclarations.length < 3, langText.accept_declarations],
  ],
];

/** The first error of a step; undefined once it is complete. */
export const getAmbassadorFormValidationError = ({
  currentStep,
  ...checked
}: Checked & { currentStep: number }): string | undefined =>
  steps[currentStep - 1]?.(checked).find(([isBroken]) => isBroken)?.[1];
