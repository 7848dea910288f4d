// Polyfills that phones need. Import this before anything else. React Native and Expo provide the rest: URL,
// TextEncoder and TextDecoder, structuredClone, native screens.
import './random';
