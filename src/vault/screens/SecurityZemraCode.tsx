/*
 * Presents the backup code for copying, together with the names of the items that could not be
 * included. useZemraCode builds the result and a debounce holds it back until it has settled;
 * until a code exists, the box shows the title and the button is disabled with a loading text. The
 * box shows a shortened code, while the copy button works on the full one.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { shortenText } from '#/foundation/display';
import { useLang } from '#/foundation/services/useLang';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { GenericText } from '#/ui/atoms/GenericText';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { ErrorText } from '#/ui/inputs/ErrorText';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useCopy } from '../transfer/useCopy';
import { useDebounced } from '#/foundation/timing/useDebounced';
import { useZemraCode } from '../transfer/useZemraCode';
import { useSocialLoginData } from '../useSocialLoginData';

/** Debounces the changes that come in a row while the screen opens. */
const calmMs = 1000;

/** Shortens the code for display. Copying gives all of it. */
const shortCode = (code: string): string => shortenText(code, 7, code.length > 200 ? 300 : 65);

/** The backup code: one text with all wallets and contacts, to import on another phone. */
export default function SecurityZemraCode({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { socialAvailable } = useSocialLoginData();
  // One debounce wraps the whole result, so the code and the names left out change together.
  // Debounced apart, the list could belong to a different code than the one shown.
  const { zemraCode, leftOut } = useDebounced(useZemraCode(), calmMs);
  const { copy, copiedText } = useCopy();
  const title = fluent(`Zemra ${langText.Backup}`);

  const copyCode = async (): Promise<void> => {
    // The button's label doesn't change after copying, unlike on the phrase screen, so a toast
    // confirms it. A copy that reports failure shows no confirmation here.
    if (await copy(zemraCode)) showToast(copiedText);
  };
  // The word placed between the two parts of the closing note: social login for users of a social
  // service, passcode for the others.
  const key = socialAvailable ? langText.social_login : langText.Passcode;
  // The const assertion keeps center as a literal type. As a plain string it would not fit the
  // textAlign style.
  const centred = { width: '80%', textAlign: 'center' } as const;
  // The display limit depends on the length of the code: with 200 characters shortenText gets 65
  // as its last argument, with 201 it gets 300. An empty code gives an empty text, and the title
  // takes its place in the box.
  return (
    <MainContainer
      topBar="default"
      footerBarSelection="settings"
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        prefixHeading: langText.Settings,
        mainHeading: title,
        subHeading: langText.your_data_encrypted,
      }}
      content={
        <View style={{ width: '100%', alignItems: 'center', gap: 16 }}>
          <GenericText colors={colors} text={langText.zemra_code_note_2} fontSize={15} styles={centred} />
          <View
            testID="zemra_code"
            style={{
              width: '90%',
              padding: 16,
              borderWidth: 2,
              borderRadius: 12,
              borderColor: colors.primaryText,
              backgroundColor: colors.shadedBG,
            }}
          >
            <GenericText
              colors={colors}
              text={shortCode(zemraCode) || title}
              fontSize={16}
              fontWeight="600"
              styles={{ textAlign: 'center' }}
            />
          </View>
          {leftOut.map((name, place) => (
            <ErrorText
              // Names are not unique.
              key={place}
              colors={colors}
              testId="zemra_code_left_out"
              text={fluent(`# ${langText.Backup} ${langText.Failed}`, name)}
              styles={centred}
            />
          ))}
          <GenericText
            colors={colors}
            text={fluent(`${langText.zemra_code_note_3} ${key} ${langText.zemra_code_note_4}`)}
            fontSize={13}
            styles={centred}
          />
        </View>
      }
      footerButtons={{
        main: {
          text: zemraCode ? langText.copy_to_clipboard : `${langText.Loading}...`,
          // The button expects no result, so void marks the promise as deliberately not awaited.
          action: () => void copyCode(),
          disabled: !zemraCode,
          testId: 'zemra_code_copy',
        },
      }}
    />
  );
}
