/** Custom tokens: looks up and adds tokens that the backend doesn't list, by contract or mint address. */
import { loadChains } from '#/chains/load';
import { zemraGraphQL } from '#/foundation/api/graphql';
import { toCoin } from '#/foundation/format/units';
import { stateStore } from '#/foundation/store/stateStore';
import type { UserToken } from '#/foundation/types';

const lookup = `query ($tokenAddress: String!, $blockChain: Int!) {
  GetTokenInfo(tokenAddress: $tokenAddress, blockChain: $blockChain) {
    name
    symbol
    decimals
    tokenAddress
    logoURI
    price
  }
}`;

const add = `mutation ($tokenAddress: String!, $blockChain: Int!, $walletAddress: String!) {
  AddCustomToken(tokenAddress: $tokenAddress, blockChain: $blockChain, walletAddress: $walletAddress) {
    id
    name
    symbol
    blockChain
    decimals
    logoURI
    address
    tokenType
    isNativeToken
    isEnabled
    isStableToken
    isDefaultEnabled
    zovozizTokenId
    chainId
    createdAt
    updatedAt
  }
}`;

interface TokenQuery {
  tokenAddress: string;
  /** Coin type */
  blockChain: number;
}

interface TokenInfo extends Pick<UserToken, 'name' | 'symbol' | 'decimals' | 'logoURI' | 'price'> {
  tokenAddress: string;
}

const ask = async <Data>(query: string, variables: TokenQuery) => {
  const { userWallet, staging } = stateStore.getState();
  const { authToken } = userWallet;
  return zemraGraphQL<Data>({ query, parm: { variables }, authToken, isStaging: staging.isStaging });
};

/** The token with the current wallet's balance. Null when there is no such token, undefined when the request failed. */
export async function getTokenInfo(query: TokenQuery): Promise<UserToken | null | undefined> {
  const { data, errors } = await ask<{ GetTokenInfo?: TokenInfo | null }>(lookup, query);
  const info = data?.GetTokenInfo;
  if (!info?.tokenAddress) return data || errors ? null : undefined;

  const { tokenAddress: address, symbol, name, decimals, logoURI, price } = info;
  const { blockChain } = query;
  const { tokenBalance } = await loadChains();
  const balances = await tokenBalance({ blockChainId: blockChain, tokenAddresses: [address] });
  return {
    // The backend assigns the id when the token is added.
    id: 0,
    bal: toCoin(balances[address], decimals),
    tokenType: 'CUSTOM',
    address,
    symbol: (symbol ?? '').toUpperCase(),
    name: (name ?? '').toUpperCase(),
    blockChain,
    decimals,
    logoURI,
    price,
  };
}

/** Adds a token to the wallet with this address. Undefined when the backend refused. */
export async function addCustomToken(
  token: TokenQuery & { walletAddress: string },
): Promise<Pick<UserToken, 'address' | 'tokenType'> | undefined> {
  const { data } = await ask<{ AddCustomToken?: UserToken | null }>(add, token);
  return data?.AddCustomToken ?? undefined;
}
