import type { PortfolioType } from '../../../src/foundation/records/screener.ts';
import type { ListedChain } from '../listedChains.ts';
import type { Coin } from '../../market/coins.ts';
import type { Trade } from './reckon.ts';

/** A coin in a portfolio. */
export interface Asset {
  readonly id: number;
  readonly coin: Coin;
  readonly createdAt: number;
  trades: readonly Trade[];
  /** Difference between the balance and the sum of the transfers: fees, and payouts from contracts. */
  readonly rest?: Trade;
}

/** An address that a portfolio follows on one chain. */
export interface Account {
  readonly id: number;
  readonly chain: ListedChain;
  readonly address: string;
  readonly createdAt: number;
  title: string;
  assets: readonly Asset[];
  syncedAt?: number;
  /** Start of the current sync, if one is running. */
  syncingSince?: number;
}

export interface Portfolio {
  readonly id: number;
  /** Account id of the owner. */
  readonly owner: number;
  readonly type: PortfolioType;
  readonly createdAt: number;
  updatedAt: number;
  title: string;
  description: string;
  /** Addresses that an imported portfolio follows. */
  accounts: readonly Account[];
  /** Assets of a custom portfolio, which is kept manually. */
  assets: readonly Asset[];
}

export const assetsOf = ({ assets, accounts }: Portfolio): readonly Asset[] => [
  ...assets,
  ...accounts.flatMap((account) => account.assets),
];
