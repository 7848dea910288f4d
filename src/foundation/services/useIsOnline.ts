import { storedOnline, onOnlineNoted, noteOnline } from '../storage/online';
import { useAppSelector } from '../store/hooks';
import { setIsOnlineRedux } from '../store/sections/isonline';
import { stateStore } from '../store/stateStore';

// Who reads "Offline" must not go on reading it once a request got through. One that failed alone may mean nothing: the
// next screen takes it over.
onOnlineNoted((noted) => {
  const { isOnline } = stateStore.getState().isonline.isOnlineObj;
  if (noted.isOnline && isOnline === false) stateStore.dispatch(setIsOnlineRedux(noted));
});

/** Sets the flag for the screens, and in storage. */
export async function setIsOnline(isOnline: boolean): Promise<void> {
  stateStore.dispatch(setIsOnlineRedux({ time: Date.now(), isOnline }));
  await noteOnline(isOnline);
}

/** Takes over what a request has found out since, when it differs. */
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
