/*
 * Puts functions on `globalThis` that drive the app through the navigation ref. The gallery is no
 * route of the stack but is opened and closed by its own host, so `openRoute` and `currentRoute`
 * treat it as a special case.
 */
import type { NavigationContainerRefWithCurrent } from 'expo-router/react-navigation';
import { getCurrentRoute } from '#/foundation/currentRoute';
import { ROOT } from '#/foundation/routes';
import { removePasscode } from '#/foundation/services/usePasscode';
import { setAuthToken } from '#/vault/useUserWalletAll';

const gallery = 'gallery';

/** Global functions for tests and developers: open any route by name, lock the app. Developer builds only. */
export function install(ref: NavigationContainerRefWithCurrent<Record<string, object | undefined>>): void {
  // Set only while the gallery is open, so it also serves as the flag that `currentRoute` reads.
  let closeGallery: (() => void) | undefined;
  const openGallery = async (params?: object) => {
    const host = await import('#/ui/gallery/galleryHost');
    host.openGallery(params);
    closeGallery = host.closeGallery;
  };
  const openRoute = (name: string, params?: object) => {
    if (name === gallery) return void openGallery(params);
    closeGallery?.();
    closeGallery = undefined;
    ref.navigate(name, params);
  };
  const lockApp = () => {
    removePasscode();
    setAuthToken('');
    // Replaces the whole stack, so going back cannot return to a screen from before the lock.
    ref.resetRoot({ index: 0, routes: [{ name: ROOT.PASSCODE }] });
  };
  Object.assign(globalThis, {
    openRoute,
    lockApp,
    currentRoute: () => (closeGallery ? gallery : getCurrentRoute()),
  });
  // Phones may have no `location`, hence the `?.`.
  if (globalThis.location?.hash === `#${gallery}`) openRoute(gallery);
}
