import { BackHandler } from 'react-native';

/**
 * Listens to the back key. The newest listener is called first; returning true stops there. Returns a function that
 * removes the listener.
 */
export function onBackKey(listener: () => boolean): () => void {
  const event = BackHandler.addEventListener('hardwareBackPress', listener);
  return () => event.remove();
}
