const onThisMachine = 'http://127.0.0.1:8790';

/**
 * The address of the local world, without a "/" at its end. A page of the built app is served by the world itself.
 * Read it at each use: tests start a world of their own.
 */
export function localWorld(): string {
  if (process.env.EXPO_PUBLIC_WORLD) return process.env.EXPO_PUBLIC_WORLD;
  // Phones have a `location` during development too: that of the bundler.
  const page = typeof document === 'undefined' ? '' : document.location.origin;
  return page.startsWith('http') ? page : onThisMachine;
}
