/*
 * Keeps the state of a guided tour in the store's tutorial section. Plain functions write to it,
 * so code outside a component can call them too, while the hook reads the section and derives the
 * active step from the tour and the index.
 */
import { dispatcher } from '#/foundation/store/dispatcher';
import { useAppSelector } from '#/foundation/store/hooks';
import {
  registerTutorialAnchorRedux,
  setTutorialActiveRedux,
  setTutorialStepIndexRedux,
  setTutorialTourRedux,
  type Tour,
  type TourAnchor,
} from '#/foundation/store/sections/tutorial';
import { stateStore } from '#/foundation/store/stateStore';

const setAnchors = dispatcher(registerTutorialAnchorRedux);
const setTour = dispatcher(setTutorialTourRedux);

export const setTutorialStepIndex = dispatcher(setTutorialStepIndexRedux);
const setTutorialActive = dispatcher(setTutorialActiveRedux);

export function registerTutorialAnchor(id: string, anchor: TourAnchor): void {
  // Read at call time, so that anchors registering in a row each extend the map the previous one
  // left.
  const { anchors } = stateStore.getState().tutorial;
  // The same anchor again dispatches nothing, which spares the hook's users a render.
  if (anchors[id] !== anchor) setAnchors({ ...anchors, [id]: anchor });
}

/** Starts a tour, or ends the current one. The elements for its steps have to register again. */
export function setTutorialTour(tour?: Tour): void {
  setTour(tour ?? null);
  setTutorialStepIndex(0);
  setTutorialActive(Boolean(tour));
  setAnchors({});
}

export const resetTutorials = (): void => setTutorialTour();

export function useTutorialData() {
  const { anchors, currentStepIndex, currentTour, isActive } = useAppSelector(({ tutorial }) => tutorial);
  // `activeStep` is undefined without a tour, or when the index is past its last step.
  return {
    anchors,
    currentStepIndex,
    currentTour,
    isActive,
    activeStep: currentTour?.steps[currentStepIndex],
    registerTutorialAnchor,
    setTutorialStepIndex,
    setTutorialActive,
    setTutorialTour,
    resetTutorials,
  };
}
