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
  /** Where an address holds more or less than its transfers make: fees, and what contracts paid out. */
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
  /** While a sync runs. */
  syncingSince?: number;
}

export interface Portfolio {
  readonly id: number;
  /** The number of a user's account. */
  readonly owner: number;
  readonly type: PortfolioType;
  readonly createdAt: number;
  updatedAt: number;
  title: string;
  description: string;
  /** What an imported portfolio follows. */
  accounts: readonly Account[];
  /** What is written down in a custom one. */
  assets: readonly Asset[];
}

export const assetsOf = ({ assets, accounts }: Portfolio): readonly Asset[] => [
  ...assets,
  ...accounts.flatMap((account) => account.assets),
];
