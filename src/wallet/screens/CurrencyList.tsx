/*
 * Lists the currencies of currenciesData and switches the display currency to the one pressed. The
 * press requests rates through updateCur, and a rate for the chosen code decides between success,
 * which returns to the previous screen, and a failure toast that stays here.
 */
import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { currenciesData } from '#/foundation/constants';
import { flagPicture } from '#/foundation/display';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { useLatest } from '#/foundation/timing/latest';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';

/**
 * These codes use bundled pictures, the others a flag made from their icon. Membership in the map
 * also turns imgCover off.
 */
const own = new Map([
  ['BTC', ImageUri.bitcoinLogo],
  ['XAU', ImageUri.goldIcon],
]);

/** Chooses the display currency. */
export default function CurrencyList({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { curISO, updateCur } = useCur();
  const [isAsking, setAsking] = useState(false);
  const ask = useLatest();

  const choose = async (code: string): Promise<void> => {
    // After several taps the last one counts.
    const isWanted = ask();
    setAsking(true);
    const rates = await updateCur(code, true);
    // An overtaken request leaves before it can clear the loading state, which now belongs to the
    // newer one. After taps on A and then B, the answer for A shows no toast, and the answer for B
    // ends the loading.
    if (!isWanted()) return;
    setAsking(false);
    // Covers missing rates as well as rates that lack the chosen code.
    if (!rates?.[code]) return showToast(langText.currency_change_failed, 'long');
    showToast(fluent(`${langText.currency_change_success} ${code}`));
    // The user may have left while the rates were loading, and going back then would close some
    // other screen.
    if (navigation.isFocused()) Navigation.goToBack(navigation);
  };
  return (
    <MainContainer
      footerBarSelection="settings"
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        prefixHeading: langText.Settings,
        mainHeading: langText.Currency,
        subHeading: fluent(`${langText.Select} ${langText.Your} ${langText.Currency}`),
      }}
      loadingSoft={isAsking}
      content={
        <MainList
          list={Object.entries(currenciesData).map(([code, { symbol, name, icon }]) => ({
            img: own.get(code) ?? { uri: flagPicture(icon) },
            imgCover: !own.has(code),
            t1: code,
            t2: name,
            label: symbol,
            selected: code === curISO,
            ...(code === curISO && {
              fade: true,
              icon: ImageUri.doneOutlineCheck,
              iconNotRound: true,
              tintRightIcon: colors.primaryText,
            }),
            action: () => void choose(code),
            testId: `currency_${code}`,
          }))}
        />
      }
    />
  );
}
