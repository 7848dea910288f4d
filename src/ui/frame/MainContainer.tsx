/*
 * Draws what surrounds a screen's content: background, notice, bars, scrolling area, footer, popup
 * sheet and loader. The outer component reads the focus, logs the visit and passes both focus and
 * a fixed name to a memoized frame, which lays out the parts. Small hooks turn the refresh props
 * into handlers for the scrolling area, while the notice and the top bar read their own state from
 * hooks. An open popup covers the rest of the frame, and toasts are then told to keep clear of the
 * popup's buttons instead of the footer's.
 */
import { memo, useEffect, useRef, useState, type ReactNode } from 'react';
import { View, type DimensionValue, type ImageSourcePropType, type ScrollView } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { getAppVersion } from '#/foundation/phone';
import { eventName, screenName } from '#/foundation/services/useAnalytics';
import { isOnlineCheck, useIsOnline } from '#/foundation/services/useIsOnline';
import { useLang } from '#/foundation/services/useLang';
import { useNotification } from '#/foundation/services/useNotification';
import { useStaging } from '#/foundation/services/useStaging';
import { useAppSelector } from '#/foundation/store/hooks';
import type { LangText } from '#/i18n/keys';
import { platformOS } from '#/platform/device';
import { useTheme } from '../atoms/useTheme';
import { useKeyboardListener } from '../inputs/useKeyboardListener';
import { useSpoken } from '../inputs/useSpoken';
import { useFocused, useScreenNavigation } from '../navigation/ScreenNavigation';
import type { FooterNavTypes } from '../navigation/screens';
import { TutorialOverlay } from '../tours/TutorialOverlay';
import { useTutorial } from '../tours/useTutorial';
import { BackgroundGrad } from './BackgroundGrad';
import { covered } from './covered';
import { defaultNav } from './defaultNav';
import { FooterButtons, type footerButtonsParm } from './FooterButtons';
import { FooterNav } from './FooterNav';
import { FrameGuard } from './FrameGuard';
import { createThrottle, isBar, noticeText, screenNameOf, spaceBelow, spaceUnder, headingOf } from './frameRules';
import { Loader } from './Loader';
import { LoadingIndicator } from './LoadingIndicator';
import type { footerTabType, TopNavBarParm } from './navParts';
import { PopupRollup } from './PopupRollup';
import { ScrollArea } from './ScrollArea';
import { keepClearOf } from './toasts';
import { TopNavBar } from './TopNavBar';
import { TopNotice } from './TopNotice';
import { useSafeArea } from './useSafeArea';
import { useEntry } from './useEntry';

export interface MainContainerParm {
  /** The screen's name for screen readers, if its headings don't tell. */
  spokenName?: string;
  /** Blocks the app. Use it only while money or keys are in use. */
  loading?: boolean;
  /** A small loading sign below the content, which stays usable. */
  loadingSoft?: boolean;
  /** True: the user can pull even without `pullRefresh`. False: no refresh indicator at the top. */
  loadingTop?: boolean;
  /**
   * The route of the current tab. With 'hide' the frame itself keeps the bottom safe area. Until a
   * passcode is set, 'hide' replaces whatever is given here.
   */
  footerBarSelection?: FooterNavTypes;
  /** "spaced" and "placeholder" leave space for a bar. */
  topBar?: 'default' | 'spaced' | 'placeholder' | TopNavBarParm;
  /** Overrides parts of the default top bar. */
  topBarAdd?: TopNavBarParm;
  /**
   * A second bar, below `topBar`. Its value at the first render gives the name used for analytics.
   */
  headingBar?: TopNavBarParm;
  /** Below the headings. It doesn't scroll. */
  bannerContent?: ReactNode;
  content?: ReactNode;
  /**
   * Fixed below the scrolling area, unless `footerInContent` moves them to its end.
   */
  footerButtons?: footerButtonsParm;
  /** The footer buttons scroll with the content. */
  footerInContent?: boolean;
  /** Between the scrolling area and the footer buttons. */
  footerContent?: ReactNode;
  /**
   * With a picture, there is no soft edge below the heading bar.
   */
  backgroundImage?: ImageSourcePropType;
  /**
   * May return a promise: the refresh indicator then stays until the promise settles.
   */
  pullRefresh?: () => unknown;
  /** Loads more, at the end of a drag. */
  scrollRefresh?: () => unknown;
  /** Minimum time between two such loads, in ms. */
  minRefresh?: number;
  flexGrowDisabled?: boolean;
  /**
   * The sheet is open as long as `content` is truthy.
   */
  popupRollup?: {
    content?: ReactNode;
    /** For screen readers, if it has no heading. */
    name?: string;
    /**
     * Called for a press beside the sheet, among others. The sheet doesn't close by itself: the
     * owner has to take `content` away.
     */
    closeAction?: () => void;
    /**
     * These stay below the sheet's scrolling content.
     */
    buttons?: footerButtonsParm;
    backgroundColor?: string;
    /**
     * 70% if not given. The sheet is never higher than 85%.
     */
    height?: DimensionValue;
  };
  /**
   * Stops the screen event and the events of the footer and popup buttons. The online check on
   * focus still runs.
   */
  disableAnalytics?: boolean;
  /** Any change scrolls back to the top. */
  scrollToTop?: unknown;
}

