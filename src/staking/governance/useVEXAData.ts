/*
 * Loads the governance profile, categories, proposals and threads into the store, from where
 * useVEXACache hands them to the screen. Each loader queries, reads the raw answer into full
 * records and dispatches them; what it returns merely tells the hook whether the request worked.
 * The profile is loaded by address, separately from the lists, which wait until the wallet has a
 * token.
 */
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
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';
import { askAsMember, readProfile } from './login';
import { CATEGORIES_QUERY, PROPOSALS_QUERY, THREADS_QUERY } from './operations';
import { readCategories, readProposals, readThreads, type RawList } from './records';
import { useVEXACache } from './useVEXACache';

// A failed or empty answer doesn't change the store. Each loader returns undefined if it failed.

async function getProfileData(address: string) {
  const profile = await readProfile(address);
  // Checked after the request, because the user may have switched wallets while it ran; a late
  // answer must not overwrite the profile of the new wallet.
  if (profile && currentWallet()?.addressEVM === address) stateStore.dispatch(setProfileRedux(profile));
  return profile;
}

async function getCategories() {
  const data = await askAsMember<{ categories?: { categories?: RawList<VEXACategory> } }>(CATEGORIES_QUERY);
  const categories = readCategories(data?.categories?.categories);
  if (categories.length > 0) stateStore.dispatch(setCategoriesRedux(categories));
  // Returns the raw answer instead of the records, so that an empty list counts as loaded while a
  // failed request gives undefined.
  return data?.categories;
}

export async function getProposals() {
  const data = await askAsMember<{ proposals?: { proposals?: RawList<VEXAProposal> } }>(PROPOSALS_QUERY);
  const proposals = readProposals(data?.proposals?.proposals);
  if (proposals.length > 0) stateStore.dispatch(setProposalsDataRedux({ proposals }));
  return data?.proposals;
}

export async function getThreads() {
  const data = await askAsMember<{ threads?: { threads?: RawList<VEXAThread> } }>(THREADS_QUERY);
  const threads = readThreads(data?.threads?.threads);
  if (threads.length > 0) stateStore.dispatch(setThreadsDataRedux({ threads }));
  return data?.threads;
}

async function getLists(): Promise<true | undefined> {
  // The three run at once, but their logins take turns in handleSignin: the first may sign, and
  // the others then find its token in the store.
  const lists = await Promise.all([getCategories(), getProposals(), getThreads()]);
  // One failure makes the whole result undefined, even though the lists that did arrive are
  // already in the store.
  return lists.includes(undefined) ? undefined : true;
}

/**
 * Loads the profile and the lists of the governance API when the screen comes to the front, and retries failures. Lists
 * need a login.
 */
export function useVEXAData() {
  const address = useAppSelector(({ userWallet }) => userWallet.walletDetail?.addressEVM);
  const isMember = useAppSelector(({ userWallet }) => Boolean(userWallet.walletDetail?.vexaToken));
  const person = useVisitAnswer(address, async () => getProfileData(address ?? ''));
  // The question is a fixed word because getLists takes no variables; without a token it is
  // undefined.
  const lists = useVisitAnswer(isMember ? 'lists' : undefined, getLists, { keepsFormer: true });
  // An answer of null means that the address has no profile, and it counts as a failure here.
  // While the profile is still loading, the answer isn't null, so nothing is reported yet.
  return {
    ...useVEXACache(),
    /** All lists have loaded, so an empty list is really empty. */
    isLoaded: lists.answer === true,
    hasFailed: person.hasFailed || person.answer === null || lists.hasFailed,
  };
}
