/** The portfolio tracker's API. The server stores all portfolios. Nothing here throws. */
import { zemraGraphQL } from '#/foundation/api/graphql';
import { records, withTexts } from '#/foundation/api/records';
import { authToken, currentTexts, isStaging } from '#/foundation/appState';
import { omitUndefinedFields } from '#/foundation/data';
import type { TransactionAction, TransactionTag } from '#/foundation/enums';
import type {
  Portfolio,
  PortfolioAsset,
  PortfoliosSummary,
  PortfolioType,
  TotalPortfoliosData,
} from '#/foundation/records/screener';
import { currentCur } from '#/foundation/services/useCur';
import { showToast } from '#/foundation/toast';
import type { FamilyAddresses } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import type { TextKey } from '#/i18n/keys';
import type { PortfolioTransaction } from '../lib/portfolioDisplay';
import * as documents from './documents';
import { totalsOf } from './lib/totals';
import type { PortfolioAccount, PortfolioSummary } from './lib/types';
import { setTotalPortfolioData } from './usePortfolioContext';

/** An answer, or an error message for the user. Without either, there was no answer. */
export interface Reply<Answer> {
  answer?: Answer;
  error?: string;
}

/** Sends one operation, by its root field. A refusal without a message gets the texts of `failure`. */
async function ask<Answer>(
  field: string,
  query: string,
  variables?: object,
  failure: readonly TextKey[] = ['Unavailable'],
): Promise<Reply<Answer>> {
  const { data, errors } = await zemraGraphQL<Readonly<Record<string, Answer | null>>>({
    query,
    parm: variables && { variables },
    authToken: authToken(),
    isStaging: isStaging(),
  });
  if (!errors) return { answer: data?.[field] ?? undefined };
  const langText = currentTexts();
  return { error: errors[0]?.message || fluent(failure.map((key) => langText[key]).join(' ')) };
}

/** Undefined after any failure. */
const read = async <Answer>(field: string, query: string, variables?: object): Promise<Answer | undefined> =>
  (await ask<Answer>(field, query, variables)).answer;

interface Message {
  /** From the server, for the user. */
  message: string;
}

let asked = 0;
let stored = 0;

/**
 * The user's portfolios. They are put into the state store too, unless only one type was requested. Undefined after a
 * failure, which doesn't mean that there are none.
 */
async function getAllPortfolio(filter?: {
  type?: PortfolioType;
  pageNum?: number;
  pageSize?: number;
}): Promise<TotalPortfoliosData | undefined> {
  const number = ++asked;
  const user = authToken();
  const answer = await read<{
    portfolios?: readonly Portfolio[];
    overallPortfoliosSummary?: PortfoliosSummary;
  }>('GetPortfolios', documents.GET_PORTFOLIOS, filter);
  if (!answer || user !== authToken()) return undefined;
  const totals = totalsOf(answer, currentCur());
  // An answer that comes after a newer one is stale.
  if (!filter?.type && number > stored) {
    stored = number;
    setTotalPortfolioData(totals);
  }
  return totals;
}

type PortfolioRecord = Pick<Portfolio, 'id' | 'title' | 'type' | 'description'>;

const createPortfolio = (portfolio: { type: PortfolioType; title?: string; description?: string }) =>
  ask<{ portfolio?: PortfolioRecord | null }>('CreatePortfolio', documents.CREATE_PORTFOLIO, portfolio, [
    'Failed',
    'to',
    'Create',
  ]);

const updatePortfolio = (portfolio: { id: number; title?: string; description?: string }) =>
  ask<{ portfolio?: PortfolioRecord | null }>('UpdatePortfolio', documents.UPDATE_PORTFOLIO, portfolio, [
    'Failed',
    'to',
    'Update',
  ]);

/** The figures of one portfolio, or of all together, without those of single coins. */
async function getPortfoliosSummary(of?: { portfolioId?: number }): Promise<PortfolioSummary | undefined> {
  const summary = await read<PortfolioSummary>('GetPortfoliosSummary', documents.GET_PORTFOLIOS_SUMMARY, of);
  return summary && { overall: summary.overall, graphData: summary.graphData };
}

const createPortfolioAssets = (assets: { tokenIds: readonly number[]; portfolioId: number }) =>
  read<{ portfolioAssets?: readonly PortfolioAsset[] }>(
    'CreatePortfolioAssets',
    documents.CREATE_PORTFOLIO_ASSETS,
    assets,
  );

/** Leaves out assets without a known coin. */
async function getPortfolioAssetsAPI(filter: {
  portfolioId?: number;
  tokenId?: number;
  accountId?: number;
  type?: PortfolioType;
}): Promise<{ portfolioAssets: readonly PortfolioAsset[] } | undefined> {
  const answer = await read<{ portfolioAssets?: readonly PortfolioAsset[] }>(
    'GetPortfolioAssets',
    documents.GET_PORTFOLIO_ASSETS,
    filter,
  );
  if (!answer) return undefined;
  const known = records(answer.portfolioAssets).filter(({ tokenMetadataId: coin }) => coin?.id);
  return {
    portfolioAssets: known.map((asset) => ({
      ...asset,
      tokenMetadataId: withTexts(asset.tokenMetadataId, 'name', 'symbol'),
    })),
  };
}

