/*
 * Leads to two legal texts and records that the user pressed OK. Each row hands InfoDetailWeb a
 * title and a key, and that screen looks the text up, so nothing is fetched here. The header's
 * back icon leaves without recording anything.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { saveTexts, textName } from '#/foundation/storage/cache';
import { GenericText } from '#/ui/atoms/GenericText';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { forwardArrow } from '#/ui/lists/forwardArrow';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';

/** Links to the terms of service and the privacy policy, and stores that the user has seen them. */
export default function Legal({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const back = () => Navigation.goToBack(navigation);
  // Builds one row. The description is both the key that InfoDetailWeb looks up in the server
  // settings and the end of the test id, as in legal_privacyPolicy, so renaming it affects both.
  const page = (title: string, description: 'termsAndConditions' | 'privacyPolicy'): listButtonObj => ({
    t1: title,
    ...forwardArrow(colors),
    action: () => Navigation.goToInfoDetailWeb(navigation, { title, description }),
    testId: `legal_${description}`,
  });
  return (
    <MainContainer
      footerBarSelection="settings"
      headingBar={{ leftIcon: ImageUri.backIcon, leftAction: back, mainHeading: langText.Legal }}
      content={
        <>
          <View style={{ width: '90%', marginBottom: 24 }}>
            <GenericText colors={colors} text={langText.legal_note} fontSize={20} fontWeight="400" />
          </View>
          <MainList
            list={[
              page(langText.terms_service, 'termsAndConditions'),
              { ...page(langText.privacy_policy, 'privacyPolicy'), borderTop: true },
            ]}
          />
        </>
      }
      footerButtons={{
        main: {
          text: langText.OK,
          action: () => {
            // Stored as the text "true", not as a boolean. The page closes without waiting for the
            // write.
            void saveTexts({ [textName('legalAccept')]: 'true' });
            back();
          },
          testId: 'legal_ok',
        },
      }}
    />
  );
}
