import { Keyboard } from 'react-native';
import { isIOS } from './device';

/** Tells when the on-screen keyboard comes and goes. Gives the function that ends it. */
export function onKeyboard(listener: (shown: boolean) => void): () => void {
  const events = [
    Keyboard.addListener('keyboardDidShow', () => listener(true)),
    Keyboard.addListener('keyboardDidHide', () => listener(false)),
  ];
  return () => events.forEach((event) => event.remove());
}

/** How much of the app lies under the on-screen keyboard. Only on iOS does the app keep its height. */
export const coveredByKeyboard = (): number => (isIOS ? (Keyboard.metrics()?.height ?? 0) : 0);

export const hideKeyboard = (): void => Keyboard.dismiss();
