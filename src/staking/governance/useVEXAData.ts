import { useEffect } from 'react';
import { currentWallet } from '#/foundation/appState';
import type { VEXACategory, VEXAProposal, VEXAThread } from '#/foundation/records/staking';
import { useAppSelector } from '#/foundation/store/hooks';
import {
  setCategoriesRedux,
  setProfileRedux,
  setProposalsDataRedux,
  setThreadsDataRedux,
} from '#/foundation/store/sections/vexa';
import { stateStore } from '#/foundation/store/stateStore';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import { askAsMember, readProfile } from './login';
import { CATEGORIES_QUERY, PROPOSALS_QUERY, THREADS_QUERY } from './operations';
import { useVEXACache } from './useVEXACache';

// What can't be loaded, and what comes back empty, leaves things as they were.

async function getProfileData(address: string): Promise<void> {
  const profile = await readProfile(address);
  if (profile && currentWallet()?.addressEVM === address) stateStore.dispatch(setProfileRedux(profile));
}

async function getCategories(): Promise<void> {
  const data = await askAsMember<{ categories?: { categories?: readonly VEXACategory[] } }>(CATEGORIES_QUERY);
  const categories = data?.categories?.categories;
  if (categories?.length) stateStore.dispatch(setCategoriesRedux(categories));
}

export async function getProposals(): Promise<void> {
  const data = await askAsMember<{ proposals?: { proposals?: readonly VEXAProposal[] } }>(PROPOSALS_QUERY);
  const proposals = data?.proposals?.proposals;
  if (proposals?.length) stateStore.dispatch(setProposalsDataRedux({ proposals }));
}

export async function getThreads(): Promise<void> {
  const data = await askAsMember<{ threads?: { threads?: readonly VEXAThread[] } }>(THREADS_QUERY);
  const threads = data?.threads?.threads;
  if (threads?.length) stateStore.dispatch(setThreadsDataRedux({ threads }));
}

/** The governance API's profile and lists, loaded when the screen comes to the front. Lists are for who has logged in. */
export function useVEXAData() {
  const focused = useFocused();
  const address = useAppSelector(({ userWallet }) => userWallet.walletDetail?.addressEVM);
  const login = useAppSelector(({ userWallet }) => userWallet.walletDetail?.vexaToken);
  useEffect(() => {
    if (focused && address) void getProfileData(address);
  }, [focused, address]);
  useEffect(() => {
    if (focused && login) void Promise.all([getCategories(), getProposals(), getThreads()]);
  }, [focused, login]);
  return useVEXACache();
}
