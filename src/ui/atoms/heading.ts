import { createContext, useState } from 'react';
import type { Text } from 'react-native';

/** A ref function: called with a heading, and with null when one is gone. */
type Heading = (text: Text | null) => void;

/** Collects the headings of a sheet or dialog as they are rendered. */
export const HeadingPlace = createContext<Heading | undefined>(undefined);

/** Remembers the first heading of a dialog or sheet, which names it for screen readers. */
export function useFirstHeading() {
  const [place] = useState(() => {
    let first: Text | null = null;
    const take: Heading = (text) => {
      // React Native Web drops a function that a ref returns, so null has to do.
      first = text && (first ?? text);
    };
    return { take, first: () => first };
  });
  return place;
}
