/*
 * Draws a row of small taps: a circle for each theme, a code for each language and an arrow for
 * the direction. The theme and language taps call the functions from `useTheme` and `useLang`, and
 * the same hooks tell which entry is the current one.
 */
import { View } from 'react-native';
import { isRTL } from '#/foundation/constants';
import { useLang } from '#/foundation/services/useLang';
import { AppLangObj, type LangCode } from '#/i18n/languages';
import { writeRTL } from '#/platform/direction';
import { restartProcess } from '#/platform/restart';
import { GenericText } from '../atoms/GenericText';
import { Tap } from '../atoms/Tap';
import { Themes } from '../atoms/themes';
import { useTheme } from '../atoms/useTheme';

/** Themes and languages change at once, another direction needs a restart. */
export function GallerySwitches() {
  const { colors, theme, toggleTheme } = useTheme();
  const { langName, langUpdate } = useLang();
  // The order counts: the new direction has to be written before the process restarts. While
  // `isRTL` is false, this writes true.
  const turn = () => {
    writeRTL(!isRTL);
    void restartProcess();
  };
  // The current theme is found by identity, so its circle gets the thick border only if the theme
  // in use is the very object from `Themes`. Dark themes show their background colour, the others
  // their `newThemeColor`. The arrow shows the direction in use, not the one that a tap leads to.
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' }}>
      {Themes.map((entry, index) => (
        <Tap
          key={index}
          testID={`gallery_theme_${index}`}
          accessibilityLabel={`Theme ${index}`}
          edge={20}
          onPress={() => toggleTheme(index)}
          style={{
            width: 20,
            height: 20,
            borderRadius: 10,
            borderWidth: entry === theme ? 3 : 1,
            borderColor: colors.primaryText,
            backgroundColor: entry.type === 'dark' ? entry.colors.newThemeBG : entry.colors.newThemeColor,
          }}
        />
      ))}
      {(Object.keys(AppLangObj) as LangCode[]).map((code) => (
        <Tap
          key={code}
          testID={`gallery_language_${code}`}
          edge={16}
          onPress={() => void langUpdate({ newLang: code, appStartup: true })}
        >
          <GenericText text={code} fontWeight={langName === AppLangObj[code].langName ? '800' : '600'} />
        </Tap>
      ))}
      <Tap testID="gallery_direction" accessibilityLabel="Direction" edge={16} onPress={turn}>
        <GenericText text={isRTL ? '←' : '→'} fontSize={16} fontWeight="800" />
      </Tap>
    </View>
  );
}
