import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { GenericText } from '#/ui/atoms/GenericText';
import { MainContainer } from '#/ui/frame/MainContainer';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';

/** Stands in for a screen that is not built yet. */
export default function Placeholder({ navigation, route }: ScreenProps) {
  const { langText } = useLang();
  return (
    <MainContainer
      disableAnalytics
      topBar="default"
      headingBar={{
        leftIcon: navigation.canGoBack() ? ImageUri.backIcon : undefined,
        leftAction: () => Navigation.goToBack(navigation),
      }}
      content={
        <View
          testID={`placeholder_${route.name}`}
          style={{ flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 8 }}
        >
          <GenericText text={langText.coming_soon} fontSize={24} fontWeight="800" />
          <GenericText text={route.name} />
        </View>
      }
    />
  );
}