/** Removes something, and shows the result. */
async function remove(
  noun: 'Portfolio' | 'Asset' | 'Account',
  field: string,
  query: string,
  { id }: { id: number },
): Promise<Message | undefined> {
  const answer = await read<Message>(field, query, { id });
  const langText = currentTexts();
  const result = answer ? langText.removed_successfully : langText.Unavailable;
  showToast(fluent(`${langText[noun]} ${result}`));
  return answer;
}

const deletePortfolio = (portfolio: { id: number }) =>
  remove('Portfolio', 'DeletePortfolio', documents.DELETE_PORTFOLIO, portfolio);

const deletePortfolioAsset = (asset: { id: number }) =>
  remove('Asset', 'DeletePortfolioAsset', documents.DELETE_PORTFOLIO_ASSET, asset);

const deletePortfolioAccount = (account: { id: number }) =>
  remove('Account', 'DeletePortfolioAccount', documents.DELETE_PORTFOLIO_ACCOUNT, account);

/** A null deletes a field's value. A field that isn't given stays as it is. */
interface TransactionFields {
  /** Decimal text. */
  quantity: string;
  /** USD per coin */
  price?: number | null;
  transactionDateTime: number;
  transactionAction: TransactionAction;
  feesUSD?: number | null;
  notes?: string | null;
  tag?: TransactionTag;
  isActive?: boolean;
}

const createPortfolioTransaction = (
  transaction: TransactionFields & { portfolioId?: number; portfolioAssetId?: number; tokenId?: number },
) =>
  ask<Message>('CreatePortfolioTransaction', documents.CREATE_PORTFOLIO_TRANSACTION, transaction, [
    'Failed',
    'to',
    'Create',
    'Transaction',
  ]);

/** One page, from 0. */
const getPortfolioTransactions = (filter?: {
  portfolioId?: number;
  portfolioAssetId?: number;
  accountId?: number;
  tokenId?: number;
  pageNum?: number;
  pageSize?: number;
}) =>
  read<{ transactions?: readonly PortfolioTransaction[] }>(
    'GetPortfolioTransactions',
    documents.GET_PORTFOLIO_TRANSACTIONS,
    filter,
  );

const deletePortfolioTransaction = ({ id }: { id: number }) =>
  read<Message>('DeletePortfolioTransaction', documents.DELETE_PORTFOLIO_TRANSACTION, { id });

function updatePortfolioTransaction(transaction: Partial<TransactionFields> & { id: number }) {
  const { id, quantity, price, transactionDateTime, transactionAction, feesUSD, notes, tag, isActive } = transaction;
  return read<Message>(
    'UpdatePortfolioTransaction',
    documents.UPDATE_PORTFOLIO_TRANSACTION,
    omitUndefinedFields({
      id,
      quantity,
      price,
      transactionDateTime,
      transactionAction,
      feesUSD,
      notes,
      tag,
      isActive,
    }),
  );
}

export interface NewAccounts extends FamilyAddresses {
  /** Without it, the server creates a new portfolio with this title and description. */
  portfolioId?: number;
  title?: string;
  description?: string;
  /** The chains on which the EVM address is followed. */
  evmBlockChains?: readonly string[];
  /** The addresses of several wallets at once. */
  walletsInfo?: readonly FamilyAddresses[];
}

const createPortfolioAccount = (addresses: NewAccounts) =>
  ask<{ portfolio?: PortfolioRecord | null; accounts?: readonly PortfolioAccount[] | null }>(
    'CreatePortfolioAccount',
    documents.CREATE_PORTFOLIO_ACCOUNT,
    addresses,
    ['Failed', 'to', 'Import'],
  );

/** The accounts of one portfolio, or of all. */
const getPortfolioAccounts = (of?: { portfolioId?: number }) =>
  read<{ portfolioAccounts?: readonly PortfolioAccount[] }>(
    'GetPortfolioAccounts',
    documents.GET_PORTFOLIO_ACCOUNTS,
    of,
  );

const updatePortfolioAccount = (account: { id: number; accountTitle?: string }) =>
  read<{ account?: PortfolioAccount }>('UpdatePortfolioAccount', documents.UPDATE_PORTFOLIO_ACCOUNT, account);

/** Asks the server to look for new transactions. The portfolio and its accounts show the progress. */
const syncAccountsTransactions = (accounts?: { accountIds?: readonly number[]; portfolioId?: number }) =>
  read<Message>('SyncAccountsTransactions', documents.SYNC_ACCOUNTS_TRANSACTIONS, accounts);

export const portfolioAPI = {
  getAllPortfolio,
  createPortfolio,
  updatePortfolio,
  getPortfoliosSummary,
  createPortfolioAssets,
  getPortfolioAssetsAPI,
  deletePortfolio,
  deletePortfolioAsset,
  createPortfolioTransaction,
  getPortfolioTransactions,
  deletePortfolioTransaction,
  updatePortfolioTransaction,
  createPortfolioAccount,
  getPortfolioAccounts,
  updatePortfolioAccount,
  deletePortfolioAccount,
  syncAccountsTransactions,
};

export const usePortfolioAPI = () => portfolioAPI;
