/*
 * Caches a profile, categories, proposals and threads, each filled by its own action, so one may
 * be there while another is still null.
 */
import { createSlice } from '@reduxjs/toolkit';
import type { VEXACategory, VEXAProfile, VEXAProposal, VEXAThread } from '../../records/staking';
import { setterOf } from '../section';

export interface VexaState {
  profile: VEXAProfile | null;
  /**
   * Null before the first dispatch, an empty list when there are none: test for null before taking
   * the length.
   */
  categories: readonly VEXACategory[] | null;
  /**
   * The list sits inside an object, so read it as `proposalsData?.proposals`.
   */
  proposalsData: { proposals: readonly VEXAProposal[] } | null;
  threadsData: { threads: readonly VEXAThread[] } | null;
}

const initialState: VexaState = {
  profile: null,
  categories: null,
  proposalsData: null,
  threadsData: null,
};

const set = setterOf<VexaState>();

const slice = createSlice({
  name: 'vexaReducer',
  initialState,
  reducers: {
    setProfileRedux: set('profile'),
    setCategoriesRedux: set('categories'),
    setProposalsDataRedux: set('proposalsData'),
    setThreadsDataRedux: set('threadsData'),
  },
});

export const { setProfileRedux, setCategoriesRedux, setProposalsDataRedux, setThreadsDataRedux } = slice.actions;
export const vexa = slice.reducer;
