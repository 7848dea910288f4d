/*
 * Asks a new user to pick between a guided tour and going straight on, each drawn as a bordered
 * box with its own button. Both ways carry the route's socialType along, so whatever follows still
 * gets it. Going back is blocked here, which leaves the two buttons as the ways forward that this
 * screen draws.
 */
import { Image, View, type ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { ArrowButton } from '#/ui/atoms/ArrowButton';
import { GenericText } from '#/ui/atoms/GenericText';
import { Icon } from '#/ui/atoms/Icon';
import { useTheme } from '#/ui/atoms/useTheme';
import { ZemraLogo } from '#/ui/atoms/ZemraLogo';
import { MainContainer } from '#/ui/frame/MainContainer';
import { useIsLow } from '#/ui/frame/useSafeArea';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { finishStartGuide } from '../guides/finishStartGuide';

/** Onboarding after the first wallet: take the tour or skip it. */
export default function GetStartedGuide({ navigation, route }: ScreenProps<'GET_STARTED_GUIDE'>) {
  const { colors } = useTheme();
  const { langText } = useLang();
  // On a low screen the logo is left out, which keeps the height for the heading and the two
  // choices.
  const isLow = useIsLow();
  // The route may come without parameters. The empty object keeps the destructuring from throwing,
  // and socialType is then undefined in both actions.
  const { socialType } = route.params ?? {};
  // A back press doesn't leave the screen; the message tells the user to pick one of the choices
  // instead.
  useBackControl({ preventDefaultBack: true, message: langText.select_to_proceed });
  return (
    <MainContainer
      spokenName={langText.are_you_new_note}
      headingBar={{ hideHeadingBar: true, prefixHeading: 'GuideScreen', mainHeading: 'Guide Carousel' }}
      footerBarSelection="hide"
      content={
        <View style={{ flexGrow: 1, width: '90%', alignItems: 'center', justifyContent: 'center' }}>
          {!isLow && <ZemraLogo />}
          <GenericText
            text={langText.are_you_new_note}
            isHeading
            fontSize={24}
            fontWeight="800"
            styles={{ width: '75%', marginTop: 16, textAlign: 'center' }}
          />
          <GenericText
            text={langText.choose_to_start_note}
            fontSize={14}
            fontWeight="600"
            styles={{ marginTop: 8, marginBottom: 8, textAlign: 'center' }}
          />
          <Choice
            picture={ImageUri.mapIcon}
            heading={langText.explore_zemra_wallet}
            description={langText.guided_tutorial_note}
            button={langText.learn_more}
            onPress={() => Navigation.goToGuideScreen(navigation, { guideName: 'get_started', socialType })}
          />
          <Choice
            picture={ImageUri.glassesIcon}
            heading={langText.take_me_note}
            description={langText.select_get_app_note}
            button={langText.get_started}
            onPress={() => finishStartGuide(navigation, socialType)}
          />
        </View>
      }
      footerContent={
        <View style={{ alignItems: 'center', marginBottom: 16 }}>
          <GenericText text={langText.powered_by} fontSize={10} />
          <Image
            source={ImageUri.kovaStartLogo}
            resizeMode="contain"
            tintColor={colors.primaryText}
            style={{ width: 121, height: 38 }}
          />
        </View>
      }
    />
  );
}

/**
 * What one box needs. The texts arrive already translated, since Choice itself doesn't look up the
 * language.
 */
interface ChoiceProps {
  picture: ImageSourcePropType;
  heading: string;
  description: string;
  button: string;
  /**
   * Runs on a press of the box's button; the box around it doesn't react to taps.
   */
  onPress: () => void;
}

/**
 * Takes its colours from the theme itself, so the caller passes content and an action but no
 * styling. The picture is tinted with the text colour and therefore has to work as a single-colour
 * shape. The button sits at the end edge, below the description.
 */
function Choice({ picture, heading, description, button, onPress }: ChoiceProps) {
  const { colors } = useTheme();
  return (
    <View
      style={{
        width: '90%',
        gap: 8,
        marginTop: 16,
        padding: 16,
        borderWidth: 1,
        borderRadius: 16,
        borderColor: colors.listBorder,
      }}
    >
      <Icon image={picture} size={34} tintColor={colors.primaryText} />
      <GenericText text={heading} fontSize={20} fontWeight="600" styles={{ width: '75%' }} />
      <GenericText text={description} />
      <ArrowButton text={button} arrow="right" onPress={onPress} style={{ alignSelf: 'flex-end', marginTop: 8 }} />
    </View>
  );
}
