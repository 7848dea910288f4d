import { readData, saveData } from '#/foundation/storage/cache';
import { setTokenFiltersRedux } from '#/foundation/store/sections/userToken';
import { stateStore } from '#/foundation/store/stateStore';
import type { TokenFilters } from '#/foundation/types';

const held = (): TokenFilters => stateStore.getState().userToken.tokenFilters;
const hold = (filters: TokenFilters): void => void stateStore.dispatch(setTokenFiltersRedux(filters));

let reading: Promise<void> | undefined;

/** Loads the stored filters, once per run. Changes made since the start win. */
export const readTokenFilters = (): Promise<void> =>
  (reading ??= readData('tokenFilters').then((stored) => {
    if (stored) hold({ ...stored, ...held() });
  }));

/** Changes some filters and stores all of them. */
export async function saveTokenFilters(changes: TokenFilters): Promise<void> {
  hold({ ...held(), ...changes });
  await readTokenFilters();
  await saveData('tokenFilters', held());
}
