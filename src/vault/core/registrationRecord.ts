/** This device's registration with the backend, one for staging and one for production. */
import { isStaging } from '#/foundation/appState';
import { amendAuthToken } from '#/foundation/rules/authToken';
import { loadData, saveData } from '#/foundation/storage/cache';
import { setAuthTokenRedux, setUserRegisterDataRedux } from '#/foundation/store/sections/userWallet';
import { stateStore } from '#/foundation/store/stateStore';
import { inTurn } from '#/foundation/timing/inTurn';
import type { RegDeviceDetail } from '#/foundation/types';

const slot = () => (isStaging() ? 'staging' : 'prod');

export const setAuthToken = (token: string): void => void stateStore.dispatch(setAuthTokenRedux(token));

/** Puts a record into the state, without storing it. */
export function applyRegistration(record: RegDeviceDetail): void {
  const { authTokenAmended } = amendAuthToken({ authToken: record.callSecret, isStaging: isStaging() });
  stateStore.dispatch(setUserRegisterDataRedux(record));
  if (authTokenAmended) setAuthToken(authTokenAmended);
}

/**
 * Changes some fields of the record. True once it is stored; also false while there is no complete record to change.
 */
export async function setUserRegisterData(patch: Partial<RegDeviceDetail>): Promise<boolean> {
  const { callSecret, userAccountId, ...others } = { ...stateStore.getState().userWallet.userRegisterData, ...patch };
  if (!callSecret || !userAccountId) return false;
  const record = { ...others, callSecret, userAccountId };
  applyRegistration(record);
  return inTurn('registration record', async () => {
    try {
      return await saveData('userRegisterData', { ...(await loadData('userRegisterData')), [slot()]: record });
    } catch {
      // The unreadable entry may hold the other environment's record, so it is not overwritten.
      return false;
    }
  });
}

/** The stored record of this environment; undefined when it is missing or incomplete. */
export async function storedRegistration(isStaging: boolean): Promise<RegDeviceDetail | undefined> {
  const stored = await loadData('userRegisterData').catch(() => undefined);
  const record = stored?.[isStaging ? 'staging' : 'prod'];
  return record?.callSecret && record.userAccountId ? record : undefined;
}
