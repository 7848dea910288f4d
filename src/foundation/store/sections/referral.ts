/*
 * Keeps the ambassador form and its current step outside the screens, so both outlast a screen
 * that closes. Form and step are set apart, and the step isn't checked against a range here.
 */
import { createSlice } from '@reduxjs/toolkit';
import { ambassadorFormDefaultData } from '../../constants';
import type { AmbassadorFormData } from '../../records/referral';
import { setterOf } from '../section';

export interface ReferralState {
  ambassadorFormData: AmbassadorFormData;
  /** From 1. */
  ambassadorCurrentStep: number;
}

const initialState: ReferralState = {
  ambassadorFormData: ambassadorFormDefaultData,
  ambassadorCurrentStep: 1,
};

const set = setterOf<ReferralState>();

const slice = createSlice({
  name: 'userReferralReducer',
  initialState,
  reducers: {
    setAmbassadorFormData: set('ambassadorFormData'),
    setAmbassadorCurrentStep: set('ambassadorCurrentStep'),
    // A returned value replaces the whole section: at step 3, this empties the form to its
    // defaults and goes back to step 1.
    resetAmbassadorForm: () => initialState,
  },
});

export const { setAmbassadorFormData, setAmbassadorCurrentStep, resetAmbassadorForm } = slice.actions;
export const referral = slice.reducer;
