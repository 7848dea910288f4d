/*
 * Gets one text from a QR code, by camera or from a stored picture, and hands it to the screen
 * named in the parameters. On mount it checks the camera permission and asks for it if needed; the
 * preview runs just while permission is given and the screen has focus. Both sources end in the
 * same function, which accepts the first non-blank text and ignores later ones. Pressing the
 * camera area asks for permission again.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Image, StyleSheet } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { showToast } from '#/foundation/toast';
import { askForCamera, CodeCamera, isCameraAllowed } from '#/platform/camera';
import { pickPictureCode } from '#/platform/pictureCode';
import { GenericText } from '#/ui/atoms/GenericText';
import { Tap } from '#/ui/atoms/Tap';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { Navigation } from '#/ui/navigation/Navigation';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { handBack } from '../assets/handBack';

/** Scans one QR code with the camera or from a picture, and returns its text, unchecked, to the screen that asked. */
export default function QRCodeScan({ navigation, route: { params = {} } }: ScreenProps<'QR_CODE_SCAN'>) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const focused = useFocused();
  /** Camera permission; undefined until the phone has answered. */
  const [isAllowed, setAllowed] = useState<boolean>();
  const [torch, setTorch] = useState(false);
  // A ref, not state: it changes at once, so a second report that arrives before the next render
  // is already turned away.
  const isTaken = useRef(false);

  // Refusal and failure both end with isAllowed at false, which brings up the note asking the user
  // to press. That press runs this function again.
  const ask = async (): Promise<void> => {
    try {
      const isGranted = await askForCamera();
      setAllowed(isGranted);
      if (!isGranted) showToast(langText.camera_permission_denied, 'long');
    } catch {
      setAllowed(false);
      showToast(langText.camera_permission_denied);
    }
  };
  // Looks up the permission first, so a user who has already granted it isn't asked again. A
  // failing lookup counts as not granted and falls through to asking. As an effect event it sees
  // the current language without making the effect run again.
  const begin = useEffectEvent(async () => {
    if (await isCameraAllowed().catch(() => false)) setAllowed(true);
    else await ask();
  });
  useEffect(() => {
    // The delay of zero lets the cleanup cancel the start if the screen is unmounted right away.
    // With React's strict mode, which mounts twice in development, the permission is thus
    // requested once.
    const timer = setTimeout(() => void begin());
    return () => clearTimeout(timer);
  }, []);

  // The camera reports the same code many times, and a picture may finish decoding meanwhile: only the first text
  // counts.
  const take = (text: string): void => {
    // The focus test drops a picture that finishes decoding after the user has left, as handing it
    // back then would navigate from a screen that is no longer in front.
    if (isTaken.current || !navigation.isFocused()) return;
    const found = text.trim();
    // A blank text leaves the flag down, so scanning can go on after the toast. For ' abc ' the
    // flag goes up and 'abc' is handed back.
    isTaken.current = found !== '';
    if (found) handBack(navigation, params, found);
    else showToast(langText.please_try_again);
  };
  const readPicture = async (): Promise<void> => {
    // Two outcomes without a text are kept apart: an error becomes an empty string, which take
    // answers with the try-again toast, while null ends quietly.
    const text = await pickPictureCode().catch(() => '');
    if (text !== null) take(text);
  };

  return (
    <MainContainer
      footerBarSelection="settings"
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        prefixHeading: langText.qr_scanner,
        mainHeading: langText.scan_qr_code,
        subHeading: params.description,
        rightIcon: torch ? ImageUri.flashOn : ImageUri.flashOff,
        rightAction: () => setTorch(!torch),
        // The language tables have no word for the torch. Screen readers name this emoji in the user's language.
        rightIconName: `${langText.Switch} 🔦`,
        rightIconTestId: 'scan_torch',
      }}
      content={
        <Tap
          testID="scan_camera"
          accessibilityLabel={langText.click_request_permission}
          activeOpacity={1}
          onPress={() => void ask()}
          style={[styles.camera, { backgroundColor: colors.shadedBG }]}
        >
          {isAllowed && focused && <CodeCamera torch={torch} onCode={take} />}
          <Image source={ImageUri.scanBackground} tintColor={colors.newThemeColor} style={styles.frame} />
          {isAllowed === false && (
            <GenericText
              colors={colors}
              text={langText.click_request_permission}
              fontSize={16}
              fontWeight="600"
              styles={styles.note}
            />
          )}
        </Tap>
      }
      footerButtons={{
        main: { text: langText.select_image, action: () => void readPicture(), testId: 'scan_picture' },
      }}
    />
  );
}

/**
 * The camera box is square and clips its content to the rounded corners. The frame lies over it,
 * centred by its numbers: 10% offset, 80% size and 10% left on the far side.
 */
const styles = StyleSheet.create({
  camera: { width: '90%', aspectRatio: 1, justifyContent: 'center', borderRadius: 16, overflow: 'hidden' },
  frame: { position: 'absolute', top: '10%', start: '10%', width: '80%', height: '80%' },
  note: { alignSelf: 'center', maxWidth: '60%', textAlign: 'center' },
});
