import { storedOnline, onOnlineNoted, noteOnline } from '../storage/online';
import { useAppSelector } from '../store/hooks';
import { setIsOnlineRedux } from '../store/sections/isonline';
import { stateStore } from '../store/stateStore';

// A request that succeeds removes "Offline" at once. A single failure may mean nothing: the next screen shows it.
onOnlineNoted((noted) => {
  const { isOnline } = stateStore.getState().isonline.isOnlineObj;
  if (noted.isOnline && isOnline === false) stateStore.dispatch(setIsOnlineRedux(noted));
});

/** Notes in the state store and in storage whether the app is online. */
export async function setIsOnline(isOnline: boolean): Promise<void> {
  stateStore.dispatch(setIsOnlineRedux({ time: Date.now(), isOnline }));
  await noteOnline(isOnline);
}

/** Updates the state store with what the latest requests have found. */
export async function isOnlineCheck(): Promise<void> {
  const stored = await storedOnline();
  const { isOnlineObj } = stateStore.getState().isonline;
  if (stored.time > isOnlineObj.time && stored.isOnline !== isOnlineObj.isOnline) {
    stateStore.dispatch(setIsOnlineRedux(stored));
  }
}

export const useIsOnline = () => ({
  isOnline: useAppSelector(({ isonline }) => isonline.isOnlineObj.isOnline),
  setIsOnline,
  isOnlineCheck,
});
