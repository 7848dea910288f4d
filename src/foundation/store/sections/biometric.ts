/*
 * Keeps two biometric flags, each replaced by its own action without touching the other.
 */
import { createSlice } from '@reduxjs/toolkit';
import { setterOf } from '../section';

export interface BiometricState {
  /**
   * Undefined until the first dispatch, so compare with false where "not known yet" and "off" must
   * differ.
   */
  isBioMetricEnable: boolean | undefined;
  isBiometricSupported: boolean | undefined;
}

const initialState: BiometricState = {
  isBioMetricEnable: undefined,
  isBiometricSupported: undefined,
};

const set = setterOf<BiometricState>();

const slice = createSlice({
  name: 'userBioMetricReducer',
  initialState,
  reducers: {
    setIsBiometricEnabled: set('isBioMetricEnable'),
    setIsBiometricSupported: set('isBiometricSupported'),
  },
});

export const { setIsBiometricEnabled, setIsBiometricSupported } = slice.actions;
export const biometric = slice.reducer;
