/**
 * The screens of the prayer times in flight, loaded as one piece: what two lazily loaded pieces share would stand in the
 * app's first load, and these share the airports of the world.
 */
export { default as FlightHistory } from './screens/FlightHistory';
export { default as FlightInput } from './screens/FlightInput';
export { default as FlightSettings } from './screens/FlightSettings';
export { default as FlightTimes } from './screens/FlightTimes';
