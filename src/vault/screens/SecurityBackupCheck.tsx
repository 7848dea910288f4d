/*
 * Lays out a plain page with a progress bar, four points to read and a Continue button. It keeps
 * no state and writes nothing: Continue just opens the confirmation of the phrase, and the back
 * arrow returns to the previous screen.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { ProgressBar } from '#/ui/frame/ProgressBar';
import { NotesFrame } from '#/ui/lists/NotesFrame';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';

/** Explains what a recovery phrase means, before the user confirms that it is written down. */
export default function SecurityBackupCheck({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { Secure, Your, Wallet, backup_point_1, backup_point_2, backup_point_3, backup_point_4 } = langText;
  // Joined from single translated words. The same text serves as the spoken name and as the
  // progress bar's heading, because the regular heading bar is hidden.
  const heading = fluent(`${Secure} ${Your} ${Wallet}`);
  // The progress of 0.8 continues the backup path: the second half of the phrase stands at 0.6,
  // this page at 0.8, and the quiz at 0.92 until it is solved.
  return (
    <MainContainer
      spokenName={heading}
      topBar="placeholder"
      footerBarSelection="hide"
      headingBar={{ prefixHeading: langText.Backup, mainHeading: langText.Checklist, hideHeadingBar: true }}
      content={
        <>
          <ProgressBar
            colors={colors}
            arrowButtonText={langText.Back}
            arrowButtonAction={() => Navigation.goToBack(navigation)}
            progressPercent={0.8}
            heading={heading}
            subHeading={langText.self_custody_note}
          />
          <View style={{ height: 16 }} />
          <NotesFrame
            colors={colors}
            image={ImageUri.avatarPassword}
            headingText={langText.understand_agree}
            points={[backup_point_1, backup_point_2, backup_point_3, backup_point_4]}
          />
        </>
      }
      footerButtons={{
        main: {
          text: langText.Continue,
          // No record is made here that the points were read. The wallet is marked as backed up
          // after the quiz.
          action: () => Navigation.goToSecurityConfirmKeyPhrase(navigation),
          testId: 'backup_check_continue',
        },
      }}
    />
  );
}
