/**
 * The answers of an ambassador application form, held as one flat record. Null marks a country or
 * a yes/no question without an answer, so false is a real "no"; texts and lists have no such
 * marker.
 */
export interface AmbassadorFormData {
  fullName: string;
  email: string;
  countryId: number | null;
  walletAddress: string;
  motivation: string;
  /** null: not answered yet. */
  hasBeenAmbassador: boolean | null;
  previousStrategy: string;
  hasCommunityExperience: boolean | null;
  communityExperience: string;
  totalAudience: string;
  engagementRate: string;
  topCountriesIds: readonly number[];
  socialMediaLinks: Readonly<Record<string, string>>;
  otherPlatforms: string;
  weeklyHours: string;
  interestedActivities: readonly string[];
  otherActivities: string;
  personalValues: string;
  recognitionPreferences: readonly string[];
  otherRecognition: string;
  acceptedDeclarations: readonly string[];
}
