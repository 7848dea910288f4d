import { createContext, use } from 'react';
import type { View } from 'react-native';

/** What of a frame's scrolling content is in view. Lists draw only the rows in it. */
export interface ScrollWindow {
  /** How far the content is scrolled up, and how high the part in view is (0 until it is laid out). */
  read(): { offset: number; height: number };
  /** Tells after every scroll, and when the size of the window or its content has changed. Gives what ends it. */
  listen(listener: (change: 'scroll' | 'size') => void): () => void;
  /** How far below the content's top a view inside it begins. No answer for a view that isn't there any more. */
  measure(view: View, answer: (top: number) => void): void;
  /** Scrolls down until the lower end of a view inside it can be seen. */
  reveal(view: View | null): void;
}

export const ScrollWindowContext = createContext<ScrollWindow | undefined>(undefined);

/** The frame's window; undefined outside a frame, where everything has to be drawn. */
export const useScrollWindow = (): ScrollWindow | undefined => use(ScrollWindowContext);
