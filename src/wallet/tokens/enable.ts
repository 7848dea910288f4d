/** Enables and disables tokens of the current wallet. The backend stores the choice and lists the enabled tokens. */
import { ChainType } from '#/foundation/enums';
import { getAddressType } from '#/foundation/rules/tokens';
import { ownAddress, sameText } from '#/foundation/rules/wallets';
import { stateStore } from '#/foundation/store/stateStore';
import { showToast } from '#/foundation/toast';
import type { UserToken, WalletDetail } from '#/foundation/types';
import { getAssetsAll, type TokenFlags } from '../balances/catalogue';
import { enableBulkTokens, switchToken, type TokenChoice } from '../balances/endpoints';
import { getAssetsEnabled } from '../balances/loads';

type Owner = Pick<WalletDetail, 'addressEVM' | 'addressBTC' | 'addressSolana'> | null;

const isDone = (reply: { status?: number | string } | undefined): boolean => Number(reply?.status) === 200;

/** Solana addresses are case-sensitive. */
const plain = (address: string, blockChain: number): string =>
  getAddressType({ blockChain }).chainType === ChainType.SVM ? address : address.toLowerCase();

/** The request for one token; undefined when the wallet has no address on its chain. */
export function tokenChoice(
  { address, blockChain }: Pick<UserToken, 'address' | 'blockChain'>,
  wallet: Owner,
): TokenChoice | undefined {
  const walletAddress = ownAddress(wallet, { blockChain });
  if (!walletAddress) return undefined;
  return { blockChain, tokenAddress: plain(address, blockChain), walletAddress: plain(walletAddress, blockChain) };
}

/** Enables or disables a token. True once it is done; a refusal is shown to the user. */
export async function enableUserToken(token: UserToken, enable = true): Promise<boolean> {
  const { authToken, walletDetail } = stateStore.getState().userWallet;
  if (!token.symbol) return false;
  const choice = tokenChoice(token, walletDetail);
  if (!choice) return true;
  const reply = await switchToken(authToken, choice, enable);
  if (isDone(reply)) return true;
  showToast(reply?.message);
  return false;
}

/** A token by its address, or by its symbol alone. */
export interface TokenWanted {
  tokenSymbol?: string;
  tokenAddress?: string;
  /** Coin type */
  tokenChain: number;
}

/** Symbols are not unique, so the address decides if there is one. */
const isWanted =
  ({ tokenSymbol, tokenAddress, tokenChain }: TokenWanted) =>
  ({ symbol, address, blockChain }: UserToken): boolean =>
    blockChain === tokenChain &&
    (tokenAddress ? plain(address, blockChain) === plain(tokenAddress, tokenChain) : sameText(symbol, tokenSymbol));

async function findAddress(wanted: TokenWanted): Promise<string | undefined> {
  if (wanted.tokenAddress) return wanted.tokenAddress;
  const { tokenSymbol: searchValue, tokenChain: blockChainValue } = wanted;
  const page = await getAssetsAll({ enabledForScreening: true, searchValue, blockChainValue });
  return page?.tokens.find(isWanted(wanted))?.address;
}

/**
 * Enables those tokens that the current wallet doesn't show yet, and returns all enabled ones. Undefined when a token
 * can't be found or the backend refuses.
 */
export async function enableTokens(all: readonly TokenWanted[]): Promise<readonly UserToken[] | undefined> {
  const { userWallet, userToken } = stateStore.getState();
  const { authToken, walletDetail } = userWallet;
  const shown = [...userToken.userTokenListActive, ...userToken.userCommodityListActive];
  const tokens: TokenChoice[] = [];
  for (const wanted of all) {
    const walletAddress = ownAddress(walletDetail, { blockChain: wanted.tokenChain });
    if (!walletAddress || shown.some(isWanted(wanted))) continue;
    const tokenAddress = await findAddress(wanted);
    if (!tokenAddress) return undefined;
    tokens.push({ walletAddress, tokenAddress, blockChain: wanted.tokenChain });
  }
  if (tokens.length === 0) return userToken.userTokenListActive;
  if (!isDone(await enableBulkTokens({ authToken, tokens }))) return undefined;
  return (await getAssetsEnabled({ thisWalletDetail: walletDetail ?? undefined }))?.tokens;
}

/** Enables all tokens with one of these flags. */
export async function enableAllTokens(flags: TokenFlags): Promise<void> {
  if (!Object.values(flags).includes(true)) return;
  const page = await getAssetsAll(flags);
  const tokens = page?.tokens.filter(({ address }) => address) ?? [];
  await enableTokens(tokens.map(({ address, blockChain }) => ({ tokenAddress: address, tokenChain: blockChain })));
}
