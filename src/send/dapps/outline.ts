/*
 * Turns a dApp's request into what its dialog needs: either a refusal, or the parsed request with
 * its known tokens and, for a transaction, the network fee. outlineOf first reads the request
 * against the chains, wallets and sessions of that moment; the look-ups for tokens and fee start
 * only if it is acceptable, and run side by side. A token that can't be found is just left out of
 * the map, but a failed fee look-up rejects the whole outline, which useOutline then shows as a
 * refusal.
 */
import { loadChains } from '#/chains/load';
import { toCoin } from '#/foundation/format/units';
import { sameText } from '#/foundation/rules/wallets';
import { nativeTokenOf } from '#/foundation/services/nativeToken';
import type { WalletKitClient } from '#/foundation/store/sections/walletConnect';
import { stateStore } from '#/foundation/store/stateStore';
import { inTime } from '#/foundation/timing/inTime';
import type { UserToken } from '#/foundation/types';
import { tokensOf } from './lib/facts';
import { longestSymbol, oneLine } from './lib/messageText';
import { readRequest, type Asked, type Refusal, type SessionRequest } from './lib/requests';

export interface TxFee {
  /**
   * Gas price times gas limit, so this is the fee if the whole limit is used up.
   */
  wei: bigint;
  /** In the chain's own coin. */
  amount: string;
  /** In USD. Absent while the coin's price is unknown. */
  worth?: number;
}

/** A request with everything that the user needs to judge it. */
export type Outline = { refusal: Refusal } | { refusal?: undefined; asked: Asked; tokens: KnownTokens; fee?: TxFee };

/** By address, in the spelling of the request. */
type KnownTokens = ReadonlyMap<string, UserToken>;

export type FindToken = (query: { tokenAddress: string; blockChain: number }) => Promise<UserToken | null | undefined>;

/** Reads a request and looks up its tokens and its fee. All look-ups have a time limit. */
export async function outlineOf(
  client: WalletKitClient,
  request: SessionRequest,
  findToken: FindToken,
): Promise<Outline> {
  const { parseMsg } = await loadChains();
  const { chain, wallet } = stateStore.getState();
  const asked = readRequest(request, {
    allChains: chain.allChains,
    allWallets: wallet.allWallets,
    session: client.getActiveSessions()[request.topic],
    parseMsg,
  });
  // readRequest answers with a plain string when it refuses a request, and with an object
  // otherwise.
  if (typeof asked === 'string') return { refusal: asked };
  const [tokens, fee] = await Promise.all([
    tokensFor(asked, findToken),
    asked.kind === 'transaction' ? feeFor(asked) : undefined,
  ]);
  return { asked, tokens, fee };
}

async function tokensFor(asked: Asked, findToken: FindToken): Promise<KnownTokens> {
  const blockChain = asked.chain.chainValueForMob;
  // Each address gives a list of one entry or none, so that flat() drops the unknown tokens. The
  // key keeps the request's spelling, so look tokens up with the address exactly as tokensOf
  // returns it.
  const entries = tokensOf(asked).map(async (tokenAddress) => {
    const token = await tokenAt({ tokenAddress, blockChain }, findToken);
    return token ? [[tokenAddress, token] as const] : [];
  });
  return new Map((await Promise.all(entries)).flat());
}

/** Finds a token among the user's own, else in the backend's list. */
async function tokenAt(
  { tokenAddress, blockChain }: Parameters<FindToken>[0],
  findToken: FindToken,
): Promise<UserToken | undefined> {
  const { userTokenListActive, userCommodityListActive } = stateStore.getState().userToken;
  // The chain must match too, as the same address can hold different tokens on different chains.
  const own = [...userTokenListActive, ...userCommodityListActive].find(
    (token) => token.blockChain === blockChain && sameText(token.address, tokenAddress),
  );
  // A failure or timeout counts as "not found": the request can still be shown without this
  // token's details.
  const token = own ?? (await inTime(findToken({ tokenAddress, blockChain })).catch(() => undefined));
  if (!token) return undefined;
  // This makes a copy, so the token in the store keeps its full symbol and name.
  return { ...token, symbol: oneLine(token.symbol, longestSymbol), name: oneLine(token.name, 2 * longestSymbol) };
}

async function feeFor({ chain, wallet, tx }: Extract<Asked, { kind: 'transaction' }>): Promise<TxFee> {
  const { getGasLimit, getGasPrice } = await loadChains();
  const { chainId, chainValueForMob } = chain;
  const [gasPrice, gasLimit, native] = await Promise.all([
    getGasPrice(chainId),
    getGasLimit({ chainId, tx: { ...tx, from: wallet.addressEVM } }),
    inTime(nativeTokenOf(chainValueForMob)),
  ]);
  // The product stays exact in bigint: a price of 20000000000 and a limit of 21000 give
  // 420000000000000 wei.
  const wei = BigInt(gasPrice) * BigInt(gasLimit);
  const amount = toCoin(wei);
  // Only the worth is a rounded number: an amount of 0.00042 at a price of 3000 gives about 1.26.
  // Without a price it stays undefined.
  return { wei, amount, worth: native?.price && Number(amount) * native.price };
}
