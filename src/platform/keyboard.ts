import { Keyboard } from 'react-native';

/** Tells when the on-screen keyboard comes and goes. Gives the function that ends it. */
export function onKeyboard(listener: (shown: boolean) => void): () => void {
  const events = [
    Keyboard.addListener('keyboardDidShow', () => listener(true)),
    Keyboard.addListener('keyboardDidHide', () => listener(false)),
  ];
  return () => events.forEach((event) => event.remove());
}

export const hideKeyboard = (): void => Keyboard.dismiss();
