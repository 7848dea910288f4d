import type { NavigationContainerRefWithCurrent } from 'expo-router/react-navigation';

const gallery = 'gallery';

/** Lets tests and developers open any route by its name. Loaded only in developer builds. */
export function install(ref: NavigationContainerRefWithCurrent<Record<string, object | undefined>>): void {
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
  Object.assign(globalThis, {
    openRoute,
    currentRoute: () => (closeGallery ? gallery : ref.getCurrentRoute()?.name),
  });
  if (globalThis.location?.hash === `#${gallery}`) openRoute(gallery);
}
