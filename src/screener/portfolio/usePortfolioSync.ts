/*
 * Sends a sync request for a portfolio and its accounts, unless the waiting time since the last
 * sync is still running. `handleSync` checks that time, then runs `requestSync` under `alone`,
 * which also supplies `isSyncing`.
 */
import { useLang } from '#/foundation/services/useLang';
import { useAlone } from '#/foundation/timing/alone';
import { delayCode } from '#/foundation/timing/delayCode';
import { showToast } from '#/foundation/toast';
import { getRemainingMinutes } from './lib/cooldown';
import type { PortfolioAccount } from './lib/types';
import { usePortfolioAPI } from './usePortfolioAPI';

interface PortfolioSync {
  portfolioId?: number;
  walletAccounts?: readonly PortfolioAccount[];
  /** In ms, from the server. */
  latestSyncedAt?: number;
  /** Called once the server has accepted the request. */
  onRequestComplete?: () => unknown;
}

const pressMs = 100;

/** Requests a sync of an imported portfolio, at most once every few minutes. */
export function usePortfolioSync({ portfolioId, walletAccounts, latestSyncedAt, onRequestComplete }: PortfolioSync) {
  const { langText } = useLang();
  const { syncAccountsTransactions } = usePortfolioAPI();
  const { alone, isBusy: isSyncing } = useAlone();

  const requestSync = async (): Promise<void> => {
    // The wait is inside `alone`, so it belongs to the running request.
    await delayCode(pressMs);
    // Empty values are left out: portfolio 5 with accounts 8 and 9 sends both fields, but without
    // accounts only `portfolioId: 5`.
    const accountIds = walletAccounts?.map(({ id }) => id) ?? [];
    const reply = await syncAccountsTransactions({
      ...(portfolioId && { portfolioId }),
      ...(accountIds.length > 0 && { accountIds }),
    });
    showToast(reply ? `${langText.syncing_started}...` : langText.Unavailable);
    // Awaited, so the request counts as running until the caller's follow-up work is done.
    if (reply) await onRequestComplete?.();
  };
  // Works out the minutes at the press, as `canSync` is only as fresh as the last render.
  function handleSync(): Promise<void> | undefined {
    const minutes = getRemainingMinutes(latestSyncedAt);
    if (!minutes) return alone(requestSync);
    showToast(`${langText.sync_available_in} ${minutes} ${minutes === 1 ? 'minute' : 'minutes'}`);
    return undefined;
  }
  return {
    /** The request is running. */
    isSyncing,
    handleSync,
    canSync: getRemainingMinutes(latestSyncedAt) === 0,
  };
}
