/*
 * Shows the operators of the selected country on three tabs and sends a tapped one to the step it
 * needs next: typing an amount, choosing a region, picking a value or entering the phone number.
 * Each tab has its own paged list, backed by a map of earlier results that outlives the screen. On
 * mount the screen either takes the operator from the route parameters or clears what an earlier
 * purchase left in the shared selection.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import type { KestroItem } from '#/foundation/records/store';
import { useKestro } from '#/foundation/services/useKestro';
import { useLang } from '#/foundation/services/useLang';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import { usePagination } from '#/ui/lists/usePagination';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useLastRead, type LastRead } from '../browse/useLastRead';
import { kestroAPI, type OperatorCategory } from '../data/kestroAPI';
import { useStoreFrame } from '../entry/useStoreFrame';
import { operatorStep } from '../lib/shelves';
import { getKestroPriceWithCurrency } from '../lib/storePrices';

/**
 * Lives at module level, so lists survive when the screen is unmounted. The three tabs share it
 * and are kept apart by their keys.
 */
const lastRead: LastRead<KestroItem> = new Map();

/** Loads all operators of a kind in a country. They fit on one page. */
function useOperators(category: OperatorCategory, countryId: number | undefined) {
  // A new country restarts the list. The category is no parameter here, because each call of this
  // hook keeps the same one.
  const list = usePagination<KestroItem>({
    resetAllParameters: [countryId],
    // An answer without a list is passed on as it is instead of becoming an empty page, which
    // would look like a country without operators. Marking the page as last stops requests for
    // further ones.
    getDataArray: async () => {
      const operators = await kestroAPI.kestroOperatorsList({ category, countryId });
      return operators && { items: operators.filter(({ isEnabled }) => isEnabled), isLast: true };
    },
  });
  // The key holds both category and country, such as "DATA 34", so that one tab or country cannot
  // show the operators of another.
  return { ...list, operators: useLastRead(lastRead, `${category} ${countryId}`, list.dataArray) };
}

/** Lists operators for top-ups, data and bundles. One in the route parameters is selected at once. */
export default function KestroOperators({ navigation, route }: ScreenProps<'KESTRO_OPERATORS'>) {
  const { langText } = useLang();
  const kestro = useKestro();
  const countryId = kestro.selectedCountry.id;
  const [tab, setTab] = useState<OperatorCategory>('TOPUP');
  // Hooks must run in the same order on every render, so all three lists are created whatever tab
  // is open. Changing the tab only picks another result and keeps the state of the others.
  const shelves = {
    TOPUP: useOperators('TOPUP', countryId),
    DATA: useOperators('DATA', countryId),
    BUNDLE: useOperators('BUNDLE', countryId),
  };
  const { operators = [], dataLoading, dataFailed, dataRefresh } = shelves[tab];

  // The operator is stored first, since the screens that follow read it from the shared selection.
  // A step that is an object carries the amount itself: with { set: 10 }, 10 is stored and the
  // user goes directly to the phone number.
  const take = (operator: KestroItem): void => {
    kestro.setSelectedOperator(operator);
    const step = operatorStep(operator);
    if (step === 'typed') Navigation.goToKestroSelectAmount(navigation);
    else if (step === 'region') Navigation.goToKestroSelectRegion(navigation);
    else if (step === 'picked') Navigation.goToKestroItemSelector(navigation);
    else {
      kestro.setSelectedAmount(step.set ?? null);
      Navigation.goToKestroSelectPhone(navigation);
    }
  };
  // An effect event sees the current selection and route without making them dependencies of the
  // effect. The early return matters: the resets below would erase the operator that was just
  // taken.
  const begin = useEffectEvent(() => {
    if (route.params?.item) {
      take(route.params.item);
      return;
    }
    kestro.setSelectedOperator(null);
    kestro.setSelectedAmount(null);
    kestro.setPreOrderDetails(null);
  });
  // Tied to mounting alone. If it ran again on later renders, it would clear an operator the user
  // had tapped in the meantime.
  useEffect(() => begin(), []);

  const tabOf = (category: OperatorCategory, text: string) => ({
    text,
    selected: tab === category,
    action: () => setTab(category),
    testId: `tab_${category}`,
  });
  return (
    <MainContainer
      {...useStoreFrame({ mainHeading: langText.select_operator })}
      loadingSoft={dataLoading}
      pullRefresh={dataRefresh}
      content={
        <MainList
          testId="store_operators"
          noDataText={dataLoading ? `${langText.Loading}...` : dataFailed ? langText.Unavailable : undefined}
          tabs={[tabOf('TOPUP', langText.Topup), tabOf('DATA', langText.Data), tabOf('BUNDLE', langText.Bundle)]}
          tiles={{
            columns: 2,
            data: operators.map((item) => ({
              imageLarge: true,
              image: { uri: item.imageUrl ?? '' },
              imageLabel: item.discount?.value ? `${item.discount.value}% OFF` : undefined,
              name: item.name,
              details: getKestroPriceWithCurrency({ itemType: 'OPERATOR', item }),
              testId: 'select_operator',
              action: () => take(item),
            })),
          }}
        />
      }
    />
  );
}
