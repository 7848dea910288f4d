/*
 * Answers the app's request for the tokens of its wallets, with balances and worth in USD. Wallets
 * that the phone hasn't registered are dropped first; for the others, the shown tokens are joined
 * with balances read from the chains, then split into ordinary tokens and metals.
 */
import { toCoin } from '../../src/foundation/format/units.ts';
import type { AllUserTokens, AddressesObj, UserToken } from '../../src/foundation/types.ts';
import { type KnownToken, userToken } from './catalogue.ts';
import { isMetal } from '../market/coins.ts';
import type { Deployment } from './deployment.ts';
import { walletOf } from './params.ts';
import type { Topic } from './topic.ts';

export function balanceTopic({ holdings, settings, world }: Deployment): Topic {
  /** Balance on chain, as decimal text. */
  async function balance({ chain, address, decimals, isNative, stands }: KnownToken, wallet: AddressesObj) {
    const owner = wallet[chain.family];
    // Tokens that aren't deployed have no contract to ask, and a wallet may lack an address for
    // this family.
    if (!stands || !owner) return '0';
    return toCoin(await world.balance(chain.chainId, owner, isNative ? undefined : address), decimals);
  }

  async function describe(wallet: AddressesObj) {
    // Read once, so that all tokens of a wallet are priced at the same moment.
    const now = world.clock.now();
    const shown = holdings.shown(wallet);
    const tokens = await Promise.all(
      shown.map(async (token) => ({
        ...userToken(token, settings, now),
        isEnabled: true,
        bal: await balance(token, wallet),
      })),
    );
    // The total includes the metals. Splitting by index works because `tokens` has the same order
    // as `shown`, which still knows each token's coin.
    return {
      walletAddresses: wallet,
      totalWorthInUsd: round(tokens.reduce((sum, token) => sum + worth(token), 0)),
      userEnabledTokens: tokens.filter((_, index) => !isMetalAt(shown, index)),
      userEnabledRWAs: tokens.filter((_, index) => isMetalAt(shown, index)),
    };
  }

  return {
    own: {
      'GET /user/token': async (params, device): Promise<AllUserTokens> => {
        const wallets = params.records('walletsInfo').map(walletOf);
        const registered = wallets.filter(({ masterPubKey }) => device.wallets.has(masterPubKey));
        const userWalletsTokens = await Promise.all(registered.map(describe));
        return {
          allWalletsWorthInUsd: round(userWalletsTokens.reduce((sum, { totalWorthInUsd }) => sum + totalWorthInUsd, 0)),
          userWalletsTokens,
        };
      },
    },
  };
}

const worth = ({ bal, price }: UserToken): number => Number(bal) * Number(price);
/**
 * Rounds to cents: 12.345678 becomes 12.35.
 */
const round = (usd: number): number => Number(usd.toFixed(2));
const isMetalAt = (tokens: readonly KnownToken[], index: number) => tokens[index] && isMetal(tokens[index].coin);
