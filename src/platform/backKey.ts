import { BackHandler } from 'react-native';

/** The newest listener is asked first; true ends the round. Gives the function that ends it. */
export function onBackKey(listener: () => boolean): () => void {
  const event = BackHandler.addEventListener('hardwareBackPress', listener);
  return () => event.remove();
}
