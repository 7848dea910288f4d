/*
 * Shows a document of the programme as a single tappable row, built as a MainList with one entry.
 * A tap opens the given address in the in-app frame screen, under the Ambassador and Policies
 * headings and with the referral tab selected in the footer.
 */
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import { useScreenNavigation } from '#/ui/navigation/ScreenNavigation';

/** Link to one of the programme's documents. */
export function PolicyLink({
  text,
  url,
  testId,
  width,
}: {
  text: string;
  url: string;
  testId: string;
  /**
   * Handed to the list as maxWidthPer. The declarations pass 100, as their input fields do
   * elsewhere in the form; without it the list gets undefined.
   */
  width?: number;
}) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const navigation = useScreenNavigation();
  const open = () =>
    Navigation.goToIFRAME(navigation, {
      url,
      prefixHeading: langText.Ambassador,
      mainHeading: langText.Policies,
      footerBarSelection: 'referral',
    });
  return (
    <MainList
      maxWidthPer={width}
      list={[
        {
          testId,
          img: ImageUri.docsIcon,
          tintMainImg: colors.primaryText,
          imgNotRound: true,
          t1: text,
          icon: ImageUri.forwardArrow,
          iconSize: 20,
          tintRightIcon: colors.primaryText,
          iconRTL: true,
          action: open,
        },
      ]}
    />
  );
}
