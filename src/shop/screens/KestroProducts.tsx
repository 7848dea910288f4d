/*
 * Lists the cards of the selected category with server search and paging, and takes a card either
 * from a tap or from the route parameters. Both ways store the card first and then continue to the
 * next step, unless country limits call for a notice in between. Confirming that notice resumes
 * the same path. Results are remembered outside the component by search, country and category, and
 * the user's category filter is applied to them afterwards.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { tokenListOpenFrom } from '#/foundation/constants';
import type { KestroItem } from '#/foundation/records/store';
import { useKestro } from '#/foundation/services/useKestro';
import { useLang } from '#/foundation/services/useLang';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import { usePagination } from '#/ui/lists/usePagination';
import { useServerSearch } from '#/ui/lists/useServerSearch';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { CountriesNotice } from '../browse/CountriesNotice';
import { useFullPage } from '../browse/useFullPage';
import { useLastRead, type LastRead } from '../browse/useLastRead';
import { kestroAPI } from '../data/kestroAPI';
import { useStoreFrame } from '../entry/useStoreFrame';
import { inCategories, shelfOf, valueChoice } from '../lib/shelves';
import { getKestroPriceWithCurrency } from '../lib/storePrices';

/**
 * Kept outside the component so that results are still there when the screen is opened again.
 */
const lastRead: LastRead<KestroItem> = new Map();

/**
 * Either kind of country list is enough to bring up the notice before the purchase goes on.
 */
const isLimited = ({ allowedCountries, restrictedCountries }: KestroItem): boolean =>
  Boolean(allowedCountries || restrictedCountries);

/** Lists gift, gaming or prepaid cards. One in the route parameters is selected at once. */
export default function KestroProducts({ navigation, route }: ScreenProps<'KESTRO_PRODUCTS'>) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const kestro = useKestro();
  const { selectedCategory, selectedCountry } = kestro;
  const shelf = shelfOf(selectedCategory, langText);
  const categoryId = selectedCategory?.id;
  // A shelf that is valid everywhere sends no country. The country is then also constant among the
  // reset parameters, so changing it does not restart such a list.
  const countryId = shelf.isEverywhere ? undefined : selectedCountry.id;

  const { search, serverSearch } = useServerSearch(200);
  const { dataArray, dataLoading, dataFailed, dataRefresh } = usePagination<KestroItem>({
    pageSize: 20,
    resetAllParameters: [search, countryId, categoryId],
    // An empty search is sent as undefined, which means no search parameter value at all. Search,
    // country and category are also the reset parameters, so pages of different queries do not
    // mix.
    getDataArray: ({ pageNumber: pageNum, pageSize }) =>
      kestroAPI.kestroProductsList({
        search: search || undefined,
        categoryId: categoryId?.toString(),
        countryId,
        pageNum,
        pageSize,
      }),
  });

  const given = route.params?.item;
  const noticeOf = (item: KestroItem | undefined) => (item && isLimited(item) ? item : undefined);
  const [noticed, setNoticed] = useState(noticeOf(given));
  // This screen can still be mounted when another card is tapped on the start screen.
  const [taken, setTaken] = useState(given);
  // Sets state during rendering, which makes React render again before it shows anything, so the
  // notice of the former card does not flash up. The condition is essential, as an unconditional
  // update would loop. Items are compared by identity, not by id.
  if (taken !== given) {
    setTaken(given);
    setNoticed(noticeOf(given));
  }
  // Expects the card to be in the shared selection already, since the next screens read it there.
  // When there is nothing to choose, the choice is an object with the amount: { set: 25 } stores
  // 25 and opens the token list.
  const goOn = (item: KestroItem): void => {
    const choice = valueChoice(item);
    if (choice === 'typed') Navigation.goToKestroSelectAmount(navigation);
    else if (choice === 'picked') Navigation.goToKestroItemSelector(navigation);
    else {
      kestro.setSelectedAmount(choice.set);
      Navigation.goToActiveTokens(navigation, { isFrom: tokenListOpenFrom.fromKestroOrder });
    }
  };
  // For a limited card the flow pauses here, and the notice calls goOn later with the card.
  const take = (item: KestroItem): void => {
    kestro.setSelectedProduct(item);
    if (isLimited(item)) setNoticed(item);
    else goOn(item);
  };
  // Handles the route's card like a tapped one, except that its notice has already been set while
  // rendering. Without a card, the product and the pre-order details of an earlier purchase are
  // cleared.
  const begin = useEffectEvent(() => {
    kestro.setSelectedProduct(given ?? null);
    if (!given) kestro.setPreOrderDetails(null);
    else if (!isLimited(given)) goOn(given);
  });
  // Depends on the card alone, so a new one is handled while the screen is mounted, and other
  // renders do not navigate again.
  useEffect(() => begin(), [given]);

  // The line breaks keep the parts of the key apart: country 3 with category 45 must not share an
  // entry with country 34 and category 5. Undefined parts become empty.
  const known = useLastRead(lastRead, [search, countryId, categoryId].join('\n'), dataArray);
  // Filtering comes after the lookup, so the remembered list stays complete and a changed filter
  // needs no entry of its own. An unknown list stays undefined.
  const items = known && (shelf.isFiltered ? inCategories(known, kestro.selectedCategories) : known);
  // Gets the number of cards left after filtering, which can be far below the number loaded: of 20
  // cards on a page, perhaps 3 are in the selected categories.
  useFullPage(dataArray, items?.length ?? 0, dataRefresh);

  return (
    <MainContainer
      {...useStoreFrame({ mainHeading: shelf.heading, subHeading: shelf.subHeading })}
      loadingSoft={dataLoading}
      scrollRefresh={dataRefresh}
      content={
        <>
          <MainList
            testId="kestro_products"
            noOutline
            serverSearch={serverSearch}
            noDataText={dataLoading ? `${langText.Loading}...` : dataFailed ? langText.Unavailable : shelf.empty}
            topIconsLeft={
              shelf.isFiltered
                ? [
                    {
                      icon: ImageUri.filterIcon,
                      iconText: langText.Filter,
                      testId: 'kestro_filter',
                      action: () => Navigation.goToKestroSelectCategories(navigation),
                    },
                  ]
                : undefined
            }
            tiles={{
              columns: 2,
              backgroundColor: colors.clear,
              data: (items ?? []).map((item, index) => ({
                imageLarge: true,
                image: { uri: item.imageUrl ?? '' },
                imageLabel: Number(item.discount?.value) > 0 ? `${item.discount?.value}% OFF` : undefined,
                name: item.name,
                details: getKestroPriceWithCurrency({ itemType: 'PRODUCT', item }),
                testId: `kestro_product_${index}`,
                action: () => take(item),
              })),
            }}
          />
          <CountriesNotice
            colors={colors}
            item={noticed}
            close={() => setNoticed(undefined)}
            goOn={goOn}
            showList={(params) => Navigation.goToStoreItemCountries(navigation, params)}
          />
        </>
      }
    />
  );
}
