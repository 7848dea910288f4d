/*
 * Shows a guide as a carousel whose slides come from useGuideScreen, with one index deciding which
 * slide, spoken text and buttons are current. Swiping, the main button and the back control all
 * move that same index, so they can't disagree. Leaving the guide is up to a slide's own button
 * action or to the leave function that the hook may return.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { useLang } from '#/foundation/services/useLang';
import { say } from '#/platform/say';
import { GenericText } from '#/ui/atoms/GenericText';
import { ZemraLogo } from '#/ui/atoms/ZemraLogo';
import { MainContainer } from '#/ui/frame/MainContainer';
import { useIsLow } from '#/ui/frame/useSafeArea';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { MainSlider } from '#/ui/lists/MainSlider';
import type { ScreenProps } from '#/ui/navigation/screens';
import type { GuideSlide } from '../guides/guide';
import { useGuideScreen } from '../guides/useGuideScreen';
import { sloganOf, TextParts } from '../splash/TextParts';

/** A carousel of slides, moved by swipe or button. Another guide starts at its first slide. */
export default function GuideScreen(props: ScreenProps<'GUIDE_SCREEN'>) {
  // The guide's name as key makes React mount a fresh GuideSlides when the name changes. Without
  // it the index would survive, and a new guide could open in its middle or past its end.
  return <GuideSlides key={props.route.params?.guideName} {...props} />;
}

function GuideSlides({ navigation, route }: ScreenProps<'GUIDE_SCREEN'>) {
  const { langText } = useLang();
  const isLow = useIsLow();
  // Counts from 0 and is shared by the slider, the buttons and the back control.
  const [index, setIndex] = useState(0);
  const { screens, leave } = useGuideScreen({ navigation, ...route.params });
  // Back goes one slide down, so from index 2 to 1. On the first slide it calls leave instead, or
  // does nothing if there is none.
  useBackControl({ customBackNav: () => (index > 0 ? setIndex(index - 1) : leave?.()) });

  // With no slide at this index, as in an empty guide, all fields fall back to undefined or an
  // empty text, and the main button gets its default label and action.
  const { headingText, descriptionText = '', mainButton, skipButton, hideBrandingLogo } = screens[index] ?? {};
  // Read aloud for screen readers, as the focus stays on the button.
  useEffect(() => say(descriptionText), [descriptionText]);
  // The default for slides without an action of their own. It stops at the last slide: of four
  // slides, index 3 gives min(4, 3) = 3 and stays put, so a last slide needs its own action to
  // lead out of the guide. An empty guide leaves at once.
  const goOn = () => (screens.length > 0 ? setIndex(Math.min(index + 1, screens.length - 1)) : leave?.());
  return (
    <MainContainer
      spokenName={headingText ? sloganOf(headingText) : descriptionText}
      headingBar={{ hideHeadingBar: true, prefixHeading: 'GuideScreen', mainHeading: 'Guide Carousel' }}
      footerBarSelection="hide"
      content={
        <View style={{ flexGrow: 1, justifyContent: 'center' }}>{!hideBrandingLogo && !isLow && <ZemraLogo />}</View>
      }
      footerContent={
        <MainSlider
          bannersCount={screens.length}
          bannerIndex={index}
          setIndex={setIndex}
          slideItem={(at) => screens[at] && <Slide {...screens[at]} />}
        />
      }
      footerButtons={{
        isGuide: true,
        main: { text: mainButton?.text ?? langText.Next, action: mainButton?.action ?? goOn },
        optional: skipButton,
      }}
    />
  );
}

/**
 * Draws one slide without knowing its index or the buttons, which belong to the surrounding
 * screen. A missing heading counts as an empty list of parts.
 */
const Slide = ({ topContent, headingText = [], descriptionText }: GuideSlide) => (
  <View style={{ width: '100%', alignItems: 'center' }}>
    {/* Reserves space for the largest picture and the longest text, so that the layout doesn't jump. */}
    <View style={{ width: '100%', minHeight: 280, alignItems: 'center', justifyContent: 'flex-end' }}>
      {topContent}
    </View>
    <View style={{ minHeight: 160, alignItems: 'center' }}>
      <TextParts parts={headingText} styles={{ width: 220, marginTop: 16 }} />
      <GenericText
        text={descriptionText}
        fontSize={16}
        fontWeight="600"
        styles={{ width: 300, marginTop: 12, textAlign: 'center' }}
      />
    </View>
  </View>
);
