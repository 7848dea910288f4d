const onThisMachine = 'http://127.0.0.1:8790';

/**
 * The address of the local world, without a trailing "/". A built app in the browser is served by the world itself.
 * Read it at each use, as tests start their own worlds.
 */
export function localWorld(): string {
  if (process.env.EXPO_PUBLIC_WORLD) return process.env.EXPO_PUBLIC_WORLD;
  // Phones have a `location` too during development: the bundler's.
  const page = typeof document === 'undefined' ? '' : document.location.origin;
  return page.startsWith('http') ? page : onThisMachine;
}
