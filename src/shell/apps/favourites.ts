/** The user's favourite mini-apps, newest first. */
import { loadData, saveData } from '#/foundation/storage/cache';
import { setAppsFavRedux, setAppsTabRedux } from '#/foundation/store/sections/applist';
import { stateStore } from '#/foundation/store/stateStore';

type Favourites = Readonly<Record<string, true>>;

/** Shown until the user has chosen any. */
const suggested: Favourites = { HalalScreener: true, zemraeSIM: true, FlightTimes: true };

const hold = (favourites: Favourites): void => void stateStore.dispatch(setAppsFavRedux(favourites));

let isRead = false;

/** Loads the stored favourites, once per run. */
export async function getCachedFav(): Promise<void> {
  if (isRead) return;
  try {
    const stored = await loadData('appsFav');
    isRead = true;
    hold(stored ?? suggested);
  } catch (error) {
    console.debug('The favourites could not be read', error);
    hold(suggested);
  }
}

/**
 * Adds or removes a favourite. If the stored ones could not be read, they are not overwritten, and the change is lost
 * at the next start.
 */
export function appsFavChange(key: string): void {
  const { [key]: wasLiked, ...others } = stateStore.getState().applist.appsFav;
  const favourites: Favourites = wasLiked ? others : { [key]: true, ...others };
  hold(favourites);
  if (isRead) void saveData('appsFav', favourites);
}

/** Opens the launcher on the favourites, if there are any. */
export function showFavourites(): void {
  const { appsTab, appsFav } = stateStore.getState().applist;
  if (appsTab === 'featured' && Object.keys(appsFav).length > 0) stateStore.dispatch(setAppsTabRedux('favourite'));
}
