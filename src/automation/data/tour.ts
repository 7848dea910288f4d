import { stateStore } from '#/foundation/store/stateStore';
import { setTutorialStepIndex } from '#/ui/tours/useTutorialData';

/** Who does himself what the running tour points at has seen that step. */
export function passTourStep(id: string): void {
  const { isActive, currentTour, currentStepIndex } = stateStore.getState().tutorial;
  if (!isActive || currentTour?.id !== 'parvanta' || currentTour.steps[currentStepIndex]?.id !== id) return;
  setTutorialStepIndex(currentStepIndex + 1);
}
