/*
 * Shows a title and a text passed in by the calling screen. The header icon and the footer button
 * share one action, which goes back.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { GenericText } from '#/ui/atoms/GenericText';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';

/** A page with a title, a text and one button. */
export default function InfoDetailScreen({ navigation, route: { params } }: ScreenProps<'INFO_DETAIL_SCREEN'>) {
  const { colors } = useTheme();
  // With no parameters or no infoDetail the empty object keeps the destructuring from throwing,
  // and the title, the text and the button label are undefined.
  const { title, description, btnText } = params?.infoDetail ?? {};
  const back = () => Navigation.goToBack(navigation);
  return (
    <MainContainer
      topBar="default"
      headingBar={{ leftIcon: ImageUri.backIcon, leftAction: back, mainHeading: title }}
      content={
        <View style={{ width: '90%' }}>
          <GenericText colors={colors} text={description} fontSize={16} fontWeight="400" />
        </View>
      }
      footerButtons={{ main: { text: btnText, action: back, testId: 'info_done' } }}
    />
  );
}
