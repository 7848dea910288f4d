/*
 * Fetches the pool list over GraphQL and leaves the checks and the order of the price series to
 * `readPools`.
 */
import { zemraGraphQL } from '#/foundation/api/graphql';
import { isStaging } from '#/foundation/appState';
import type { CommodityPool } from '#/foundation/records/pools';
import { fendoxChainServerId, readPools } from '../lib/pools';

/**
 * Spliced into the query twice, so that both tokens of a pool have the same fields.
 */
const token = '{ name unit id logoURI decimals address isMoonPayEnabled symbol }';

const FENDOX_POOLS_INFO_BY_BLOCKCHAIN = `query ($blockChain: Int!) {
  GetPoolsByBlockChain(blockChain: $blockChain) {
    total
    commodityPools {
      id buyRate sellRate tradeFee price contract type buyGraph sellGraph name
      commodityTokenDetails ${token}
      stableTokenDetails ${token}
    }
  }
}`;

/** Loads all pools with their current rates. Returns an empty list if the request fails. */
export async function loadPools(): Promise<CommodityPool[]> {
  const { data } = await zemraGraphQL<{ GetPoolsByBlockChain?: { commodityPools?: readonly CommodityPool[] } }>({
    query: FENDOX_POOLS_INFO_BY_BLOCKCHAIN,
    parm: { variables: { blockChain: fendoxChainServerId } },
    isStaging: isStaging(),
  });
  // If a level of the answer is missing, `readPools` gets undefined; `getPoolsInfo` then reports
  // the empty list as a failure.
  return readPools(data?.GetPoolsByBlockChain?.commodityPools);
}