/** The frame of every screen. While another screen covers it, it doesn't render again. */
export function MainContainer(props: MainContainerParm) {
  const focused = useFocused();
  // Kept from the first render, so a heading that changes later is still logged as the same
  // screen.
  const [name] = useState(() => screenNameOf(props.headingBar));
  const { disableAnalytics = false } = props;
  // Runs again whenever the screen gets the focus back, so a return to it counts as another visit.
  // The timeouts let the current work finish first.
  useEffect(() => {
    if (!focused) return;
    setTimeout(() => void isOnlineCheck());
    if (!disableAnalytics) setTimeout(() => screenName({ name, type: 'MainContainer' }));
  }, [focused, disableAnalytics, name]);
  return <Frame {...props} focused={focused} name={name} />;
}

interface FrameProps extends MainContainerParm {
  focused: boolean;
  name: string;
}

/**
 * True means "skip this render". Losing the focus still renders once, which removes the tutorial
 * overlay, and getting it back renders with the newest props. Changes of props in between are
 * skipped. This compares props alone: state, store values and contexts read inside the frame can
 * still render it.
 */
const Frame = memo(DrawnFrame, (before, after) => !before.focused && !after.focused);

function DrawnFrame(props: FrameProps) {
  const { focused, name, loading, loadingSoft, headingBar, footerButtons, footerInContent, popupRollup } = props;
  const { colors } = useTheme();
  const { top, bottom } = useSafeArea();
  const navigation = useScreenNavigation();
  const { langText } = useLang();
  // Kept in state, so that the footer bar gets the same array at each render.
  const [tabs] = useState(() => footerTabs(langText));
  const { isKeyboardVisible } = useKeyboardListener();
  const { tutorialRegister } = useTutorial();
  // The selector returns an id and not an object, so other changes to the tutorial state don't
  // render the frame.
  const tour = useAppSelector(({ tutorial }) => (tutorial.isActive ? tutorial.currentTour?.id : undefined));
  const scrollRef = useRef<ScrollView>(null);
  // What toasts keep clear of while no popup is open: the box around `footerContent` if there is
  // one, otherwise the fixed footer buttons. Buttons that scroll with the content never take it.
  const buttonsRef = useRef<View>(null);
  const loadMore = useLoadMore(props);
  const pull = usePull(props);
  // Nothing is stored before the first passcode, so a wallet created behind one of the tabs would be lost after a
  // restart.
  const isUnlocked = useAppSelector(({ passcode }) => passcode.passCodeDetail.password !== undefined);
  const footerBarSelection = isUnlocked ? props.footerBarSelection : 'hide';

  // Also runs after mounting. A missing navigation counts as focused. `scrollToTop` is compared by
  // identity, so an object built anew at each render would scroll up each time.
  useEffect(() => {
    if (navigation?.isFocused() ?? true) scrollRef.current?.scrollTo({ y: 0, animated: true });
  }, [props.scrollToTop, navigation]);

  // Looks at the prop and not at the value above, so the tab still gives the screen its spoken
  // name while the bar is hidden for want of a passcode.
  const tab = tabs.find(({ route }) => route === props.footerBarSelection);
  // The first name that isn't null or undefined wins: the explicit one, then the headings, then
  // the tab. An empty `spokenName` therefore stays empty.
  const entry = useEntry(focused && !loading, props.spokenName ?? headingOf(props) ?? tab?.text ?? '', 'main');

  const popupButtonsRef = useRef<View>(null);
  const isPopupOpen = Boolean(popupRollup?.content);
  // Depends on the focus, so that a covered screen doesn't claim the toasts' place and a screen
  // that is shown again claims it back.
  useEffect(() => {
    if (focused) keepClearOf(isPopupOpen ? popupButtonsRef : buttonsRef);
  }, [focused, isPopupOpen]);

  // Takes the event first and the button's text later: 'FOOTER_CTA_CLICK' on a screen named 'Send'
  // with the text 'Next' gives 'FOOTER_CTA_CLICK_Send_Next'.
  const log = (event: string) => (text: string) => {
    if (!props.disableAnalytics) eventName(`${event}_${name}_${text}`);
  };
  // Built once and placed once: in the scrolling area or below it, depending on `footerInContent`.
  const buttons = (
    <FooterButtons
      ref={footerInContent || props.footerContent ? undefined : buttonsRef}
      colors={colors}
      buttons={footerButtons}
      isCovered={isPopupOpen || loading}
      eventName={log('FOOTER_CTA_CLICK')}
      onButtonLayout={tour === 'aerivo' || tour === 'zakat_calculator' ? tutorialRegister : undefined}
    />
  );
  // Only right below a heading, and on a plain background.
  const softEdge =
    headingBar && isBar(headingBar) && !props.bannerContent && !props.backgroundImage ? spaceUnder(headingBar) : 0;
  // Uses the selection after the passcode check, so no space is asked for a bar that isn't shown.
  const space = spaceBelow({ footerBarSelection, isKeyboardVisible, loadsMore: Boolean(props.scrollRefresh) });
  return (
    <View {...entry} style={{ flex: 1 }}>
      <BackgroundGrad bgColour={colors.newThemeBG} bgImage={props.backgroundImage} fullPage />
      <View
        {...covered(isPopupOpen)}
        style={{
          flex: 1,
          width: '100%',
          alignItems: 'center',
          paddingTop: startsEmpty(props) ? top : Math.max(top, 12),
          // The tab bar keeps its own distance from the edge (safe area).
          paddingBottom: footerBarSelection === 'hide' ? bottom : 0,
        }}
      >
        <FrameGuard name={name}>
          <Notice />
          <TopBar topBar={props.topBar} topBarAdd={props.topBarAdd} />
          {headingBar && <TopNavBar {...headingBar} center colors={colors} tutorialRegister={tutorialRegister} />}
        </FrameGuard>
        {props.bannerContent}
        <ScrollArea
          colors={colors}
          scrollRef={scrollRef}
          spaceBelow={space}
          softEdge={softEdge}
          flexGrowDisabled={props.flexGrowDisabled}
          onDragEnd={loadMore}
          pull={pull}
        >
          {props.content}
          <LoadingIndicator colors={colors} hidden={!loadingSoft} staysInView={!pull?.refreshing} />
          {footerInContent && buttons}
        </ScrollArea>
        {props.footerContent && (
          <View ref={buttonsRef} collapsable={false} style={{ width: '100%', alignItems: 'center' }}>
            {props.footerContent}
          </View>
        )}
        <FrameGuard name={name}>
          {!footerInContent && buttons}
          <FooterNav
            colors={colors}
            navigation={navigation}
            buttons={tabs}
            // Android moves it above the keyboard, where space is short.
            footerBarSelection={isKeyboardVisible && platformOS === 'android' ? 'hide' : footerBarSelection}
            tutorialRegister={tour === 'dashboard' ? tutorialRegister : undefined}
          />
        </FrameGuard>
      </View>
      <PopupRollup
        colors={colors}
        name={popupRollup?.name}
        closeAction={popupRollup?.closeAction}
        backgroundColor={popupRollup?.backgroundColor}
        height={popupRollup?.height}
        contentScroll={popupRollup?.content}
        contentFixed={
          <FooterButtons
            ref={popupButtonsRef}
            colors={colors}
            buttons={popupRollup?.buttons}
            isStrict
            eventName={log('POPUP_FOOTER_CTA_CLICK')}
          />
        }
      />
      <Loader isLoading={loading} color={colors.newThemeColor} backgroundColor={colors.shadedBG} />
      {focused && <TutorialOverlay loading={loading} loadingSoft={loadingSoft} />}
    </View>
  );
}

