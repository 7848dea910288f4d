/*
 * Builds the six onboarding slides from the current texts and colours. Headings are lists of
 * parts, some in the accent colour, and the top part is a picture or a small sample of the app's
 * own interface. Every slide offers a way to `finishStartGuide`: the last through its main button,
 * the others by skipping.
 */
import { Image } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { AppCards } from './AppCards';
import { finishStartGuide } from './finishStartGuide';
import type { Guide, GuideContext, GuideSlide } from './guide';
import { GuideImage } from './GuideImage';
import { SampleZakat } from './SampleZakat';

/** The onboarding slides: shows what the app can do, after the first wallet was created. */
export function startGuide({ navigation, colors, langText, socialType }: GuideContext): Guide {
  const accent = (text: string) => ({ text, color: colors.newThemeColor });
  // Skipping and finishing do the same, so skipping doesn't get round the setup of a passcode or
  // social login. `socialType` is handed on because it decides between those two when there is no
  // passcode yet.
  const finish = () => finishStartGuide(navigation, socialType);
  // Each top part is 280 high, by its own style or the default of `GuideImage`, which keeps the
  // height equal from slide to slide. The shop picture is wider than its container, at 112%, and
  // is cropped to fill its box. A line break at the start of a part begins the second line of the
  // heading.
  const slides: GuideSlide[] = [
    {
      topContent: <GuideImage picture={ImageUri.zemraGuideFindRequestHalalTokens} />,
      headingText: [
        accent(langText.Find),
        { text: langText.or },
        accent(langText.Request),
        { text: `\n${langText.Halal} ${langText.Tokens}` },
      ],
      descriptionText: langText.find_request_tokens_note,
    },
    {
      topContent: <GuideImage picture={ImageUri.zemraGuideBuyGoldSilver} />,
      headingText: [
        { text: langText.Buy },
        accent(langText.Gold),
        { text: '&' },
        accent(langText.Silver),
        { text: `\n${langText.as_low_as}` },
        accent('$10'),
      ],
      descriptionText: langText.buy_gold_silver_guide_note,
    },
    {
      topContent: (
        <Image
          source={ImageUri.storeCardsExample}
          resizeMode="cover"
          tintColor={colors.primaryText}
          style={{ width: '112%', height: 280 }}
        />
      ),
      headingText: [accent(langText.Shop), { text: '&' }, accent(langText.Live), { text: `\n${langText.with_crypto}` }],
      descriptionText: langText.shop_live_crypto_note,
    },
    {
      topContent: <AppCards />,
      headingText: [accent(langText.access_exclusive), { text: langText.apps_tailored_you }],
      descriptionText: langText.access_apps_guide_note,
    },
    {
      topContent: <GuideImage picture={ImageUri.zemraGuideGrowWealth} />,
      headingText: [accent(langText.Grow), { text: langText.wealth_without_risk }],
      descriptionText: langText.grow_wealth_risk_note,
    },
    {
      topContent: <SampleZakat />,
      headingText: [accent(langText.easy_zakat), { text: langText.directly_on_crypto }],
      descriptionText: langText.easy_zakat_directly_note,
      mainButton: { text: langText.Continue, action: finish },
    },
  ];
  // Shared by the slides that have no main button of their own.
  const skipButton = { text: langText.or_skip, action: finish };
  // A slide with its own main button is the end and gets no skip button. Slides one to five get
  // one, and their main button stays the default that opens the next slide. There is no `leave`,
  // so the back key does nothing on the first slide.
  return { screens: slides.map((slide) => (slide.mainButton ? slide : { ...slide, skipButton })) };
}
