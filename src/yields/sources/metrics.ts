/*
 * Joins the list of vaults with figures read from the chains' contracts. vaultsData loads the
 * list, has tradesOn read the chains in parallel, and lets entriesOf match each trade to its vault
 * by id. Within a chain, dual-sided vaults are read one by one and the others in a single batch. A
 * chain whose reads throw is left out and makes the result incomplete, so callers need isComplete
 * to tell a full load from a partial one.
 */
import type { ContractRead } from '#/chains/evm/reads';
import { loadChains } from '#/chains/load';
import type { AllVaults, Vault, VaultEntry, VaultTrade } from '#/foundation/records/vaults';
import { ombreloURLs, SUPPORTED_CHAINS } from '../lib/chains';
import { stargateTradeData } from '../lib/metrics';
import type { Prices } from '../lib/prices';
import { biswapVault } from './biswap';
import { leastLocked, vaults, type Found } from './subgraphs';

/** Loads all vaults with their figures, on every chain that may have some. Chains that do not answer are left out. */
export async function vaultsData(prices: Prices): Promise<Found<AllVaults>> {
  const { data, isComplete } = await vaults();
  const listed = Object.values(data);
  // Sources may share a chain; the set makes sure that it is read only once.
  const chainIds = new Set(listed.flatMap(({ source }) => ombreloURLs[source].chains));
  const answers = await Promise.all(
    [...chainIds].map(async (chainId) => {
      // A vault counts for every chain of its source, so one vault can end up under several
      // chains.
      const own = listed.filter(({ source }) => ombreloURLs[source].chains.includes(chainId));
      return [chainId, await tradesOn(chainId, own, prices)] as const;
    }),
  );
  // A failed chain gets no key at all, which lets the store keep its old vaults. A chain that
  // answered with an empty list still counts as known.
  const known = answers.flatMap(([chainId, trades]) => (trades ? [[chainId, entriesOf(trades, data)]] : []));
  return {
    data: Object.fromEntries(known),
    isComplete: isComplete && Object.keys(prices).length > 0 && known.length === answers.length,
  };
}

const entriesOf = (trades: readonly VaultTrade[], listed: Readonly<Record<string, Vault>>) =>
  Object.fromEntries(
    trades.flatMap((trade): [string, VaultEntry][] => {
      const vault = listed[trade.vaultId];
      // The limit applies to each chain separately: 999 USD on one chain pauses the vault there,
      // while 1000 or more on another leaves it as it was.
      const isUnused = trade.totalValue < leastLocked;
      // The vault is copied because chains share the same record. Setting paused on the original
      // would pause it on the other chains, too.
      return vault ? [[vault.id, { vault: { ...vault, paused: vault.paused || isUnused }, trade }]] : [];
    }),
  );

async function tradesOn(chainId: number, own: readonly Vault[], prices: Prices): Promise<VaultTrade[] | undefined> {
  try {
    const dualSided = own.filter((vault) => vault.__typename === 'VaultDualsided');
    // If one of these rejects, the whole chain counts as unread.
    const trades = await Promise.all([
      stargateTrades(
        chainId,
        own.filter((vault) => !dualSided.includes(vault)),
        prices,
      ),
      ...dualSided.map((vault) => biswapVault(chainId, vault)),
    ]);
    // The first answer is an array and the others are single trades, so they are flattened into
    // one list. Dual-sided vaults without a summary drop out here.
    return trades.flat().filter((trade) => trade !== undefined);
  } catch (error) {
    console.debug('The vaults of a chain could not be read', SUPPORTED_CHAINS[chainId]?.name, error);
    return undefined;
  }
}

/** Result of a contract read; 0 if it failed, for example because the contract isn't deployed on that chain. */
const unitsOf = (read: { result?: unknown } | undefined): bigint =>
  typeof read?.result === 'bigint' ? read.result : 0n;

/** Reads all vaults of a chain in one request. */
async function stargateTrades(chainId: number, own: readonly Vault[], prices: Prices) {
  const { readEach, toAddress, vaultContracts } = await loadChains();
  const chef = toAddress(SUPPORTED_CHAINS[chainId]?.contracts.STARGATE_CHEF ?? '');
  const ofChef = { address: chef, abi: vaultContracts.stargateChefABI };
  // Two reads for the chef come first, then exactly three for each vault. The results are taken
  // apart by position, so a read added here must also change the code below.
  const reads: ContractRead[] = [
    { ...ofChef, functionName: 'stargatePerBlock' },
    { ...ofChef, functionName: 'totalAllocPoint' },
    ...own.flatMap(({ want, strategy }) => {
      const ofPool = { address: toAddress(want.id), abi: vaultContracts.stargateLpABI };
      return [
        { ...ofPool, functionName: 'balanceOf', args: [chef] },
        { ...ofPool, functionName: 'totalLiquidity' },
        // Without a chef id, this read fails, and its result counts as 0.
        { ...ofChef, functionName: 'poolInfo', args: [BigInt(strategy.chefId ?? -1)] },
      ];
    }),
  ];
  const [perBlock, totalAllocPoint, ...ofVaults] = await readEach(chainId, reads);
  return own.map((vault, index) => {
    // The vault at index 2 finds its results at positions 6, 7 and 8. The slice runs on to the
    // end, but only its first three items are used.
    const [balance, totalLiquidity, poolInfo] = ofVaults.slice(index * 3);
    // The allocation points are the second field of the pool's record. Anything but an array
    // leaves this undefined, which unitsOf turns into 0.
    const allocPoint: unknown = Array.isArray(poolInfo?.result) ? poolInfo.result[1] : undefined;
    const figures = {
      balance: unitsOf(balance),
      totalLiquidity: unitsOf(totalLiquidity),
      perBlock: unitsOf(perBlock),
      totalAllocPoint: unitsOf(totalAllocPoint),
      allocPoint: unitsOf({ result: allocPoint }),
    };
    return stargateTradeData(vault, chainId, figures, prices);
  });
}
