/*
 * Answers the query for the metal pools of one chain. Each pool's two tokens are looked up in the
 * catalogue, its buy and sell rates are read from the contract, and the metal's price history is
 * scaled to those rates to draw two graphs. The topic supplies both the GraphQL schema and the
 * resolver, so their fields must change together.
 */
import type { CommodityPool, PoolToken } from '../../src/foundation/records/pools.ts';
import { metalPools, type MetalPool } from '../contracts/pools/placed.ts';
import { callData } from '../evm/encode.ts';
import type { Token } from '../tokens.ts';
import { findToken } from './catalogue.ts';
import type { Deployment } from './deployment.ts';
import { coinLogo } from './pictures.ts';
import { priceSeries } from '../market/prices.ts';
import type { Topic } from './topic.ts';
import { ask } from '../ask.ts';

/** Mock of the gold and silver pools, with the current rates of their contracts. */
export function poolTopic({ chains, settings, tokens, world }: Deployment): Topic {
  // Resolves with undefined if the catalogue lacks the metal or the dollar token; the resolver
  // then leaves the pool out.
  async function describe(pool: MetalPool, blockChain: number, id: number): Promise<CommodityPool | undefined> {
    const { chainId, address, name, type, fee } = pool;
    const [metal, dollar] = [pool.metal, pool.dollar].map((one) => findToken(tokens, blockChain, one.address));
    if (!metal || !dollar) return undefined;
    const read = (signature: string) => ['eth_call', { to: address, data: callData(signature) }, 'latest'] as const;
    // The answers come in the order of the calls: buy rate first, then sell rate.
    const rates = await ask<string>(world, chainId, [read('buyRate()'), read('sellRate()')]);
    // Rates have 8 decimals: an answer of 6500000000 means 65 dollars.
    const [buyRate = 0, sellRate = 0] = rates.map((rate) => Number(rate) / 1e8);

    const prices = priceSeries(metal.coin, world.clock.now()).map(([, price]) => price);
    // Dividing by the newest price makes each graph begin at the current rate. Prices 90 and 100
    // with a rate of 50 become 45 and 50, then 50 and 45 once reversed. Without prices the graphs
    // are empty.
    const newest = prices.at(-1) ?? 1;
    /** The newest first. */
    const seriesTo = (rate: number) => prices.map((price) => round((price * rate) / newest)).toReversed();
    // Decimals and symbol come from the pool's own token, the rest from the catalogue.
    const record = ({ decimals, symbol }: Token, known: typeof metal): PoolToken => ({
      id: String(known.id),
      name: known.name,
      unit: 'gram',
      logoURI: coinLogo(settings, known.coin.id),
      decimals,
      address: known.address,
      isMoonPayEnabled: false,
      symbol,
    });
    return {
      id,
      name,
      contract: address,
      type,
      buyRate,
      sellRate,
      tradeFee: fee,
      price: round((buyRate + sellRate) / 2),
      buyGraph: seriesTo(buyRate),
      sellGraph: seriesTo(sellRate),
      commodityTokenDetails: record(pool.metal, metal),
      stableTokenDetails: record(pool.dollar, dollar),
    };
  }

  return {
    schema: `
      type PoolToken {
        id: ID!, name: String!, unit: String, logoURI: String, decimals: Int, address: String!
        isMoonPayEnabled: Boolean, symbol: String!
      }
      type CommodityPool {
        id: Int!, name: String, contract: String!, type: String!, buyRate: Float!, sellRate: Float!, price: Float
        "Percent, with 8 decimals."
        tradeFee: Int!
        buyGraph: [Float!], sellGraph: [Float!]
        commodityTokenDetails: PoolToken!, stableTokenDetails: PoolToken!
      }
      type CommodityPools { total: Int!, commodityPools: [CommodityPool!]! }
      extend type Query {
        GetPoolsByBlockChain(blockChain: Int!): CommodityPools
      }`,
    fields: {
      GetPoolsByBlockChain: async ({ blockChain }: { blockChain: number }) => {
        const chain = chains.find(({ coinType }) => coinType === blockChain);
        // No pool matches if the chain isn't listed, so the answer is an empty list and not an
        // error.
        const standing = metalPools.filter(({ chainId }) => chainId === chain?.chainId);
        // Ids are counted before unknown pools are dropped. If the second of three is left out,
        // the others keep ids 1 and 3.
        const described = await Promise.all(standing.map((pool, index) => describe(pool, blockChain, index + 1)));
        const commodityPools = described.filter((pool) => pool !== undefined);
        return { total: commodityPools.length, commodityPools };
      },
    },
  };
}

/**
 * Keeps 8 significant digits, not 8 decimals: 1234.56789 becomes 1234.5679.
 */
const round = (price: number): number => Number(price.toPrecision(8));