/** These screens start with an empty block, which already keeps the distance from the top. */
const startsEmpty = ({ topBar }: MainContainerParm): boolean => topBar === 'spaced' || topBar === 'placeholder';

/**
 * `route` has to match the values of `footerBarSelection`, as the frame finds the current tab by
 * comparing the two.
 */
const footerTabs = ({ Dash, Wallets, Referral, Explore, Settings }: LangText): footerTabType[] => [
  {
    text: Dash,
    icon: ImageUri.dashIcon,
    activeIcon: ImageUri.dashIconActive,
    route: 'dash',
    testId: 'footer_nav_dash',
  },
  {
    text: Wallets,
    icon: ImageUri.walletsIcon,
    activeIcon: ImageUri.walletsIconActive,
    route: 'wallet',
    testId: 'footer_nav_wallet',
  },
  {
    text: Referral,
    icon: ImageUri.referralIcon,
    activeIcon: ImageUri.referralIconActive,
    route: 'referral',
    testId: 'footer_nav_referral',
  },
  {
    text: Explore,
    icon: ImageUri.appIcon,
    activeIcon: ImageUri.appIconActive,
    route: 'apps',
    testId: 'footer_nav_apps',
  },
  {
    text: Settings,
    icon: ImageUri.settingsIcon,
    activeIcon: ImageUri.settingsIconActive,
    route: 'settings',
    testId: 'footer_nav_settings',
  },
];

