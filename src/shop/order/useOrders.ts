import { useMemo, useState } from 'react';
import type { KestroKind, KestroOrder } from '#/foundation/records/store';
import { isOrderOpen } from '#/foundation/services/useKestro';
import { useAppSelector } from '#/foundation/store/hooks';
import { usePaidOrders } from '#/send/paidOrders';
import { usePagination } from '#/ui/lists/usePagination';
import { useVisits } from '#/ui/navigation/useVisits';
import { useWatch } from '#/ui/navigation/useWatch';
import { useLastRead, type LastRead } from '../browse/useLastRead';
import { kestroAPI } from '../data/kestroAPI';
import { countText, kindOf } from '../lib/history';
import { keptRows } from './paidRow';

const pageSize = 20;

const lastRead: LastRead<KestroOrder> = new Map();

/**
 * The user's orders of a kind, beginning with those that the store doesn't know yet. They are reloaded at each visit;
 * until then, the cached ones are shown.
 */
export function useOrders(kind: KestroKind, isWanted: boolean) {
  const owner = useAppSelector(({ userWallet }) => userWallet.authToken);
  const paidHere = usePaidOrders('store');
  const reported = paidHere.filter(({ state }) => state === 'reported').length;
  const visits = useVisits();
  const [pulls, setPulls] = useState(0);
  const { dataArray, dataEnded, dataLoading, dataFailed, dataRefresh, dataReload } = usePagination<KestroOrder>({
    pageSize,
    resetAllParameters: [owner, visits, pulls, reported],
    getDataArray: async ({ pageNumber: pageNum }) =>
      isWanted ? kestroAPI.kestroOrders({ kind, pageNum, pageSize }) : [],
  });
  // Polling: reload while an order on the first page is pending. With more pages loaded, a reload would lose them.
  const isWatched =
    !dataFailed && dataArray !== undefined && dataArray.length <= pageSize && dataArray.some(isOrderOpen);
  useWatch(isWanted && isWatched && !dataLoading, () => void dataReload());
  const known = useLastRead(lastRead, `${owner} ${kind}`, isWanted ? dataArray : undefined);
  // Keep a reported order until the reloaded list contains it.
  const isLoaded = dataArray !== undefined;
  const orders = useMemo(() => {
    const rows = keptRows(paidHere.filter(({ state }) => !isLoaded || state !== 'reported'));
    const missing = rows.filter((row) => kindOf(row) === kind && !known?.some(({ id }) => id === row.id));
    return known || missing.length > 0 ? [...missing, ...(known ?? [])] : undefined;
  }, [paidHere, isLoaded, known, kind]);
  const isWhole = isLoaded ? dataEnded : (known?.length ?? 0) < pageSize;
  return {
    orders,
    isLoading: dataLoading && !isWatched,
    hasFailed: dataFailed,
    loadMore: dataRefresh,
    refresh: () => setPulls(pulls + 1),
    count: countText(orders?.length ?? 0, isWhole),
  };
}
