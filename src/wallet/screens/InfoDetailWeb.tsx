/*
 * Renders a page of HTML from the server settings in the store, with links opened through
 * goToBrowser. The caller passes a title and a key, not the text itself.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { goToBrowser } from '#/foundation/browser';
import { useLang } from '#/foundation/services/useLang';
import { useAppSelector } from '#/foundation/store/hooks';
import { MainContainer } from '#/ui/frame/MainContainer';
import { HtmlText } from '#/ui/html/HtmlText';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';

/** A page whose text comes from the backend, such as the terms of service. */
export default function InfoDetailWeb({ navigation, route: { params } }: ScreenProps<'INFO_DETAIL_WEB'>) {
  const { langText } = useLang();
  // Serves as the key of the page, for example privacyPolicy from the Legal screen.
  const { title, description = '' } = params?.infoDetail ?? {};
  // Follows the store, so a text that arrives while the page is open replaces the content_outdated
  // notice. A value that is not a string leaves the notice in place.
  const page = useAppSelector(({ setting }) => setting.serverSettings[description]);
  return (
    <MainContainer
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        mainHeading: title,
      }}
      content={
        <View testID="info_page" style={{ width: '80%' }}>
          <HtmlText
            html={(typeof page === 'string' && page) || langText.content_outdated}
            fontSize={12}
            fontWeight="700"
            openLink={goToBrowser}
          />
        </View>
      }
    />
  );
}
