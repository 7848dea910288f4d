/** Loads balances from the backend. Nothing here reads a chain. */
import { teller } from '#/foundation/api/client';
import { currentTexts } from '#/foundation/appState';
import { sameText } from '#/foundation/rules/wallets';
import { isEnvironmentSwitched } from '#/foundation/services/useStagingUpdate';
import { setAllUserTokensRedux } from '#/foundation/store/sections/userToken';
import { stateStore } from '#/foundation/store/stateStore';
import type { showToast } from '#/foundation/toast';
import type { AllUserTokens, UserToken, WalletDetail } from '#/foundation/types';
import { registerWallet, renewRegistration } from '#/vault/registration';
import { updateUserWalletFull, updateWallets } from '#/vault/useUserWalletAll';
import { getAllUserTokensAPI } from './endpoints';
import { entryOf, hasSameAddresses, walletTokens, worthOf, type Entry } from './held';
import { heldTokens, listedWallets, putTokens, restoreBalances, storeBalances } from './restore';
import { createSharedLoads } from './shareNext';

type Tokens = readonly UserToken[];

interface Question {
  /** A sequence number, as replies can arrive out of order. */
  number: number;
  wallets: readonly WalletDetail[];
}

let questions = 0;
/** The newest answered request for each master public key. */
const answered = new Map<string, number>();

const isNews = ({ number, wallets }: Question, wallet: WalletDetail): boolean =>
  number > (answered.get(wallet.masterPubKey) ?? 0) && wallets.some((asked) => hasSameAddresses(asked, wallet));

interface Answer {
  question: Question;
  reply: AllUserTokens;
}

/** Requests the tokens of some wallets. If the backend no longer knows this device, it is registered again, once. */
async function ask(wallets: readonly WalletDetail[], isFirst = true): Promise<Answer | undefined> {
  // The stored balances are shown until the reply arrives, and those it leaves out must be stored again.
  await restoreBalances();
  const { userWallet, staging } = stateStore.getState();
  const { authToken } = userWallet;
  const question = { number: ++questions, wallets };
  const reply = await getAllUserTokensAPI({ authToken, isStaging: staging.isStaging, wallets });
  if (reply === 'register') return isFirst && (await renewRegistration(authToken)) ? ask(wallets, false) : undefined;
  return reply && { question, reply };
}

/**
 * Applies a reply to the wallets for which it is not stale. It writes only their total value into the latest list, as
 * wallets may have been added or removed meanwhile.
 */
async function take(question: Question, entries: readonly Entry[]): Promise<void> {
  const news = listedWallets().flatMap((wallet) => {
    const entry = entryOf(entries, wallet);
    const isGiven = entry && (entry.totalWorthInUsd !== undefined || entry.userEnabledTokens.length > 0);
    return isGiven && isNews(question, wallet) ? [{ wallet, entry }] : [];
  });
  for (const { wallet } of news) answered.set(wallet.masterPubKey, question.number);
  putTokens(news.map(({ wallet, entry }) => [wallet, walletTokens(entry, wallet)]));
  await updateWallets(({ masterPubKey }) => {
    const found = news.find(({ wallet }) => wallet.masterPubKey === masterPubKey);
    return found && { totalBalance: worthOf(found.entry) };
  });
  if (!isEnvironmentSwitched()) void storeBalances();
}

const share = createSharedLoads<Tokens | undefined>('balances');

const shareAll = createSharedLoads<boolean>('balances');

/** Loads the balances of all wallets. False when that fails: then nothing has changed. */
export async function getAllUserTokensCache(): Promise<boolean> {
  const isAnswered = await shareAll('of all wallets', async () => {
    const wallets = listedWallets();
    if (wallets.length === 0) return true;
    const answer = await ask(wallets);
    if (answer?.reply.userWalletsTokens?.length) {
      stateStore.dispatch(setAllUserTokensRedux(answer.reply));
      await take(answer.question, answer.reply.userWalletsTokens);
    }
    return answer !== undefined;
  });
  return isAnswered === true;
}

/**
 * Loads the balances of one wallet, by default the current one, and returns its enabled tokens. Undefined when that
 * fails: then nothing has changed.
 */
export async function getAssetsEnabled({
  thisWalletDetail = stateStore.getState().userWallet.walletDetail ?? undefined,
}: { thisWalletDetail?: Pick<WalletDetail, 'masterPubKey'> } = {}): Promise<{ tokens: Tokens } | undefined> {
  if (!thisWalletDetail) return undefined;
  const { masterPubKey } = thisWalletDetail;
  const tell = teller();
  const tokens = await share(masterPubKey, () => loadWallet(masterPubKey, tell));
  return tokens ? { tokens } : undefined;
}

/** Loads one wallet. If the backend doesn't know it, it is registered again, once. */
async function loadWallet(masterPubKey: string, tell: typeof showToast, isFirst = true): Promise<Tokens | undefined> {
  const wallet = listedWallets().find((listed) => sameText(listed.masterPubKey, masterPubKey));
  const answer = wallet && (await ask([wallet]));
  if (!answer) return undefined;
  const entry = entryOf(answer.reply.userWalletsTokens ?? [], wallet);
  if (entry) return takeOne(answer.question, entry, wallet);
  if (!isFirst) return undefined;
  tell(currentTexts().upgrading_wallet_note, 'long');
  const id = await registerWallet(wallet);
  if (id === undefined) return undefined;
  await updateUserWalletFull(masterPubKey, { id });
  return loadWallet(masterPubKey, tell, false);
}

/** Existing tokens are never replaced by an empty list. */
async function takeOne(question: Question, entry: Entry, wallet: WalletDetail): Promise<Tokens | undefined> {
  const held = () => heldTokens()[String(wallet.id)]?.userTokenListActive;
  if (held()?.length && !walletTokens(entry, wallet).userTokenListActive?.length) return undefined;
  await take(question, [entry]);
  return held();
}
