import { useMemo, useState } from 'react';
import { View } from 'react-native';
import { useLang } from '#/foundation/services/useLang';
import { GenericText } from '#/ui/atoms/GenericText';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { useIsLow } from '#/ui/frame/useEdges';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { MainSlider } from '#/ui/lists/MainSlider';
import type { SocialType } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { fendoxGuide, parvantaGuide, vexaGuide } from '../guides/appGuides';
import { backupDone } from '../guides/backupDone';
import type { Guide, GuideContext, GuideSlide } from '../guides/guide';
import { startGuide } from '../guides/startGuide';
import { TextParts } from '../TextParts';
import { ZemraLogo } from '../ZemraLogo';

const guides = {
  get_started: startGuide,
  backup_done: backupDone,
  fendox: fendoxGuide,
  parvanta: parvantaGuide,
  vexa: vexaGuide,
} satisfies Record<string, (context: GuideContext) => Guide>;

interface GuideParams {
  guideName: keyof typeof guides;
  socialType: SocialType;
}

const noGuide: Guide = { slides: [] };

/** Slides that are swiped, or moved by a button. Another guide begins with its own first one. */
export default function GuideScreen(props: ScreenProps<GuideParams>) {
  return <GuideSlides key={props.route.params?.guideName} {...props} />;
}

function GuideSlides({ navigation, route }: ScreenProps<GuideParams>) {
  const { guideName, socialType } = route.params ?? {};
  const { colors } = useTheme();
  const { langText } = useLang();
  const isLow = useIsLow();
  const [index, setIndex] = useState(0);
  const { slides, leave } = useMemo(
    () => (guideName && guides[guideName]?.({ navigation, colors, langText, socialType })) || noGuide,
    [guideName, navigation, colors, langText, socialType],
  );
  useBackControl({ customBackNav: () => (index > 0 ? setIndex(index - 1) : leave?.()) });

  const { mainButton, skipButton, hideBrandingLogo } = slides[index] ?? {};
  const goOn = () => setIndex(Math.max(0, Math.min(index + 1, slides.length - 1)));
  return (
    <MainContainer
      headingBar={{ hideHeadingBar: true, prefixHeading: 'GuideScreen', mainHeading: 'Guide Carousel' }}
      footerBarSelection="hide"
      content={
        <View style={{ flexGrow: 1, justifyContent: 'center' }}>{!hideBrandingLogo && !isLow && <ZemraLogo />}</View>
      }
      footerContent={
        <MainSlider
          bannersCount={slides.length}
          bannerIndex={index}
          setIndex={setIndex}
          slideItem={(at) => slides[at] && <Slide {...slides[at]} />}
        />
      }
      footerButtons={{
        main: { text: mainButton?.text ?? langText.Next, action: mainButton?.action ?? goOn },
        optional: skipButton,
      }}
    />
  );
}

const Slide = ({ topContent, headingText = [], descriptionText }: GuideSlide) => (
  <View style={{ width: '100%', alignItems: 'center' }}>
    {/* Room for the largest picture and the longest text, so that nothing moves from slide to slide. */}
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
