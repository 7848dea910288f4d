import type { AmbassadorFormData } from '#/foundation/records/referral';
import { dispatcher } from '#/foundation/store/dispatcher';
import { useAppSelector } from '#/foundation/store/hooks';
import {
  resetAmbassadorForm,
  setAmbassadorCurrentStep,
  setAmbassadorFormData,
} from '#/foundation/store/sections/referral';
import { stateStore } from '#/foundation/store/stateStore';

type Changes = Partial<AmbassadorFormData>;

/** Merges changes into the current answers in the store, so that none typed meanwhile is lost. */
export function setFormData(change: Changes | ((form: AmbassadorFormData) => Changes)): void {
  const form = stateStore.getState().referral.ambassadorFormData;
  const changes = typeof change === 'function' ? change(form) : change;
  stateStore.dispatch(setAmbassadorFormData({ ...form, ...changes }));
}

const setCurrentStep = dispatcher(setAmbassadorCurrentStep);
const resetForm = (): void => void stateStore.dispatch(resetAmbassadorForm());

/** The application for ambassadors. Its answers and its step are kept until the app is closed. */
export const useAmbassadorForm = () => ({
  formData: useAppSelector(({ referral }) => referral.ambassadorFormData),
  currentStep: useAppSelector(({ referral }) => referral.ambassadorCurrentStep),
  setFormData,
  setCurrentStep,
  resetForm,
});
