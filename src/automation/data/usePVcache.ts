/*
 * Writes portfolio server data to the store and then schedules a copy for the phone's storage.
 * Each setter pairs a store action with the storage key of the same data. Components read through
 * the hook, and other code through pvData.
 */
import { saveData } from '#/foundation/storage/cache';
import type { StoredValues } from '#/foundation/storage/stored';
import { useAppSelector } from '#/foundation/store/hooks';
import * as actions from '#/foundation/store/sections/pvData';
import { stateStore } from '#/foundation/store/stateStore';

/** The current state, for code outside components. */
export const pvData = () => stateStore.getState().pvData;

/**
 * Getters instead of values, because a save has to read the state at the time of writing, not at
 * the time of the first change.
 */
const saved = {
  pvCoinsetData: () => pvData().coinsetData,
  pvTokensData: () => pvData().tokensData,
  pvCoinsetBacktest: () => pvData().coinsetBacktest,
  pvPortfolioData: () => pvData().portfolioData,
  pvApiData: () => pvData().pvApiData,
} satisfies { [Key in keyof StoredValues]?: () => StoredValues[Key] };

/**
 * Keys whose save is scheduled but has not begun.
 */
const waiting = new Set<keyof typeof saved>();

/** Debounces saving: several changes in a row are written once. */
function saveSoon(key: keyof typeof saved): void {
  if (waiting.has(key)) return;
  waiting.add(key);
  // Without a delay, this runs once the current synchronous code has ended. Three calls of one
  // setter in a row give three dispatches but one save, with the last value. The key is released
  // before saving, so that a later change schedules a save of its own.
  setTimeout(() => {
    waiting.delete(key);
    void saveData(key, saved[key]());
  });
}

const setter =
  <Payload>(action: (payload: Payload) => Parameters<typeof stateStore.dispatch>[0], key: keyof typeof saved) =>
  (payload: Payload): void => {
    stateStore.dispatch(action(payload));
    saveSoon(key);
  };

export const setPVCoinsetData = setter(actions.setPVCoinsetData, 'pvCoinsetData');
export const setPVTokensData = setter(actions.setPVTokensDataRedux, 'pvTokensData');
export const setPVCoinsetBacktest = setter(actions.setPVCoinsetBacktest, 'pvCoinsetBacktest');
export const setPVPortfolioData = setter(actions.setPVPortfolioData, 'pvPortfolioData');
export const setPVApiData = setter(actions.setPVApiData, 'pvApiData');

/** Cached data from the portfolio server. Empty at each start of the app. */
export const usePVcache = () => ({
  coinsetData: useAppSelector(({ pvData: { coinsetData } }) => coinsetData),
  tokensData: useAppSelector(({ pvData: { tokensData } }) => tokensData),
  coinsetBacktest: useAppSelector(({ pvData: { coinsetBacktest } }) => coinsetBacktest),
  portfolioData: useAppSelector(({ pvData: { portfolioData } }) => portfolioData),
  pvApiData: useAppSelector(({ pvData: { pvApiData } }) => pvApiData),
  setPVCoinsetData,
  setPVTokensData,
  setPVCoinsetBacktest,
  setPVPortfolioData,
  setPVApiData,
});
