/*
 * Lets the user pick an eSIM package by coverage: local, regional or global. Coverage and place
 * form one shelf key, and a change of that key restarts the paging, the search and the list on
 * screen. The regional tab first shows a list of regions and requests packages only after one is
 * chosen. Loaded packages pass a filter by type on the device, and choosing one replaces earlier
 * selections and opens the order details. A package given in the route params is chosen at once.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { ESIM_STORE } from '#/foundation/constants';
import { numAdj } from '#/foundation/format/numbers';
import type { KestroESIMPackage, KestroRegion } from '#/foundation/records/store';
import { ROOT } from '#/foundation/routes';
import { storeCountryName } from '#/foundation/services/countryTexts';
import { useKestro } from '#/foundation/services/useKestro';
import { useLang } from '#/foundation/services/useLang';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { reportOrders } from '#/send/paidOrders';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import { usePagination } from '#/ui/lists/usePagination';
import { useServerSearch } from '#/ui/lists/useServerSearch';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';
import { useFullPage } from '../browse/useFullPage';
import { useLastRead, type LastRead } from '../browse/useLastRead';
import { CustomElementsGrid } from '../cards/CustomElementsGrid';
import { GridCard } from '../cards/GridCard';
import { kestroAPI } from '../data/kestroAPI';
import { startAfresh } from '../entry/startAfresh';
import { useStoreFrame } from '../entry/useStoreFrame';
import { coverageCard, packageFilters, type Coverage } from '../lib/packages';
import { getKestroPriceWithCurrency, storeRegionIcon } from '../lib/storePrices';
import { storeName } from '../lib/texts';

/**
 * Keeps the packages read last for each shelf and search text, beyond the life of the screen.
 */
const lastRead: LastRead<KestroESIMPackage> = new Map();

/** Undefined if the request failed. */
async function loadRegions(): Promise<readonly KestroRegion[] | undefined> {
  const regions = await kestroAPI.kestroRegions();
  return regions.length > 0 ? regions : undefined;
}

