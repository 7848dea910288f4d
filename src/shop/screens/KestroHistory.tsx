/*
 * Lists past orders in tabs for top-ups, cards and eSIMs, or eSIMs alone when opened from the eSIM
 * side. Each kind has its own paged list, and the current tab decides which of them is shown,
 * extended and refreshed. Gaining focus or pulling the list down also renews the payments that are
 * still open. A tap on a row reads the full order, stores it as the selection and opens its
 * details.
 */
import { useEffect, useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { resumeKept } from '#/chains/resume';
import { numAdj } from '#/foundation/format/numbers';
import type { KestroKind, KestroOrder } from '#/foundation/records/store';
import { useCur } from '#/foundation/services/useCur';
import { useKestro } from '#/foundation/services/useKestro';
import { useLang } from '#/foundation/services/useLang';
import { useAlone } from '#/foundation/timing/alone';
import { reportOrders } from '#/send/paidOrders';
import { useReports } from '#/send/useReports';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useStoreFrame } from '../entry/useStoreFrame';
import { listedOrder, statusText } from '../lib/history';
import { kindOnScreen, kinds } from '../lib/kinds';
import { readOrder } from '../order/openOrder';
import { useOrders } from '../order/useOrders';

/** Checks pending payments on chain, and reports those that the store doesn't know yet. */
const renewPaid = (): void => void Promise.all([resumeKept(), reportOrders('store')]).catch(console.debug);

/** Order history, with the status of each order. */
export default function KestroHistory({ navigation, route }: ScreenProps<'KESTRO_HISTORY'>) {
  const routeFrom = route.params?.routeFrom;
  const wanted = kindOnScreen(routeFrom);
  const isESIM = wanted === 'ESIM';
  const { colors } = useTheme();
  const { langText } = useLang();
  const { curISO, curRate } = useCur();
  const { setSelectedOrder } = useKestro();
  const { alone, isBusy } = useAlone();

  // The screen can be opened for another kind while it is still mounted.
  const [tab, setTab] = useState({ routeFrom, kind: wanted });
  // Setting state during rendering makes React render again at once, before the old tab reaches
  // the screen. The comparison is with the route and not the kind, so a tab chosen by the user
  // stays until the screen is opened from somewhere else.
  if (tab.routeFrom !== routeFrom) setTab({ routeFrom, kind: wanted });
  const { kind } = tab;
  const lists = {
    OPERATOR: useOrders('OPERATOR', !isESIM),
    PRODUCT: useOrders('PRODUCT', !isESIM),
    ESIM: useOrders('ESIM', true),
  };
  // The other lists still run, as their counts label the tabs.
  const { orders, isLoading, hasFailed, loadMore, refresh } = lists[kind];

  useReports('store');
  const focused = useFocused();
  useEffect(() => {
    if (focused) renewPaid();
  }, [focused]);

  // Runs through alone, whose isBusy keeps the loading state on while the order is being read.
  const open = (row: KestroOrder) =>
    alone(async () => {
      const selection = await readOrder(row);
      // The user may have left during the read; a late answer must then neither change the
      // selection nor navigate.
      if (!navigation.isFocused()) return;
      setSelectedOrder(selection);
      Navigation.goToKestroOrderDetails(navigation, kind === 'ESIM');
    });
  const tabOf = (own: KestroKind, text: string) => ({
    text,
    label: lists[own].count,
    selected: kind === own,
    // Keeps routeFrom as it is. With another value the check during rendering would undo the
    // choice of tab.
    action: () => setTab({ routeFrom, kind: own }),
    testId: `store_orders_${kinds[own].atServer}`,
  });
  return (
    <MainContainer
      {...useStoreFrame({
        isESIM,
        mainHeading: isESIM ? 'eSIM Orders' : langText.orders_list,
        // Leads to the start of the shop in question and not to the previous screen, which may be
        // a finished purchase.
        back: () => (isESIM ? Navigation.goToKestroESim(navigation) : Navigation.goToKestro(navigation)),
      })}
      loadingSoft={isLoading || isBusy}
      pullRefresh={() => {
        // Isn't awaited, so a slow chain or a failed report doesn't hold up the reload of the
        // list.
        renewPaid();
        refresh();
      }}
      scrollRefresh={loadMore}
      content={
        <MainList
          testId="store_order"
          showSearch={false}
          noDataText={isLoading ? `${langText.Loading}...` : hasFailed ? langText.Unavailable : undefined}
          tabs={
            isESIM
              ? undefined
              : [tabOf('OPERATOR', langText.Topup), tabOf('PRODUCT', langText.Cards), tabOf('ESIM', 'eSIM')]
          }
          list={(orders ?? []).map((order) => {
            // The cost is converted for display with the current rate: 10 at a rate of 0.9 is
            // shown as 9, in the format of numAdj.
            const { name, picture, time, cost } = listedOrder(order);
            return {
              img: picture,
              imgFullSize: true,
              imgNotRound: true,
              t1: name,
              t2: time,
              t3: `${curISO} ${numAdj.c(cost * curRate)}`,
              t4: statusText(order),
              icon: ImageUri.arrowForwardSmall,
              iconRTL: true,
              tintRightIcon: colors.primaryText,
              action: () => void open(order),
            };
          })}
        />
      }
    />
  );
}
