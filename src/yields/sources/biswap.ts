/** Reads the data for the return of a dual-sided vault. */
import { loadChains } from '#/chains/load';
import type { Vault, VaultTrade } from '#/foundation/records/vaults';
import { settings } from '#/foundation/settings/settings';
import { SUPPORTED_CHAINS } from '../lib/chains';
import { biswapTradeData, type PairSummary } from '../lib/metrics';
import { queryData } from './subgraphs';

/**
 * Goes into the query text itself, so each request also returns this pair, whichever vault is
 * asked about. pairSummary takes bswPrice from its token0.
 */
const bswPair = '0x46492b26639df0cda9b2769429845cb991591e0a';

/**
 * The day records come newest first, and skip: 1 passes over the newest one. With records for days
 * 3, 2 and 1, the volume is that of day 2.
 */
const biswapPair = `
  query biswapPair($address: String!) {
    pair(id: $address) { name reserve0 reserve1 reserveUSD token0 { derivedUSD } token1 { derivedUSD } }
    pairDayDatas(first: 1, skip: 1, orderBy: date, orderDirection: desc, where: { pairAddress: $address }) {
      id date dailyVolumeUSD
    }
    bswBnbPair: pair(id: "${bswPair}") { id name token0 { derivedUSD } token1 { derivedUSD } }
  }`;

/**
 * Every part is optional, because the subgraph may not know the pair or may have no second day for
 * it. In pairSummary, a missing reserve or volume becomes NaN, while a missing price becomes 0.
 */
interface PairReply {
  pair?: { reserveUSD: string };
  pairDayDatas?: readonly { dailyVolumeUSD: string }[];
  bswBnbPair?: { token0: { derivedUSD: string } };
}

async function pairSummary(address: string): Promise<PairSummary | undefined> {
  const operation = { query: biswapPair, variables: { address }, operationName: 'biswapPair' };
  // Undefined after the timeout in queryData. The check below passes that on instead of building a
  // summary from nothing.
  const reply = await queryData<PairReply>(settings().BISWAP_SUBGRAPH_URL, operation);
  return (
    reply && {
      reserveUSD: Number(reply.pair?.reserveUSD),
      dailyVolumeUSD: Number(reply.pairDayDatas?.[0]?.dailyVolumeUSD),
      bswPrice: Number(reply.bswBnbPair?.token0.derivedUSD ?? 0),
    }
  );
}

/**
 * The figures of a dual-sided vault. Undefined if the exchange's subgraph doesn't answer. Rejects if a contract can't be
 * read.
 */
export async function biswapVault(chainId: number, vault: Vault): Promise<VaultTrade | undefined> {
  const { getWallet, toAddress, vaultContracts } = await loadChains();
  const { contractSigned } = await getWallet(chainId);
  const chefAddress = SUPPORTED_CHAINS[chainId]?.contracts.BISWAP_CHEF ?? '';
  // The vault's wanted token is the pair itself, so the same id serves as contract address here
  // and as pair id in the subgraph.
  const pair = contractSigned(vault.want.id, vaultContracts.biswapPairABI);
  const chef = contractSigned(chefAddress, vaultContracts.biswapMasterChefABI);
  // The names must keep the order of the reads below. The balance is the chef's holding of pair
  // tokens, not a user's. One failed read rejects the whole call, and tradesOn then gives up the
  // chain.
  const [summary, balance, supply, reserves, perBlock, refPercent, stakingPercent, total, pool] = await Promise.all([
    pairSummary(vault.want.id),
    pair.read('balanceOf', [toAddress(chefAddress)]),
    pair.read('totalSupply', []),
    pair.read('getReserves', []),
    chef.read('BSWPerBlock', []),
    chef.read('refPercent', []),
    chef.read('stakingPercent', []),
    chef.read('totalAllocPoint', []),
    chef.read('poolInfo', [BigInt(vault.strategy.poolId)]),
  ]);
  // Token amounts are scaled from 18 decimals, so 2500000000000000000n becomes 2.5. Reserves,
  // percentages and allocation points stay as the contracts return them.
  const reads = {
    balance: Number(balance) / 1e18,
    totalSupply: Number(supply) / 1e18,
    getReserves: reserves.map(Number),
    perBlock: Number(perBlock) / 1e18,
    refPercent: Number(refPercent),
    stakingPercent: Number(stakingPercent),
    totalAllocPoint: Number(total),
    allocPoint: Number(pool[1]),
  };
  // Checked only after all reads, so a failing contract rejects even if the subgraph gave no
  // answer.
  return summary && biswapTradeData(vault, chainId, reads, summary);
}
