import type { AmbassadorFormData } from '#/foundation/records/referral';

/** Converts the answers for the backend. Text that was typed before its question was answered with No is left out. */
export const mapFormDataToAPI = (form: AmbassadorFormData, walletAddress: string) => ({
  fullName: form.fullName.trim(),
  email: form.email.trim(),
  walletAddress,
  countryId: form.countryId,
  ambassadorReason: form.motivation.trim(),
  ambassadorExperience: form.hasBeenAmbassador ? `Yes. ${form.previousStrategy.trim()}` : 'No',
  communityExperience: form.hasCommunityExperience ? form.communityExperience.trim() : 'No community experience',
  totalAudience: Number.parseInt(form.totalAudience, 10),
  avgEngagementRate: form.engagementRate,
  audienceTopCountries: form.topCountriesIds,
  socialLinks: { ...form.socialMediaLinks, ...(form.otherPlatforms && { others: form.otherPlatforms.trim() }) },
  availabilityPerWeek: form.weeklyHours,
  interestedActivities: form.interestedActivities,
  personalValuesConnection: form.personalValues.trim(),
  ambassadorRecognition: form.recognitionPreferences,
  requiredSupport: form.otherRecognition.trim(),
});

/** Adds an entry to the end of the list, or removes it. */
export const toggled = <Entry>(list: readonly Entry[], entry: Entry): readonly Entry[] =>
  list.includes(entry) ? list.filter((one) => one !== entry) : [...list, entry];
