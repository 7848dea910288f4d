/*
 * Answers GraphQL queries about vaults, combining fixed descriptions with what the chains report.
 * One factory makes both handlers, and its flag decides on the zapper, the additional two-coin
 * vault and the source of the share price. Deposits aren't stored anywhere: they are added up from
 * the transfers of vault shares on each query for a user.
 */
import { otherVaults, zappedVaults, zapper, type PlacedVault } from '../../contracts/vaults/placed.ts';
import type { Handler } from '../../httpServer.ts';
import { callData } from '../../evm/encode.ts';
import type { Surroundings } from '../../surroundings.ts';
import { isSame } from '../catalogue.ts';
import { listedChains } from '../listedChains.ts';
import { openSchema, type Execute } from '../graphql.ts';
import { madeUp } from '../madeUp.ts';
import { ask } from '../../ask.ts';
import { openTransfers } from '../transfers/transfers.ts';
import { schema } from './schema.ts';

/** How far the subgraphs lag behind the chains, in ms. */
const lag = 5000;

/**
 * Has no id, so each use must add its own.
 */
const dollar = { decimals: 18, name: 'Stargate Token', symbol: 'STG' };
const fees = { govFee: '300', totalFee: '1000', router: madeUp.evm('vault router') };
const record = { lastTimeHarvested: '0', totalProfits: '0' };

/** A vault with two coins, which the app doesn't list. */
const dualSided = {
  __typename: 'VaultDualsided',
  id: madeUp.evm('dual-sided vault'),
  want: { id: madeUp.evm('pair'), decimals: 18, name: 'Pair of two coins', symbol: 'PAIR' },
  paused: false,
  pps: '1000000000000000000',
  totalValueLocked: '1200000',
  ...record,
  strategy: {
    ...fees,
    poolId: '0',
    lpToken0: { ...dollar, id: madeUp.evm('one coin') },
    lpToken1: { ...dollar, id: madeUp.evm('other coin') },
  },
};

/** Mock of a subgraph, which indexes vaults and the shares of each address. */
function subgraph(world: Surroundings, vaults: readonly PlacedVault[], hasZapper: boolean): Handler {
  // Opened once for each subgraph, so that later requests reuse the readers of the chains.
  const transfers = openTransfers(world);
  const chains = listedChains(false);

  async function priceOf({ chainId, id, asset, sharePrice }: PlacedVault): Promise<string> {
    // Scales the listed price to the decimals of the asset: 1.05 with 6 decimals becomes
    // "1050000".
    if (!hasZapper) return String(Math.round(sharePrice * 10 ** asset.decimals));
    // With the zapper, the price comes from the vault contract. The reply is hexadecimal and is
    // returned as a decimal string.
    const call = { to: id, data: callData('pricePerShare()') };
    const [price = '0x0'] = await ask<string>(world, chainId, [['eth_call', call, 'latest']]);
    return String(BigInt(price));
  }

  // Always includes the zapper. GraphQL returns only the fields that a query selects and the
  // schema declares, so the other subgraph doesn't show it.
  const describe = async (vault: PlacedVault) => {
    const { id, asset, pool, chefId, liquidity, isPaused = false } = vault;
    return {
      __typename: 'VaultStargate',
      id,
      want: { id: pool, decimals: 6, name: `${asset.symbol} LP`, symbol: `S*${asset.symbol}` },
      paused: isPaused,
      pps: await priceOf(vault),
      totalValueLocked: String(liquidity),
      ...record,
      strategy: {
        ...fees,
        chefId: String(chefId),
        poolId: String(chefId + 1),
        underlyingToken: { id: asset.address, decimals: asset.decimals, name: asset.name, symbol: asset.symbol },
        rewardToken: { ...dollar, id: madeUp.evm('reward') },
      },
      zapper: {
        id: zapper,
        smartWallet: madeUp.evm('smart wallet'),
        defaultDepositFee: '1',
        silverDepositFee: '1',
        goldDepositFee: '0',
      },
    };
  };

  /** Shares of an address, as of `lag` ms ago. */
  async function deposits(owner: string) {
    // The chain of the first vault stands for all, so the vaults of one subgraph must share a
    // chain. Without vaults there are no deposits.
    const chain = chains.find(({ chainId }) => chainId === vaults[0]?.chainId);
    if (!chain) return [];
    // A transfer made 3 seconds ago is still left out, so an app sees its new deposit only after a
    // delay.
    const heard = (await transfers(chain, owner)).filter(({ time }) => time <= Date.now() - lag);
    return vaults.flatMap(({ id: vault }) => {
      const own = heard.filter(({ token }) => isSame(token ?? '', vault));
      // Each transfer involves the owner, so one that doesn't go to the owner must come from
      // there. Receiving 100 and sending 30 leaves 70.
      const shares = own.reduce((sum, { to, units }) => (isSame(to, owner) ? sum + units : sum - units), 0n);
      // A vault that was emptied stays in the list with "0" shares; one without any transfer is
      // left out.
      return own.length > 0 ? { id: `${owner} ${vault}`, vault, shares: String(shares) } : [];
    });
  }

  const fields = {
    vaults: async () => [...(hasZapper ? [dualSided] : []), ...(await Promise.all(vaults.map(describe)))],
    vault: ({ id }: { id: string }) => {
      const vault = vaults.find((one) => isSame(one.id, id));
      return vault ? describe(vault) : id === dualSided.id ? dualSided : null;
    },
    // An address without vault transfers gives null, not a user with an empty list.
    user: async ({ id }: { id: string }) => {
      const vaultDeposits = await deposits(id);
      return vaultDeposits.length > 0 ? { id, vaultDeposits } : null;
    },
  };
  let execute: Promise<Execute<undefined>> | undefined;
  return async (request) => {
    const { query, variables } = (await request.json()) as { query: string; variables?: Record<string, unknown> };
    // Keeps the promise, not its result, so that requests arriving during the first build share
    // one schema.
    execute ??= openSchema(schema(hasZapper), fields);
    return Response.json(await (await execute)(query, variables, undefined));
  };
}

export const vaultSubgraphs = (world: Surroundings) => ({
  '/outside/vaults-legacy': subgraph(world, zappedVaults, true),
  '/outside/vaults': subgraph(world, otherVaults, false),
});
