/** A picture of the app or of the network. The browser has a form of its own. */
export { Image as Picture } from 'react-native';
