/** Queries the two vault subgraphs. A result is undefined if its subgraph didn't answer. */
import { getAPIData } from '#/foundation/api/client';
import type { GraphQLAnswer } from '#/foundation/api/graphql';
import type { Vault, VaultSource, VaultTokenRecord } from '#/foundation/records/vaults';
import { inTime } from '#/foundation/timing/inTime';
import { ombreloURLs, vaultSources } from '../lib/chains';
import type { Shares } from '../lib/portfolio';

interface Operation {
  query: string;
  variables?: object;
  operationName: string;
}

/** Timeout. The vaults are shown only once all services have answered, so a silent one must not block them. */
export const patience = 10_000;

export async function queryData<Data>(url: string, operation: Operation): Promise<Data | undefined> {
  const asking = getAPIData<GraphQLAnswer<Data>>({ url, body: { variables: {}, ...operation } });
  return (await inTime(asking, patience))?.data ?? undefined;
}

const ask = <Data>(source: VaultSource, operation: Operation) => queryData<Data>(ombreloURLs[source].url(), operation);

interface Listing extends Pick<Vault, '__typename' | 'id' | 'paused' | 'totalValueLocked'> {
  source: VaultSource;
}

const vaultListing = `
  query getAllVaults(
    $first: Int, $skip: Int, $orderBy: Vault_orderBy, $orderDirection: OrderDirection, $where: Vault_filter
  ) {
    vaults(skip: $skip, first: $first, orderBy: $orderBy, orderDirection: $orderDirection, where: $where) {
      __typename id paused totalValueLocked
    }
  }`;

async function allVaultsGraph(source: VaultSource): Promise<Listing[] | undefined> {
  const operation = { query: vaultListing, operationName: 'getAllVaults' };
  const data = await ask<{ vaults?: readonly Omit<Listing, 'source'>[] }>(source, operation);
  return data?.vaults?.map((listing) => ({ ...listing, source }));
}

const tokenData = 'fragment tokenData on Token { id decimals name symbol }';
const zapperData = `
  fragment zapperData on Zapper { id smartWallet defaultDepositFee silverDepositFee goldDepositFee }`;

/** Only the legacy subgraph has zappers. */
const vaultDetails = (source: VaultSource): string => {
  const zapper = source === 'legacy' ? 'zapper { ...zapperData }' : '';
  const token = '{ ...tokenData }';
  return `
    query getVault($id: ID!) {
      vault(id: $id) {
        __typename id want ${token} paused pps totalValueLocked lastTimeHarvested totalProfits
        ... on VaultDualsided {
          strategy { lpToken0 ${token} lpToken1 ${token} govFee totalFee poolId router }
          ${zapper}
        }
        ... on VaultStargate {
          strategy { underlyingToken ${token} govFee totalFee chefId poolId router rewardToken ${token} }
          ${zapper}
        }
      }
    }
    ${tokenData}
    ${zapper && zapperData}`;
};

/** A vault with less than this locked, in USD, counts as paused. */
export const leastLocked = 1000;

/** Amounts of a token can't be calculated without its id and decimals. */
const isWhole = (token: Partial<VaultTokenRecord> | undefined): boolean =>
  token?.id !== undefined && Number.isInteger(token.decimals);

/** A subgraph leaves out fields that it failed to find. Without the tokens, the answer counts as missing. */
const isUsable = ({ want, strategy }: Partial<Vault>): boolean =>
  isWhole(want) && isWhole(strategy?.underlyingToken ?? strategy?.lpToken0);

async function detailsOf({ id, source, paused, totalValueLocked }: Listing): Promise<Vault | undefined> {
  const operation = { query: vaultDetails(source), variables: { id }, operationName: 'getVault' };
  const vault = (await ask<{ vault?: Omit<Vault, 'source'> }>(source, operation))?.vault;
  const isPaused = paused || Number(totalValueLocked) < leastLocked;
  return vault && isUsable(vault) ? { ...vault, id, source, paused: isPaused } : undefined;
}

export interface Found<Data> {
  data: Data;
  /** Every source has answered. */
  isComplete: boolean;
}

/**
 * The single-asset vaults of both subgraphs, by id. If both list a vault, the newer subgraph's record is used. Dual-sided
 * vaults stay hidden: `zap/dualSided.ts` sets no minimum to receive, so a manipulated price would cost users their money.
 */
export async function vaults(): Promise<Found<Readonly<Record<string, Vault>>>> {
  const lists = await Promise.all(vaultSources.map(allVaultsGraph));
  const listings = lists.flatMap((list = []) => list).filter((listing) => listing.__typename === 'VaultStargate');
  const details = await Promise.all(listings.map(detailsOf));
  return {
    data: Object.fromEntries(details.flatMap((vault) => (vault ? [[vault.id, vault]] : []))),
    isComplete: [...lists, ...details].every((answer) => answer !== undefined),
  };
}

const userDeposits = `
  query getUserVaults(
    $id: ID!, $first: Int, $skip: Int, $orderBy: Deposit_orderBy, $orderDirection: OrderDirection, $where: Deposit_filter
  ) {
    user(id: $id) {
      vaultDeposits(skip: $skip, first: $first, orderBy: $orderBy, orderDirection: $orderDirection, where: $where) {
        id vault shares
      }
    }
  }`;

/** An address's shares in the vaults of a subgraph. */
export async function userVaults(source: VaultSource, userAddress: string): Promise<Shares | undefined> {
  const operation = { query: userDeposits, variables: { id: userAddress }, operationName: 'getUserVaults' };
  const data = await ask<{ user?: { vaultDeposits?: readonly { vault: string; shares: string }[] } }>(
    source,
    operation,
  );
  const deposits = data?.user?.vaultDeposits ?? [];
  const known = deposits.filter(({ vault, shares }) => vault && /^\d+$/.test(String(shares)));
  return data && Object.fromEntries(known.map(({ vault, shares }) => [vault, String(shares)]));
}
