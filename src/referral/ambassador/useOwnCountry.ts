/*
 * Looks up the applicant's country while the screen is in front and writes its id into the shared
 * form. The hook reports isChecking while the lookup runs, and a failed lookup merely leaves the
 * country open.
 */
import { useEffect } from 'react';
import { useGeoCountries } from '#/foundation/services/useGeoCountries';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import { useAlone } from '#/foundation/timing/alone';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import { setFormData, useAmbassadorForm } from './useAmbassadorForm';

/** Fills in the applicant's country if it can be detected, unless he has chosen one. */
export function useOwnCountry(): { isChecking: boolean } {
  const { authToken } = useUserWallet();
  const { countries, getCountryData } = useGeoCountries();
  const { countryId } = useAmbassadorForm().formData;
  const focused = useFocused();
  const { alone, isBusy } = useAlone();
  // An id alone does not settle it: with an empty country list the lookup still runs.
  const isSettled = Boolean(countryId) && countries.length > 0;

  useEffect(() => {
    if (!focused || isSettled) return undefined;
    const check = async () => {
      try {
        const country = await getCountryData(authToken);
        // The form is read again after the wait, so a country chosen during the request is kept.
        if (country) setFormData((form) => ({ countryId: form.countryId ?? country.id }));
      } catch (error) {
        console.debug('The country is not known', error);
      }
    };
    // Deferring the start lets the cleanup cancel a check that has not begun, for example when
    // focus is lost at once. A request already running is not stopped.
    const timer = setTimeout(() => void alone(check), 0);
    return () => clearTimeout(timer);
  }, [focused, isSettled, alone, authToken, getCountryData]);
  return { isChecking: isBusy };
}
