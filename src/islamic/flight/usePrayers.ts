import { useEffect, useState } from 'react';
import type { Flight, PrayerSettings } from '#/foundation/records/islamic';
import { useLatest } from '#/foundation/timing/latest';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import { findPrayers, type FoundPrayer } from './lib/prayerList';

interface Found {
  /** The flight or stay that the prayers belong to. */
  leg: Flight;
  prayers: readonly FoundPrayer[];
}

/** The prayers of a leg. While they are being calculated, it returns the previous result. */
export function usePrayers(leg: Flight | undefined, settings: PrayerSettings): Found | undefined {
  const focused = useFocused();
  const ask = useLatest();
  const [found, setFound] = useState<Found>();
  useEffect(() => {
    if (!leg || !focused) return;
    const isWanted = ask();
    const find = async () => {
      const prayers = await findPrayers(leg, settings);
      if (prayers && isWanted()) setFound({ leg, prayers });
    };
    find().catch(console.debug);
  }, [leg, settings, focused, ask]);
  return found;
}
