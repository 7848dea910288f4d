/**
 * Deep links. The last one is stored until the app is unlocked, also through a restart. Then `useProcessLinks` of the
 * vault opens it.
 */
import { ROOT } from '#/foundation/routes';
import { readData, saveData } from '#/foundation/storage/cache';
import { setDeepLinkRedux } from '#/foundation/store/sections/links';
import { stateStore } from '#/foundation/store/stateStore';
import { launchLink, onLink } from '#/platform/links';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { setLinkService, type LinkService } from '#/vault/linkService';
import { linkHost, isWalletConnectLink, linkTarget, type LinkTarget } from './links/linkTarget';

/** Stores a link for later; an empty text deletes it. */
export function setDeepLinkCache(link: string): Promise<boolean> {
  stateStore.dispatch(setDeepLinkRedux(link));
  return saveData('deepLinkRequest', { link });
}

/** Expo's development tools start the app with their own link, which is ignored. */
const developmentHost = 'expo-development-client';

function capture(link: string | null): void {
  if (link && linkHost(link) !== developmentHost) void setDeepLinkCache(link);
}

let launch: Promise<void> | undefined;

/** Captures the link that started the app, and every later one. Returns a function that stops listening. */
export function watchLinks(): () => void {
  setLinkService({ processDeepLink, retrieveDeepLink });
  launch ??= launchLink().then(capture, (error: unknown) => console.log('No launch link', error));
  return onLink(capture);
}

/** Returns the stored link and deletes it. */
async function retrieveDeepLink(): Promise<string | undefined> {
  const link = (await readData('deepLinkRequest'))?.link;
  if (!link) return undefined;
  await setDeepLinkCache('');
  return link;
}

/** Opens the link's screen. With `isAutoNav` (from the dashboard) the same link opens only once. */
const processDeepLink: LinkService['processDeepLink'] = async ({ navigation, deepLinkRef, isAutoNav }) => {
  const link = deepLinkRef || stateStore.getState().links.deepLink;
  if (!link) return false;
  const isOpenedBefore = isAutoNav && !isWalletConnectLink(link) && (await wasOpenedLast(link));
  if (isAutoNav) await saveData('lastDeepLinkRequest', { lastProcessedUrl: link });

  if (isWalletConnectLink(link)) {
    // The WalletConnect screen reads the link and deletes it.
    stateStore.dispatch(setDeepLinkRedux(link));
    Navigation.goToWalletConnectReset(navigation);
    return true;
  }
  void setDeepLinkCache('');
  const target = isOpenedBefore ? undefined : linkTarget(link);
  if (!target) return false;
  if (isAutoNav) navigation.navigate(target.name, target.params);
  else openOverDashboard(navigation, target);
  return true;
};

/** Opens the screen on top of the dashboard, so that going back doesn't lead to the passcode. */
function openOverDashboard(navigation: StackNavigation, target: LinkTarget): void {
  const routes = [{ name: ROOT.APPS_DASHBOARD }, target].slice(target.name === ROOT.APPS_DASHBOARD ? 1 : 0);
  navigation.reset({ index: routes.length - 1, routes });
}

const wasOpenedLast = async (link: string): Promise<boolean> =>
  (await readData('lastDeepLinkRequest'))?.lastProcessedUrl === link;
