/** The mini-apps that the user likes, the newest first. */
import { loadData, saveData } from '#/foundation/storage/cache';
import { setAppsFavRedux, setAppsTabRedux } from '#/foundation/store/sections/applist';
import { stateStore } from '#/foundation/store/stateStore';

type Favourites = Readonly<Record<string, true>>;

/** Until he has chosen any himself. */
const suggested: Favourites = { HalalScreener: true, zemraeSIM: true, FlightTimes: true };

const hold = (favourites: Favourites): void => void stateStore.dispatch(setAppsFavRedux(favourites));

let isRead = false;

/** Puts those of earlier runs into the state store, once. */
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

/** What could not be read is not written over: then the change holds for this run. */
export function appsFavChange(key: string): void {
  const { [key]: wasLiked, ...others } = stateStore.getState().applist.appsFav;
  const favourites: Favourites = wasLiked ? others : { [key]: true, ...others };
  hold(favourites);
  if (isRead) void saveData('appsFav', favourites);
}

/** For the launcher's opening: who has favourites comes for them. */
export function showFavourites(): void {
  const { appsTab, appsFav } = stateStore.getState().applist;
  if (appsTab === 'featured' && Object.keys(appsFav).length > 0) stateStore.dispatch(setAppsTabRedux('favourite'));
}
