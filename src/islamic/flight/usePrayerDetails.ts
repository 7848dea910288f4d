/*
 * Keeps the prayer whose details are shown and turns it into a sheet. The caller passes a prayer
 * with its texts to `showDetails` and renders `detailsRollup`, which is undefined until then.
 * Closing clears the state, which removes the sheet.
 */
import { useState } from 'react';
import { numAdj } from '#/foundation/format/numbers';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { useTheme } from '#/ui/atoms/useTheme';
import { BaseRollup } from '#/ui/dialogs/BaseRollup';
import type { FoundPrayer } from './lib/prayerList';
import { prayerPictures } from './parts/prayerLook';

/**
 * The texts come ready to display and go into the description as they are; only the qibla and the
 * coordinates are formatted here.
 */
interface ShownPrayer {
  prayer: FoundPrayer;
  date: string;
  time: string;
  /** Before, during or after the flight. */
  phase: string;
  /** Label of the time zone in which the time is given. */
  clocks: string;
}

/** Bottom sheet with the details of a prayer. */
export function usePrayerDetails() {
  const { colors } = useTheme();
  const { langText } = useLang();
  const [shown, setShown] = useState<ShownPrayer>();
  const close = () => setShown(undefined);
  // The empty object lets all five values be undefined while nothing is shown.
  const { prayer, date, time, phase, clocks } = shown ?? {};
  // The sheet counts as visible whenever it exists, because `shown` alone decides whether it is
  // built.
  const detailsRollup =
    prayer &&
    BaseRollup({
      colors,
      isVisibleModal: true,
      closeIcon: true,
      closeAction: close,
      icon: prayerPictures[prayer.prayer],
      title: fluent(`${prayer.prayer.toUpperCase()} ${langText.Prayer}`),
      descriptionStyle: { textAlign: 'left' },
      description: [
        '',
        `${fluent(`${phase} ${langText.Prayer} ${langText.Details}`)}:`,
        '',
        `${langText.Timezone}: ${clocks}`,
        `${langText.Time}: ${time}`,
        `${langText.Date}: ${date}`,
        '',
        `${langText.Qibla}: ${numAdj.c(prayer.qibla)}°`,
        '',
        `${langText.Location}:`,
        `${numAdj.c(prayer.location.longitude, 5)} (${langText.Longitude})`,
        `${numAdj.c(prayer.location.latitude, 5)} (${langText.Latitude})`,
      ].join('\n'),
      positive: langText.Close,
      onPressPositive: close,
    });
  return { showDetails: setShown, detailsRollup };
}
