declare module 'react-native-web' {
  import type { ReactElement } from 'react';
  /** Creates an element of the page that takes React Native's styles. */
  export function unstable_createElement(
    tag: string,
    props: object,
    options?: { writingDirection: 'ltr' | 'rtl' },
  ): ReactElement;
}
