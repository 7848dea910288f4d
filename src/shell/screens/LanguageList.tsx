/*
 * Lists the languages on offer and keeps the tapped one as a local choice until the button at the
 * bottom confirms it. Confirming hands the code to langUpdate, and the loading state of useLang
 * covers the screen meanwhile. Two kinds of identifier meet here: the list works with language
 * codes, while the current language is known by its langName.
 */
import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { AppLangObj, type LangCode } from '#/i18n/languages';
import { isIOS } from '#/platform/device';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import type { ScreenProps } from '#/ui/navigation/screens';

/** On iOS Urdu is not offered. */
const offered = (Object.keys(AppLangObj) as LangCode[]).filter((code) => !isIOS || code !== 'ur');

/** Chooses the app's language, then restarts the app. */
export default function LanguageList({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText, langName, loading, langUpdate } = useLang();
  // Looks up the code that belongs to the current language, on the first render only. If that
  // language is not offered, as with Urdu on iOS, English is preselected. The names then differ,
  // so the button is enabled and English can be confirmed right away.
  const [picked, pick] = useState(() => offered.find((code) => AppLangObj[code].langName === langName) ?? 'en');
  return (
    <MainContainer
      topBar="spaced"
      footerBarSelection="settings"
      loading={loading}
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => navigation.goBack(),
        prefixHeading: langText.Settings,
        mainHeading: langText.Language,
        subHeading: fluent(`${langText.Select} ${langText.Your} ${langText.Language}`),
      }}
      content={
        <MainList
          showSearch={false}
          list={offered.map((code) => {
            const { icon, langNameNative, langName: englishName } = AppLangObj[code];
            // Marks the local choice, which may differ from the language in use. The check icon
            // and its tint are spread in for this row alone.
            const isPicked = code === picked;
            return {
              img: icon,
              imgCover: true,
              t1: langNameNative,
              t2: englishName,
              fade: isPicked,
              selected: isPicked,
              ...(isPicked && {
                icon: ImageUri.doneOutlineCheck,
                iconNotRound: true,
                tintRightIcon: colors.primaryText,
              }),
              // Moves the mark and nothing else, so a user can change their mind or go back
              // without switching the language.
              action: () => pick(code),
              testId: `lang_bu_${code}`,
            };
          })}
        />
      }
      footerButtons={{
        main: {
          text: langText.set_language,
          disabled: AppLangObj[picked].langName === langName,
          // Disabled while the choice equals the current language, which spares a needless update.
          action: () => void langUpdate({ newLang: picked }),
          testId: 'set_language',
        },
      }}
    />
  );
}
