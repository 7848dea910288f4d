/*
 * Keeps the gallery's state outside React: `show` stores it in `opened`, shows or hides the page's
 * element and tells the listeners, upon which GalleryHost reads it again. The element and its
 * React tree are made at the first opening and then kept, so closing only hides the element and
 * empties the tree.
 */
import { useSyncExternalStore } from 'react';
import { AppRegistry } from 'react-native';
import { Provider } from 'react-redux';
import { createListeners } from '#/foundation/listeners';
import { stateStore } from '#/foundation/store/stateStore';
import { DirectionRoot } from '#/platform/direction';
import { ToastPill } from '../frame/ToastPill';
import { ScreenNavigation } from '../navigation/ScreenNavigation';
import type { StackNavigation } from '../navigation/screens';
import Gallery from './Gallery';

const name = 'gallery';
const listeners = createListeners<void>();
/**
 * Has to be replaced, not changed in place: `useSyncExternalStore` compares by identity and would
 * miss a change inside the object.
 */
let opened: { key: string; params?: object } | undefined;
let page: HTMLElement | undefined;

function show(next: typeof opened): void {
  opened = next;
  if (page) page.style.display = next ? 'flex' : 'none';
  listeners.tell();
}

export const closeGallery = (): void => show(undefined);

/** The gallery isn't a route of the app: it is rendered above it in the browser's page, with its own React tree. */
export function openGallery(params?: object): void {
  // The application is started only once; later openings go straight to `show`.
  if (!page) {
    page = document.createElement('div');
    page.id = name;
    Object.assign(page.style, { position: 'fixed', inset: '0', zIndex: '1' });
    document.body.append(page);
    AppRegistry.registerComponent(name, () => GalleryHost);
    AppRegistry.runApplication(name, { rootTag: page });
  }
  // The new key makes a second opening start afresh even without closing first. Otherwise the tab
  // and theme picked before would win over the new params.
  show({ key: String(Date.now()), params });
}

/**
 * Also serves as the function that `addListener` returns for unsubscribing.
 */
const stay = () => undefined;
const navigation: StackNavigation = {
  navigate: stay,
  push: stay,
  pop: closeGallery,
  reset: stay,
  goBack: closeGallery,
  canGoBack: () => true,
  isFocused: () => true,
  addListener: () => stay,
};

function GalleryHost() {
  const shown = useSyncExternalStore(listeners.add, () => opened);
  if (!shown) return null;
  return (
    <DirectionRoot>
      <Provider store={stateStore}>
        <ScreenNavigation value={navigation}>
          <Gallery key={shown.key} {...shown.params} />
        </ScreenNavigation>
        <ToastPill />
      </Provider>
    </DirectionRoot>
  );
}
