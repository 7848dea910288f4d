/**
 * Links that open the app. The last one waits, also through a restart, until the app is unlocked and somebody opens it:
 * `useProcessLinks` of the vault.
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

/** Keeps a link for later; an empty text forgets the one that waits. */
export function setDeepLinkCache(link: string): Promise<boolean> {
  stateStore.dispatch(setDeepLinkRedux(link));
  return saveData('deepLinkRequest', { link });
}

/** Development tools start the app with a link of their own. */
const developmentHost = 'expo-development-client';

function capture(link: string | null): void {
  if (link && linkHost(link) !== developmentHost) void setDeepLinkCache(link);
}

let launch: Promise<void> | undefined;

/** Takes the link that started the app, once, and every later one. Gives the function that ends it. */
export function watchLinks(): () => void {
  setLinkService({ processDeepLink, retrieveDeepLink });
  launch ??= launchLink().then(capture, (error: unknown) => console.log('No launch link', error));
  return onLink(capture);
}

/** Takes the link that was stored, maybe before a restart. */
async function retrieveDeepLink(): Promise<string | undefined> {
  const link = (await readData('deepLinkRequest'))?.link;
  if (!link) return undefined;
  await setDeepLinkCache('');
  return link;
}

/** With `isAutoNav`, on the dashboard, a link opens its screen only the first time. */
const processDeepLink: LinkService['processDeepLink'] = async ({ navigation, deepLinkRef, isAutoNav }) => {
  const link = deepLinkRef || stateStore.getState().links.deepLink;
  if (!link) return false;
  const isOpenedBefore = isAutoNav && !isWalletConnectLink(link) && (await wasOpenedLast(link));
  if (isAutoNav) await saveData('lastDeepLinkRequest', { lastProcessedUrl: link });

  if (isWalletConnectLink(link)) {
    // That screen reads the link, and forgets it.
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

/** After the unlock the way back leads to the dashboard, not to the passcode. */
function openOverDashboard(navigation: StackNavigation, target: LinkTarget): void {
  const routes = [{ name: ROOT.APPS_DASHBOARD }, target].slice(target.name === ROOT.APPS_DASHBOARD ? 1 : 0);
  navigation.reset({ index: routes.length - 1, routes });
}

const wasOpenedLast = async (link: string): Promise<boolean> =>
  (await readData('lastDeepLinkRequest'))?.lastProcessedUrl === link;
