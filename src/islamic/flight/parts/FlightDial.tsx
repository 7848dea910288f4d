/*
 * Draws a round progress dial that turns with the flight: it shows the qibla relative to the seat
 * and how far the wait for the next prayer has gone. A clock state that ticks once a minute drives
 * it, and each tick renders the dial again, so qiblaNow and nextPrayer are worked out anew from
 * the same moment. The parent supplies the leg and the prayers already found for it; nothing here
 * is stored or loaded.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { timeAdj } from '#/foundation/format/time';
import type { Flight } from '#/foundation/records/islamic';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { Picture } from '#/ui/atoms/Picture';
import { isDark } from '#/ui/atoms/themes';
import { useTheme } from '#/ui/atoms/useTheme';
import { IndicatorCircle } from '#/ui/charts/IndicatorCircle';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import type { FoundPrayer } from '../lib/prayerList';
import { nextPrayer, qiblaNow } from '../lib/underWay';

/** The current time, updated every minute while the screen is in front. */
function useNow(): number {
  const focused = useFocused();
  // Date.now is passed uncalled, so React runs it once for the first render.
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    // Behind another screen no timer runs. A change of focus runs the effect again, after the old
    // timer is cleared.
    if (!focused) return undefined;
    const tick = () => setNow(Date.now());
    // The interval first fires after a full minute, so without this call a return to the screen
    // would keep the old time until then.
    tick();
    const timer = setInterval(tick, timeAdj.oneMin);
    return () => clearInterval(timer);
  }, [focused]);
  return now;
}

const disc = 28;

/** Shown during a flight: the direction of the qibla from the seat, and the time to the next prayer. */
export function FlightDial({ leg, prayers }: { leg: Flight; prayers: readonly FoundPrayer[] }) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const now = useNow();
  const qibla = qiblaNow(leg, now);
  // Compared with undefined because 0 is a valid direction and must still draw the dial.
  if (qibla === undefined) return null;

  // May be undefined when no prayer lies ahead: the ring then gets 0 of 0 and the two texts below
  // it are left out. Times are in minutes. With a total of 120 and 30 left, progress is 90 and the
  // text reads 0.5 hours.
  const next = nextPrayer(prayers, now);
  const size = 180;
  const isNight = isDark(colors);
  return (
    <View testID="flight_dial" style={{ marginBottom: 8 }}>
      <IndicatorCircle
        colors={colors}
        size={size}
        strokeWidth={1}
        progressStrokeWidth={10}
        progressTime={next ? next.total - next.left : 0}
        totalTime={next?.total ?? 0}
        picture={
          <View style={{ width: size / 2, height: size / 2, alignItems: 'center', justifyContent: 'center' }}>
            <Picture
              source={ImageUri.FlightIcon}
              tintColor={colors.newThemeColor}
              style={{ position: 'absolute', width: size / 2, height: size / 2 }}
            />
            <View
              style={{
                width: disc,
                height: disc,
                alignItems: 'center',
                justifyContent: 'center',
                borderWidth: isNight ? 2 : 1,
                borderRadius: disc / 2,
                // In dark themes the disc would merge with the aircraft.
                borderColor: isNight ? colors.newThemeBG : colors.primaryText,
                backgroundColor: isNight ? colors.primaryText : colors.newThemeBG,
              }}
            >
              <Picture
                source={ImageUri.NavDirectionIcon}
                tintColor={isNight ? colors.newThemeBG : colors.primaryText}
                style={{ width: 18, height: 18, transform: [{ rotate: `${qibla}deg` }] }}
              />
            </View>
          </View>
        }
        textTop={`${langText.Qibla} ${qibla.toFixed()}°`}
        textLabel={next?.prayer.toUpperCase()}
        textBottom={next && fluent(`${(next.left / 60).toFixed(1)} ${langText.Hours}`)}
      />
    </View>
  );
}
