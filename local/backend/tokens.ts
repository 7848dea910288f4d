/*
 * Lists tokens, looks them up and switches them on or off for a wallet. The REST lists filter
 * first and cut a page afterwards. The switches and `AddCustomToken` find the token in `tokens`
 * and record the choice in `holdings`, from which the list of custom tokens is read. Times and
 * prices follow the world's clock, not the system's.
 */
import type { FamilyAddresses, UserToken } from '../../src/foundation/types.ts';
import { findToken, type KnownToken, userToken } from './catalogue.ts';
import { isMetal } from '../market/coins.ts';
import type { Deployment } from './deployment.ts';
import { page, type Params, walletOf } from './params.ts';
import { priceAt } from '../market/prices.ts';
import { forbidden, Refusal } from './refusal.ts';
import type { Caller, Topic } from './topic.ts';

export function tokenTopic({ holdings, settings, tokens, world }: Deployment): Topic {
  // Runs anew for each reply, because the settings and the clock may have changed since the last
  // one.
  const describe = (token: KnownToken): UserToken => userToken(token, settings, world.clock.now());

  // Shared by the REST switches. An unknown token is refused before `holdings` is touched.
  function show(params: Params, on: boolean): void {
    const token = findToken(tokens, params.number('blockChain'), params.text('tokenAddress'));
    if (!token) throw new Refusal(400, 'Token not found');
    holdings.show(params.text('walletAddress'), token, on);
  }

  return {
    own: {
      'GET /supported/tokens': (params) => {
        // `isCommodityToken` splits the list: when set, only metals remain, otherwise only the
        // other tokens. `isNativeToken` merely narrows it when set, and otherwise lets both kinds
        // through.
        const wanted = tokens.filter(
          (token) =>
            !token.isCustom &&
            isMetal(token.coin) === params.flag('isCommodityToken') &&
            (!params.flag('isNativeToken') || token.isNative) &&
            isOn(token, params) &&
            matches(token, params.text('searchValue', '')),
        );
        // Keeps just the flags that the request sets. A token must then have all of them, and with
        // none set, every token passes.
        const flags = (['changeNowSupported', 'enabledForScreening', 'isEnabledForKovaStore'] as const).filter((flag) =>
          params.flag(flag),
        );
        // The flags belong to the described form, so tokens are described before this filter and
        // before paging. `total` thus counts all matches, not just those on the page.
        const described = wanted.map(describe).filter((token) => flags.every((flag) => token[flag]));
        return { total: described.length, tokens: page(described, params, 100) };
      },

      'GET /user/token/custom': (params) => {
        const wallet: FamilyAddresses = walletOf(params.record('walletInfo'));
        const shown = holdings.shown(wallet);
        const custom = holdings
          .custom(wallet)
          .filter((token) => isOn(token, params) && matches(token, params.text('search', '')))
          .filter(({ id }) => !params.has('tokenId') || id === params.number('tokenId'));
        // `includes` compares objects, so `shown` and `custom` must hand out the same token
        // objects, not copies.
        return {
          userCustomTokens: page(custom, params, 20).map((token) => ({
            ...describe(token),
            isEnabled: shown.includes(token),
          })),
        };
      },

      'POST /user/token/enable': (params) => show(params, true),
      'PUT /user/token/disable': (params) => show(params, false),
      'POST /user/token/bulk/enable': (params) => {
        // Goes token by token: if the second of three is unknown, the first is already shown and
        // the third isn't reached.
        for (const token of params.records('tokens')) show(token, true);
      },
    },

    schema: `
      type TokenInfo {
        name: String!, symbol: String!, decimals: Int!, tokenAddress: String!, logoURI: String, price: Float
      }
      type AddedToken {
        id: Int!, name: String!, symbol: String!, blockChain: Int!, decimals: Int!, logoURI: String, address: String!
        tokenType: String!, isNativeToken: Boolean!, isEnabled: Boolean!, isStableToken: Boolean!
        isDefaultEnabled: Boolean!, zovozizTokenId: Int, chainId: Int!, createdAt: String!, updatedAt: String!
      }
      extend type Query {
        "Any token that stands on a chain, listed or not."
        GetTokenInfo(tokenAddress: String!, blockChain: Int!): TokenInfo
      }
      extend type Mutation {
        AddCustomToken(tokenAddress: String!, blockChain: Int!, walletAddress: String!): AddedToken
      }`,
    fields: {
      GetTokenInfo: ({ tokenAddress, blockChain }: { tokenAddress: string; blockChain: number }) => {
        // Custom tokens are found too. For an unknown one the result is undefined, which GraphQL
        // returns as null.
        const token = findToken(tokens, blockChain, tokenAddress);
        return (
          token && { ...describe(token), tokenAddress: token.address, price: priceAt(token.coin, world.clock.now()) }
        );
      },
      AddCustomToken: (
        {
          tokenAddress,
          blockChain,
          walletAddress,
        }: Record<'tokenAddress' | 'walletAddress', string> & { blockChain: number },
        { device }: Caller,
      ) => {
        // GraphQL also admits callers with only the app's key, so the device is checked here.
        if (!device) throw forbidden();
        const token = findToken(tokens, blockChain, tokenAddress);
        // Listed tokens are accepted as well as custom ones. They keep their coin's id as
        // `zovozizTokenId`, which is null for custom tokens.
        if (!token || !walletAddress) throw new Refusal(400, 'Invalid token or wallet address');
        holdings.show(walletAddress, token, true);
        const time = new Date(world.clock.now()).toISOString();
        return {
          ...describe(token),
          isEnabled: true,
          isStableToken: token.coin.category === 'Stablecoin',
          isDefaultEnabled: false,
          zovozizTokenId: token.isCustom ? null : token.coin.id,
          chainId: token.chain.chainId,
          createdAt: time,
          updatedAt: time,
        };
      },
    },
  };
}

/**
 * `blockChain` is the chain's coin type, not its `chainId`. Without it, tokens of every chain
 * pass.
 */
const isOn = ({ chain }: KnownToken, params: Params): boolean =>
  !params.has('blockChain') || chain.coinType === params.number('blockChain');

/**
 * Ignores case and outer blanks, so " usd " finds "USDT". A search of blanks alone is trimmed to
 * nothing and matches every token.
 */
const matches = ({ name, symbol, address }: KnownToken, search: string): boolean =>
  [name, symbol, address].some((text) => text.toLowerCase().includes(search.trim().toLowerCase()));