/** Mobile data for travellers: for the store's country, a region, or the world. */
export default function KestroESIM({ navigation, route }: ScreenProps<'KESTRO_E_SIM'>) {
  const { isFrom, item } = route.params ?? {};
  const { colors } = useTheme();
  const { langText } = useLang();
  const kestro = useKestro();
  const country = kestro.selectedCountry;
  const [coverage, setCoverage] = useState<Coverage>('LOCAL');
  const [region, setRegion] = useState<KestroRegion>();
  const { answer: regions = [], hasFailed } = useVisitAnswer('regions', loadRegions, { keepsFormer: true });
  // The filters form a cycle: each holds the index of the one that follows, along with its own
  // icon, package type and note.
  const [{ icon, pkgType, next, note }, setFilter] = useState(packageFilters[0]);
  const isChoosingRegion = coverage === 'REGIONAL' && !region;

  const take = (chosen: KestroESIMPackage): void => {
    // Otherwise an earlier choice would open instead.
    startAfresh();
    // Has to come after startAfresh, or the reset would clear the new choice.
    kestro.setSelectedPackage(chosen);
    Navigation.goToKestroOrderDetails(navigation, true);
  };
  // As an effect event it reads the current item and take without making them dependencies of the
  // effect.
  const begin = useEffectEvent(() => {
    if (item) take(item);
    else startAfresh();
    reportOrders('store').catch(console.debug);
  });
  // Runs on mount and not on focus. Otherwise a package from the route params would open again
  // each time the user comes back from the order details.
  useEffect(() => begin(), []);

  // The part of the request that depends on the tab. Global packages need no place at all.
  const place = { LOCAL: { countryId: country.id }, REGIONAL: { regionId: region?.id }, GLOBAL: {} }[coverage];
  // Country 5 gives 'LOCAL 5' and region 4 gives 'REGIONAL 4'. While no region is chosen the id
  // adds nothing and the key is 'REGIONAL ', so choosing a region always changes it.
  const shelf = `${coverage} ${Object.values(place).join('')}`;
  const { search, serverSearch } = useServerSearch(200, shelf);
  const { dataArray, dataLoading, dataFailed, dataRefresh } = usePagination<KestroESIMPackage>({
    pageSize: 20,
    resetAllParameters: [shelf, search],
    // Without a region the answer is an empty page and no request is made; the server would
    // otherwise be asked for regional packages of no region. An empty search text is left out of
    // the request.
    getDataArray: async ({ pageNumber: pageNum, pageSize }) =>
      isChoosingRegion
        ? []
        : kestroAPI.kestroESIMList({ coverage, ...place, pageNum, pageSize, search: search || undefined }),
  });
  // The search text is part of the key, so results of a search don't replace those of the whole
  // shelf. While a region is being chosen, undefined keeps the artificial empty page from being
  // recorded.
  const known = useLastRead(lastRead, [shelf, search].join('\n'), isChoosingRegion ? undefined : dataArray);
  // A filter without a package type lets everything through. The type isn't among the parameters
  // that reset the paging, so a change of filter keeps the pages already loaded.
  const packages = (known ?? []).filter((one) => !pkgType || one.pkgType === pkgType);
  // The filter works after paging: a page of 20 can leave 2 rows, or none, although more matches
  // follow. Hence the filtered count is passed along with the function that loads further pages.
  useFullPage(dataArray, packages.length, dataRefresh);

  const turnTo = (tab: Coverage) => () => {
    setCoverage(tab);
    // Also makes a tap on the regional tab lead back from one region's packages to the list of
    // regions.
    setRegion(undefined);
  };
  const tabs = [
    { text: langText.Local, selected: coverage === 'LOCAL', action: turnTo('LOCAL'), testId: 'tab_LOCAL' },
    { text: langText.Regional, selected: coverage === 'REGIONAL', action: turnTo('REGIONAL'), testId: 'tab_REGIONAL' },
    { text: langText.Global, selected: coverage === 'GLOBAL', action: turnTo('GLOBAL'), testId: 'tab_GLOBAL' },
  ];
  // Parts of the subheading. The missing name of a region not yet chosen is filtered out, so it
  // reads 'Regional' first and 'Regional - EUROPE' later, given English texts.
  const where = {
    LOCAL: [langText.Local, storeCountryName(country)],
    REGIONAL: [langText.Regional, region?.name.toUpperCase()],
    GLOBAL: [langText.Global],
  }[coverage];
  // Coming from the start screen, this is one more step of the store and keeps the frame's usual
  // way back. Opened from elsewhere it acts as a shop of its own, with a close icon that leads to
  // the app screen.
  const isFromStore = isFrom === ROOT.KESTRO;
  const frame = useStoreFrame({
    isESIM: true,
    subHeading: where.filter(Boolean).join(' - '),
    ...(isFromStore
      ? { prefixHeading: storeName(langText), mainHeading: fluent(`${langText.Select} eSIM ${langText.Package}`) }
      : {
          leftIcon: ImageUri.closeIcon,
          prefixHeading: undefined,
          mainHeading: ESIM_STORE,
          back: () => Navigation.goToAppScreen(navigation),
        }),
  });
  // Loading goes first, so a failure or an empty shelf isn't announced too early. A failed request
  // for regions counts only while they are being chosen and none are there from before.
  const noDataText = dataLoading
    ? `${langText.Loading}...`
    : dataFailed || (isChoosingRegion && hasFailed && regions.length === 0)
      ? langText.Unavailable
      : langText.no_packages_found;
  return (
    <MainContainer
      {...frame}
      loadingSoft={dataLoading}
      scrollRefresh={dataRefresh}
      content={
        isChoosingRegion ? (
          <MainList
            key="regions"
            testId="store_region"
            tabs={tabs}
            noDataText={noDataText}
            list={regions.map((one) => ({
              img: storeRegionIcon(one),
              tintMainImg: colors.primaryText,
              t1: one.name.toUpperCase(),
              icon: ImageUri.arrowForwardSmall,
              iconRTL: true,
              tintRightIcon: colors.primaryText,
              // Changes the shelf key, which starts the paging for this region, and swaps the list
              // of regions for the packages.
              action: () => setRegion(one),
            }))}
          />
        ) : (
          <MainList
            // A change of list clears the search field.
            key={shelf}
            testId="store_esim"
            noOutline
            tabs={tabs}
            serverSearch={serverSearch}
            rightSearchIcon={icon}
            rightAction={() => {
              // The note and the next index both belong to the filter in force before the tap.
              showToast(langText[note]);
              // An index outside the table falls back to the first filter.
              setFilter(packageFilters[next] ?? packageFilters[0]);
            }}
            noDataText={noDataText}
            list={[]}
            customElements={
              packages.length > 0
                ? [
                    <CustomElementsGrid
                      key="packages"
                      colors={colors}
                      columns={1}
                      shadow
                      customComponent={GridCard}
                      grid={packages.map((one) => ({
                        name: one.name,
                        img: one.coverage ? coverageCard(one.coverage) : { uri: one.flagUrl },
                        imgLabel:
                          one.coverage && one.discount?.value ? `${numAdj.c(one.discount.value, 2)}% OFF` : undefined,
                        price: one.coverage && getKestroPriceWithCurrency({ itemType: 'ESIM', item: one }),
                        btnTxt: langText.get_package,
                        action: () => take(one),
                      }))}
                    />,
                  ]
                : undefined
            }
          />
        )
      }
    />
  );
}
