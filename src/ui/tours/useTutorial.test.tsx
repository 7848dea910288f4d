/*
 * Runs tours against the app's real store, without the overlay: mounting the hook starts a tour,
 * and the exported functions move it on as the buttons would. The tests share that store and the
 * saved settings, so both are reset before each one.
 */
import { act, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { beforeEach, expect, test, vi } from 'vitest';
import { setLocalSettings } from '#/foundation/services/useAppSettings';
import { loadData } from '#/foundation/storage/cache';
import { stateStore } from '#/foundation/store/stateStore';
import { placeBubble } from './bubble';
import type { TourId } from './tourSteps';
import { tutorialNext, tutorialSkip, useTutorial } from './useTutorial';
import { resetTutorials } from './useTutorialData';

const wrapper = ({ children }: { children: ReactNode }) => <Provider store={stateStore}>{children}</Provider>;
/**
 * Mounts a screen with a tour and collects the sections its steps ask for.
 */
const show = (tourId: TourId, sections: string[] = []) =>
  renderHook(() => useTutorial({ tourId, setSelectedSection: (section) => sections.push(section) }), { wrapper });
const tour = () => {
  const { currentTour, currentStepIndex, isActive } = stateStore.getState().tutorial;
  return [currentTour?.id, currentStepIndex, isActive];
};

// A running tour or a remembered one would keep the next test's tour from starting.
beforeEach(async () => {
  resetTutorials();
  await setLocalSettings({ initiated: true, tutorialDismissed: {} });
});

test('a tour runs once to its end, with the actions of its steps', async () => {
  const sections: string[] = [];
  show('vexa_rewards', sections);
  act(() => tutorialNext());
  // The same tour is already running, so a second screen must not set it back to step 0.
  show('vexa_rewards');
  expect(tour()).toEqual(['vexa_rewards', 1, true]);

  // Four more calls leave the steps 1 to 4. The first three have actions, and the last one ends
  // the tour.
  act(() => Array.from({ length: 4 }).forEach(tutorialNext));
  expect(sections).toEqual(['SESSION', 'VOTING', 'DOCS']);
  expect(tour()).toEqual([undefined, 0, false]);
  // The store changes at once, but the storage is written later, so this has to wait.
  await vi.waitFor(async () =>
    expect((await loadData('appLocalSetting'))?.tutorialDismissed).toEqual({ vexa_rewards: true }),
  );
  show('vexa_rewards');
  expect(tour()).toEqual([undefined, 0, false]);
});

test("a tour that is replaced by another one stays new, a skipped one doesn't", () => {
  show('dashboard');
  // Replaces the dashboard tour without dismissing it, so only 'aerivo' is remembered after the
  // skip.
  show('aerivo');
  act(() => tutorialSkip());
  expect(stateStore.getState().setting.localSettings.tutorialDismissed).toEqual({ aerivo: true });
  show('dashboard');
  expect(tour()).toEqual(['dashboard', 0, true]);
});

test('the bubble stays inside the window, and its arrow inside the bubble', () => {
  const window = { width: 390, height: 844 };
  const atFoot = { x: 340, y: 780, width: 50, height: 40 };
  // Below the element the top would be 780 + 40 + 16 = 836, but 844 - 130 - 24 = 690 is the limit.
  // The arrow would need 170 and stops at 159.
  expect(placeBubble(atFoot, window, false)).toEqual({ top: 690, arrow: 159 });
  // Above it, 100 - 130 - 16 = -46 would leave the window, so the top is 24.
  expect(placeBubble({ ...atFoot, y: 100 }, window, true).top).toBe(24);
});
