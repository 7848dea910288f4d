/*
 * Starts, advances and ends tours. A screen calls the hook, which puts the tour's steps into the
 * store once after mounting, and registers its elements under the steps' ids. The overlay reads
 * both and calls tutorialNext or tutorialSkip, which work on the store alone and so need no hook.
 * A tour that is finished or skipped is remembered in the local settings and doesn't start again
 * until all are reset.
 */
import { useEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { currentTexts } from '#/foundation/appState';
import { restartSoon } from '#/foundation/phone';
import { setLocalSettings } from '#/foundation/services/useAppSettings';
import { useAppSelector } from '#/foundation/store/hooks';
import type { TourAnchor } from '#/foundation/store/sections/tutorial';
import { stateStore } from '#/foundation/store/stateStore';
import { showToast } from '#/foundation/toast';
import { useScreenNavigation } from '../navigation/ScreenNavigation';
import { buildSteps, type TourHost, type TourId } from './tourSteps';
import { registerTutorialAnchor, resetTutorials, setTutorialStepIndex, setTutorialTour } from './useTutorialData';

/**
 * Read from the store at each call, so callbacks made in an earlier render see the current state.
 */
const dismissed = () => stateStore.getState().setting.localSettings.tutorialDismissed ?? {};

/**
 * Copies the earlier entries, since the new record replaces the old one. The write isn't awaited:
 * the tour closes without waiting for the storage.
 */
function dismiss(tourId: string): void {
  if (!dismissed()[tourId]) void setLocalSettings({ tutorialDismissed: { ...dismissed(), [tourId]: true } });
}

const canBeMeasured = (element: unknown): element is TourAnchor =>
  typeof element === 'object' && element !== null && 'measureInWindow' in element;

/** On phones, the event itself has the element. In browsers, its native event has it. */
const elementOf = ({ currentTarget, nativeEvent }: LayoutChangeEvent): TourAnchor | undefined =>
  [currentTarget, 'target' in nativeEvent && nativeEvent.target].find(canBeMeasured);

/**
 * Layout events and refs may come without an element, and steps without an id. Both are ignored.
 */
function register(id: string | undefined, element: TourAnchor | null | undefined): void {
  if (id && element) registerTutorialAnchor(id, element);
}

export function tutorialNext(): void {
  const { currentTour, currentStepIndex } = stateStore.getState().tutorial;
  if (!currentTour) return;
  // Runs before the index moves, as it opens the place of the next step. It also runs on the last
  // step, before the tour ends.
  currentTour.steps[currentStepIndex]?.routeTo?.();
  if (currentStepIndex < currentTour.steps.length - 1) {
    setTutorialStepIndex(currentStepIndex + 1);
    return;
  }
  dismiss(currentTour.id);
  resetTutorials();
}

/**
 * Counts as seen, just like a finished tour. Without a running tour it only clears the state.
 */
export function tutorialSkip(): void {
  const { currentTour } = stateStore.getState().tutorial;
  if (currentTour) dismiss(currentTour.id);
  resetTutorials();
}

/** After the restart, every tour is new again. */
export async function resetAllTutorials(): Promise<void> {
  resetTutorials();
  // Awaited, so that the empty record is written before the restart. Skipped if there is nothing
  // to forget.
  if (Object.keys(dismissed()).length > 0) await setLocalSettings({ tutorialDismissed: {} });
  showToast(currentTexts().tutorials_reset_note);
  restartSoon();
}

export interface TutorialOptions extends Omit<TourHost, 'navigation'> {
  /** The tour that starts when this screen is first shown, unless the user has seen it. */
  tourId?: TourId;
}

/** The coin set that the tour continues with. It is known only long after the start. */
let coinsetNav: TourHost['pvCoinsetNav'];

export function useTutorial({ tourId, pvCoinsetNav, setSelectedSection }: TutorialOptions = {}) {
  const navigation = useScreenNavigation();
  const tutorialRef = useRef<TourAnchor>(null);
  // One attempt each time the screen is mounted, with its first parameters.
  const [startTour] = useState(() => () => {
    const { tutorial, lang } = stateStore.getState();
    // The same tour goes on if another screen with its id is mounted. A different running tour is
    // replaced, but not dismissed, so it can start again later.
    if (!tourId || dismissed()[tourId] || (tutorial.isActive && tutorial.currentTour?.id === tourId)) return;
    const host = {
      navigation,
      setSelectedSection,
      // A getter, because the host is made at the start of the tour, while the coin set is
      // reported later by another use of this hook. A plain value would stay what it was then.
      get pvCoinsetNav() {
        return coinsetNav;
      },
    };
    setTutorialTour({ id: tourId, steps: buildSteps(tourId, lang.langData.langText, host) });
  });
  useEffect(startTour, [startTour]);
  useEffect(() => {
    // An undefined value doesn't erase a known coin set, as screens without one use this hook,
    // too.
    if (pvCoinsetNav) coinsetNav = pvCoinsetNav;
  }, [pvCoinsetNav]);

  return {
    tutorialRegister: (id: string | undefined, event: LayoutChangeEvent): void => {
      // Elements of a tour that has been seen aren't needed. A screen without a tour of its own
      // still registers, as it may hold steps of a tour started elsewhere.
      if (!tourId || !dismissed()[tourId]) register(id, elementOf(event));
    },
    tutorialNext,
    tutorialSkip,
    resetAllTutorials,
    tutorialsViewed: useAppSelector(({ setting }) => Object.keys(setting.localSettings.tutorialDismissed ?? {}).length),
    tutorialRef,
    // For elements held by tutorialRef instead of reported by a layout event. Call it once the ref
    // is set, as an empty one registers nothing.
    tutorialReg: (id: string): void => register(id, tutorialRef.current),
  };
}
