import { createContext, useState } from 'react';
import type { Text } from 'react-native';

type Heading = (text: Text | null) => void | (() => void);

/** Collects the headings of a sheet or dialog as they are rendered. */
export const HeadingPlace = createContext<Heading | undefined>(undefined);

/** Remembers the first heading of a dialog or sheet, which names it for screen readers. */
export function useFirstHeading() {
  const [place] = useState(() => {
    let first: Text | null = null;
    const take: Heading = (text) => {
      if (first) return undefined;
      first = text;
      return () => {
        first = null;
      };
    };
    return { take, first: () => first };
  });
  return place;
}
