// What this code and its libraries expect of an engine and phones' lack. To be loaded before anything else.
// React Native and Expo bring the rest: URL, TextEncoder and TextDecoder, structuredClone, native screens.
import './random';
