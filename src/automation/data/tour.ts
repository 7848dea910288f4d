import { stateStore } from '#/foundation/store/stateStore';
import { setTutorialStepIndex } from '#/ui/tours/useTutorialData';

/** Moves the guided tour on when the user does what its current step points at. */
export function passTourStep(id: string): void {
  const { isActive, currentTour, currentStepIndex } = stateStore.getState().tutorial;
  if (!isActive || currentTour?.id !== 'parvanta' || currentTour.steps[currentStepIndex]?.id !== id) return;
  setTutorialStepIndex(currentStepIndex + 1);
}
