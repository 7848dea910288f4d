import { createSlice } from '@reduxjs/toolkit';
import { setterOf } from '../section';

export interface TutorialStep {
  /** The id of the element that the step points at. */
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

/** An element on the screen: the ref of a React Native `View`. */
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
