/*
 * Builds the introductions to three mini-apps from the texts and colours in the context. Each
 * builder supplies its slides in order, and `appGuide` adds the buttons and the way out. Both
 * kinds of button lead through the same action, which marks the introduction as read and opens the
 * app through `openGuided`.
 */
import { ImageUri } from '#/assets/pictures';
import { figure } from '#/ui/atoms/figure';
import { Navigation } from '#/ui/navigation/Navigation';
import type { Guide, GuideContext, GuideSlide } from './guide';
import { GuideImage } from './GuideImage';
import { markDone } from './guidesRead';
import { instead } from './instead';
import { onlyEnglish } from './onlyEnglish';

/** Opens the mini-apps that have an introduction. Each replaces the current screen. */
export const openGuided = {
  fendox: Navigation.goToFendox,
  parvanta: instead(Navigation.goToPVPortfolios),
  vexa: instead(Navigation.gotToVEXA),
};

/**
 * Derived from the keys above, so an app must be in `openGuided` before it can have an
 * introduction. `markDone` stores the same keys; renaming one loses the record that its
 * introduction was read.
 */
export type GuidedApp = keyof typeof openGuided;

/** An introduction to a mini-app. Each slide can open the app, and then the introduction is not shown again. */
function appGuide(name: GuidedApp, { navigation, langText }: GuideContext, slides: readonly GuideSlide[]): Guide {
  // Saving isn't awaited, so the app opens without delay. `markDone` catches its own errors, so a
  // failed save can't stop the app from opening; the introduction then just stays unread.
  const action = () => {
    void markDone(name);
    openGuided[name](navigation);
  };
  // Of four slides, those with index 0 to 2 get a skip button and keep the default main button,
  // which opens the next slide. Index 3 gets the main button that starts the app. These buttons
  // are spread after the slide, so they replace one of the same name that the slide brings along.
  // Leaving with the back key goes to the launcher and doesn't mark the introduction as read.
  return {
    leave: () => Navigation.goToAppScreen(navigation),
    screens: slides.map((slide, index) => ({
      ...slide,
      ...(index < slides.length - 1
        ? { skipButton: { text: langText.or_skip, action } }
        : { mainButton: { text: langText.get_started, action } }),
    })),
  };
}

export const fendoxGuide = (context: GuideContext): Guide => {
  const { fendox_guide_des_1, fendox_guide_des_2, fendox_guide_des_3, fendox_guide_des_4 } = context.langText;
  // The order of the array is the order on screen. These slides have no heading, just a picture
  // and its text.
  return appGuide('fendox', context, [
    { topContent: <GuideImage picture={ImageUri.fendoxBoard1New} />, descriptionText: fendox_guide_des_1 },
    { topContent: <GuideImage picture={ImageUri.fendoxBoard2New} />, descriptionText: fendox_guide_des_2 },
    { topContent: <GuideImage picture={ImageUri.fendoxBoard3New} />, descriptionText: fendox_guide_des_3 },
    { topContent: <GuideImage picture={ImageUri.fendoxBoard4New} />, descriptionText: fendox_guide_des_4 },
  ]);
};

export const parvantaGuide = (context: GuideContext): Guide => {
  // The texts are copied into the slides here, so the guide must be built again when the language
  // changes.
  const { pv_guide_des_1, pv_guide_des_2, pv_guide_des_3, pv_guide_des_4 } = context.langText;
  return appGuide('parvanta', context, [
    { topContent: <GuideImage picture={ImageUri.pv_guide_1} />, descriptionText: pv_guide_des_1 },
    { topContent: <GuideImage picture={ImageUri.pv_guide_2} />, descriptionText: pv_guide_des_2 },
    { topContent: <GuideImage picture={ImageUri.pv_guide_3} />, descriptionText: pv_guide_des_3 },
    { topContent: <GuideImage picture={ImageUri.pv_guide_4} />, descriptionText: pv_guide_des_4 },
  ]);
};

export function vexaGuide(context: GuideContext): Guide {
  const { langText, colors } = context;
  // Makes a heading part in the theme's accent colour; parts without a colour are left to the
  // default.
  const accent = (text: string) => ({ text, color: colors.newThemeColor });
  // A part that starts with a line break begins the second line of its heading, as in "Your Vote"
  // above "Your Power". "Through" becomes an empty part in languages other than English. The first
  // two pictures are drawn at 180 instead of the default 280.
  return appGuide('vexa', context, [
    {
      topContent: <GuideImage picture={ImageUri.vexaIcon} size={180} />,
      headingText: [{ text: langText.welcome_to }, accent(`\n${figure('V.E.X.A.')}`)],
      descriptionText: langText.vexa_guide_des_1,
    },
    {
      topContent: <GuideImage picture={ImageUri.vexa_guide_2} size={180} />,
      headingText: [{ text: langText.Earn }, { text: onlyEnglish('Through', langText) }, accent(langText.contribution)],
      descriptionText: langText.vexa_guide_des_2,
    },
    {
      topContent: <GuideImage picture={ImageUri.vexa_guide_3} />,
      headingText: [
        accent(langText.Your),
        { text: langText.Vote },
        accent(`\n${langText.Your}`),
        { text: langText.Power },
      ],
      descriptionText: langText.vexa_guide_des_3,
    },
    {
      topContent: <GuideImage picture={ImageUri.vexa_guide_4} />,
      headingText: [{ text: langText.Earn }, { text: langText.Weekly }, accent(langText.Rewards)],
      descriptionText: langText.vexa_guide_des_4,
    },
    {
      topContent: <GuideImage picture={ImageUri.vexa_guide_5} />,
      headingText: [accent(langText.start_Earning), { text: langText.Today }],
      descriptionText: langText.vexa_guide_des_5,
    },
  ]);
}
