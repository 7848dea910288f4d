import { createContext, use } from 'react';
import type { View } from 'react-native';

/** The visible part of a frame's scrolling content (viewport). Virtualised lists render only the rows in it. */
export interface ScrollWindow {
  /** The scroll offset, and the height of the visible part (0 until it is laid out). */
  read(): { offset: number; height: number };
  /**
   * Calls the listener after every scroll, and when the size of the viewport or its content has changed. Returns a
   * function that unsubscribes.
   */
  listen(listener: (change: 'scroll' | 'size') => void): () => void;
  /** Measures the distance from the content's top to a view in it. No answer for a view that was removed. */
  measure(view: View, answer: (top: number) => void): void;
  /** Scrolls down until the bottom of a view is visible. */
  reveal(view: View | null): void;
}

export const ScrollWindowContext = createContext<ScrollWindow | undefined>(undefined);

/** The frame's viewport. Undefined outside a frame, where everything is rendered. */
export const useScrollWindow = (): ScrollWindow | undefined => use(ScrollWindowContext);
