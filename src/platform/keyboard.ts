import { Keyboard } from 'react-native';
import { isIOS } from './device';

/** Listens to the on-screen keyboard. Returns a function that stops listening. */
export function onKeyboard(listener: (shown: boolean) => void): () => void {
  const events = [
    Keyboard.addListener('keyboardDidShow', () => listener(true)),
    Keyboard.addListener('keyboardDidHide', () => listener(false)),
  ];
  return () => events.forEach((event) => event.remove());
}

/** The height of the app that the keyboard covers. Only on iOS: on Android the app shrinks. */
export const coveredByKeyboard = (): number => (isIOS ? (Keyboard.metrics()?.height ?? 0) : 0);

export const hideKeyboard = (): void => Keyboard.dismiss();
