import { createContext, useState } from 'react';
import type { Text } from 'react-native';

type Heading = (text: Text | null) => void | (() => void);

/** Takes the headings of a sheet or dialog as they are drawn. */
export const HeadingPlace = createContext<Heading | undefined>(undefined);

/** Keeps the first heading of what has come up: by it screen readers know what that is. */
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
