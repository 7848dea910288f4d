import { createSlice } from '@reduxjs/toolkit';
import { setterOf } from '../section';

export interface TutorialStep {
  /** The anchor's id: that of the element pointed at. */
  id: string;
  text: string;
  placement?: 'center' | 'top' | 'bottom';
  /** Runs when the user moves on. */
  routeTo?: () => void;
  isLast?: boolean;
}

export interface Tour {
  id: string;
  steps: readonly TutorialStep[];
}

/** An element on screen: what React Native's `View` gives as its ref. */
export interface TourAnchor {
  measureInWindow(measured: (x: number, y: number, width: number, height: number) => void): void;
}

export interface TutorialState {
  currentTour: Tour | null | undefined;
  currentStepIndex: number;
  isActive: boolean;
  /** The elements that steps point at. The action takes the whole map. */
  anchors: Readonly<Record<string, TourAnchor>>;
}

const initialState: TutorialState = {
  currentTour: null,
  currentStepIndex: 0,
  isActive: false,
  anchors: {},
};

const set = setterOf<TutorialState>();

const slice = createSlice({
  name: 'tutorial',
  initialState,
  reducers: {
    setTutorialTourRedux: set('currentTour'),
    setTutorialStepIndexRedux: set('currentStepIndex'),
    setTutorialActiveRedux: set('isActive'),
    registerTutorialAnchorRedux: set('anchors'),
  },
});

export const { setTutorialTourRedux, setTutorialStepIndexRedux, setTutorialActiveRedux, registerTutorialAnchorRedux } =
  slice.actions;
export const tutorial = slice.reducer;
