/*
 * Shows the user's screening requests as a paged, searchable list. Typed text goes through
 * useServerSearch into the load callback, the fetched pages gather in items, and rowsOf turns
 * those into rows that open a request's details. While a request on the first page is still open,
 * the list is refreshed again through useWatch, without the soft loading sign.
 */
import { useMemo } from 'react';
import { ImageUri } from '#/assets/pictures';
import { PureviaAppName } from '#/foundation/constants';
import { useLang } from '#/foundation/services/useLang';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import { useServerSearch } from '#/ui/lists/useServerSearch';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useWatch } from '#/ui/navigation/useWatch';
import { useGrowingList } from '../coins/useGrowingList';
import { rowsOf } from '../lib/rowsOf';
import type { ScreeningRequest } from '../lib/screeningRequest';
import { isRequestOpen, requestRow } from '../requests/requestRows';
import { useRowContext } from '../requests/useRowContext';
import { fetchScreeningRequestList } from '../useCryptoInsights';

const typingMs = 200;
const pageSize = 20;

/** The user's screening requests with their status. */
export default function HalalRescreeningHistory({ navigation, route }: ScreenProps<'HALAL_RESCREENING_HISTORY'>) {
  const { langText } = useLang();
  const context = useRowContext();
  const { search, serverSearch } = useServerSearch(typingMs);
  const { items, hasFailed, loading, loadMore, refreshData } = useGrowingList<ScreeningRequest>({
    pageSize,
    search: [search],
    // A missing page is passed on as it is instead of being read, so useGrowingList has to tell it
    // from a page with no requests. The total goes along with the items of each page.
    load: async (pageNum) => {
      const page = await fetchScreeningRequestList({ pageNum, pageSize, search });
      return page && { items: page.requestList, total: page.total };
    },
  });
  // Polls while a verdict is pending, but only on the first page: a refresh would remove further pages.
  const isWatched = !hasFailed && items !== undefined && items.length <= pageSize && items.some(isRequestOpen);
  // Watching pauses while a load runs, so a poll does not start on top of one. With 20 items or
  // fewer and one of them open it is on; with 21 items it is off, even if one is open.
  useWatch(isWatched && !loading, () => void refreshData());
  const rows = useMemo(
    () =>
      rowsOf({ items, hasFailed, langText, none: langText.no_requests_found }, (request) =>
        requestRow(request, context, () =>
          Navigation.goToHalalRescreeningRequest(navigation, {
            requestToken: request.tokenId,
            requestOrderDetails: request,
            isRequestDetails: true,
          }),
        ),
      ),
    [items, hasFailed, langText, context, navigation],
  );
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="apps"
      headingBar={{
        prefixHeading: PureviaAppName,
        mainHeading: langText.requests_history,
        leftIcon: ImageUri.backIcon,
        // With isFromReq set, the back icon leads to the screener, so the user does not step back
        // into the screen that led here.
        leftAction: () =>
          route.params?.isFromReq ? Navigation.goToHalalScreener(navigation) : Navigation.goToBack(navigation),
      }}
      loadingSoft={loading && !isWatched}
      scrollRefresh={loadMore}
      content={<MainList testId="requests" list={rows} serverSearch={serverSearch} />}
    />
  );
}