/**
 * Gives the handler for the end of a drag, or undefined if there is nothing to load. The handler
 * tells whether a load was started.
 */
function useLoadMore({ scrollRefresh, minRefresh }: MainContainerParm): (() => boolean) | undefined {
  // Comes before the early return, because hooks must run at each render. One throttle per mounted
  // frame remembers the time between renders.
  const [isTime] = useState(() => createThrottle());
  if (!scrollRefresh) return undefined;
  return () => {
    if (!isTime(minRefresh)) return false;
    scrollRefresh();
    return true;
  };
}

/**
 * Undefined turns pulling off. With `loadingTop` true and no `pullRefresh`, the user can pull, but
 * nothing is loaded. With `loadingTop` false and a `pullRefresh`, pulling loads, but `refreshing`
 * stays false.
 */
function usePull({ pullRefresh, loadingTop, loadingSoft }: MainContainerParm) {
  const [refreshing, setRefreshing] = useState(false);
  if (!pullRefresh && !loadingTop) return undefined;
  const refresh = async () => {
    try {
      await pullRefresh?.();
    } finally {
      // In `finally`, so that a failed refresh doesn't leave the indicator turning.
      setRefreshing(false);
    }
  };
  return {
    refreshing: loadingTop !== false && Boolean(loadingSoft || refreshing),
    onRefresh: () => {
      if (!pullRefresh) return;
      // Set before the timeout, so the indicator can appear before the refresh starts its work.
      setRefreshing(true);
      setTimeout(() => void refresh());
    },
  };
}

function Notice() {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { isStaging } = useStaging();
  const { isOnline } = useIsOnline();
  // Compares with false, so an undefined state isn't spoken as offline.
  useSpoken(isOnline === false ? langText.Offline : undefined);
  const text = noticeText({ isStaging, isOnline, appVersion: getAppVersion().appVersion }, langText);
  return <TopNotice colors={colors} topNoticeText={text} isOnline={isOnline} />;
}

function TopBar({ topBar, topBarAdd }: Pick<MainContainerParm, 'topBar' | 'topBarAdd'>) {
  const { colors } = useTheme();
  const navigation = useScreenNavigation();
  const { notificationUnread } = useNotification();
  const swapInProgress = useAppSelector(({ swapService }) => swapService.swapInProgress);
  const { tutorialRegister } = useTutorial();
  // The two empty blocks take up 60 + 12 = 72 and 20 + 12 = 32 in height.
  if (topBar === 'spaced') return <View style={{ height: 60, marginBottom: 12 }} />;
  if (topBar === 'placeholder') return <View style={{ height: 20, marginBottom: 12 }} />;
  const own = typeof topBar === 'object' ? topBar : undefined;
  if (!topBar && !topBarAdd) return null;
  // An object without additions is used as it is, with no default parts. Otherwise later spreads
  // win: for a `testID`-like key set in all three, the value from `topBar` beats `topBarAdd`,
  // which beats the default. A key that is present but undefined overrides too.
  const parts =
    own && !topBarAdd ? own : { ...defaultNav(navigation, notificationUnread, swapInProgress), ...topBarAdd, ...own };
  return <TopNavBar {...parts} colors={colors} tutorialRegister={tutorialRegister} />;
}
