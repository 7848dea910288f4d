/*
 * Shows the entry page of the store: a slider with a few prepaid cards above a grid of tiles that
 * lead to the shelves. The categories are loaded first, because the id of the payment cards
 * category is needed to request the cards for the slider. Taps on a card or a shelf tile go
 * through one function, which finds the category, stores it as the selection and then navigates.
 * Whenever the screen gains focus, it clears earlier choices and reports payments that are still
 * owed to the store.
 */
import { useEffect } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import type { KestroCategory, KestroItem } from '#/foundation/records/store';
import { ROOT } from '#/foundation/routes';
import { kestroSetters, useKestro } from '#/foundation/services/useKestro';
import { useLang } from '#/foundation/services/useLang';
import { stateStore } from '#/foundation/store/stateStore';
import { inTime } from '#/foundation/timing/inTime';
import { showToast } from '#/foundation/toast';
import { reportOrders } from '#/send/paidOrders';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainGrid } from '#/ui/lists/MainGrid';
import { MainSlider } from '#/ui/lists/MainSlider';
import { useModuleMaintenance } from '#/ui/lists/useModuleMaintenance';
import { Navigation } from '#/ui/navigation/Navigation';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';
import { useTutorial } from '#/ui/tours/useTutorial';
import { useLastRead, type LastRead } from '../browse/useLastRead';
import { KestroCard } from '../cards/KestroCard';
import { NextCard } from '../cards/NextCard';
import { kestroAPI } from '../data/kestroAPI';
import { startAfresh } from '../entry/startAfresh';
import { useStoreFrame } from '../entry/useStoreFrame';
import { categoryNamed } from '../lib/shelves';
import { getKestroPriceWithCurrency } from '../lib/storePrices';
import { storeName } from '../lib/texts';

/**
 * Also decides whether the grid gets a tile for prepaid cards: with 5 cards the slider shows them
 * all, with 6 the tile appears.
 */
const cardsInSlider = 5;
/** How long a tap waits for the categories, in ms. */
const patience = 8000;

/**
 * Answers from the state store if it holds categories, else asks the server and keeps the result
 * there. A failed request stores nothing, so the next call asks again. Both the screen and a tap
 * on a shelf use it, and after one success neither needs the network.
 */
async function loadCategories(): Promise<readonly KestroCategory[] | undefined> {
  const known = stateStore.getState().kestro.storeCategories;
  if (known.length > 0) return known;
  const categories = await kestroAPI.kestroProductCategories();
  if (categories) kestroSetters.setStoreCategories(categories);
  return categories;
}

/**
 * Lives outside the component, so the cards read last outlast an unmount of the screen.
 */
const lastRead: LastRead<KestroItem> = new Map();

/** Start screen of the store. It resets the choices of earlier purchases. */
export default function Kestro({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { setSelectedCategory } = useKestro();
  const { maintenanceBanner } = useModuleMaintenance('kestro');
  const { answer: categories, hasFailed: hasNoCategories } = useVisitAnswer('categories', loadCategories);
  const categoryId = categories && categoryNamed(categories, 'PAYMENT CARDS')?.id.toString();
  // The key is undefined until the categories are known, which holds the request back until there
  // is an id to send.
  const { answer: cards, hasFailed: hasNoCards } = useVisitAnswer(categories && `cards of ${categoryId}`, () =>
    kestroAPI.kestroProductsList({ pageSize: 10, categoryId }),
  );
  // An empty answer is passed on as undefined, so it isn't taken for a reading of the shelf.
  const prepaid = useLastRead(lastRead, 'prepaid', cards?.length ? cards : undefined) ?? [];
  const focused = useFocused();
  useTutorial({ tourId: 'kova_store' });
  // Depends on focus and not on mounting, since the screen can stay mounted beneath a purchase and
  // must start clean when the user comes back. A failed report is only logged; the next focus
  // tries again.
  useEffect(() => {
    if (!focused) return;
    startAfresh();
    reportOrders('store').catch(console.debug);
  }, [focused]);

  // Opens the product list, for one category if a name is given, and with a card already picked if
  // an item is given. If the categories don't arrive, the empty list finds no match and the tap
  // ends in the same toast as a missing category.
  const openShelf = async (name?: 'GAMING' | 'PAYMENT CARDS', item?: KestroItem): Promise<void> => {
    // Wait for the categories: without one, the list would show all cards.
    const category = name && categoryNamed((await inTime(loadCategories(), patience)) ?? [], name);
    // The wait can take seconds. A user who has left by then must not be pulled into the product
    // list.
    if (!navigation.isFocused()) return;
    // Only a named shelf can be missing. The gift cards tile passes no name and goes on without a
    // category.
    if (name && !category) {
      showToast(langText.not_available, 'long');
      return;
    }
    // Null removes a category chosen before, so the gift cards tile opens the unfiltered list.
    setSelectedCategory(category ?? null);
    Navigation.goToKestroProducts(navigation, item);
  };
  const title = storeName(langText);
  const frame = useStoreFrame({
    leftIcon: ImageUri.closeIcon,
    prefixHeading: undefined,
    mainHeading: title,
    back: () => Navigation.goToAppScreen(navigation),
  });
  const shown = prepaid.slice(0, cardsInSlider);
  const card = (index: number) => {
    const item = shown[index];
    // Without cards the slider still gets two slides, and both land here. The price reads '...'
    // while loading and changes to the unavailable text once either request has failed.
    if (!item) {
      const isMissing = () => showToast(langText.not_available, 'long');
      const price = hasNoCategories || hasNoCards ? langText.Unavailable : '...';
      return <KestroCard colors={colors} title={langText.prepaid_card} price={price} onPress={isMissing} />;
    }
    // NextCard gets the picture of the following card; on the last slide there is none, so it gets
    // undefined.
    return (
      <>
        <NextCard imageUri={shown[index + 1]?.imageUrl} />
        <KestroCard
          colors={colors}
          testID={`store_prepaid_${index}`}
          imageUri={item.imageUrl}
          title={item.name}
          price={getKestroPriceWithCurrency({ itemType: 'PRODUCT', item })}
          discount={item.discount?.value}
          onPress={() => void openShelf('PAYMENT CARDS', item)}
        />
      </>
    );
  };
  const tile = (name: string, image: (typeof ImageUri)[keyof typeof ImageUri], testId: string, action: () => void) => ({
    name,
    image,
    imageTint: colors.primaryText,
    testId: `kova_store_${testId}`,
    action,
  });

  return (
    <MainContainer
      {...frame}
      topBar={{
        ...(typeof frame.topBar === 'object' && frame.topBar),
        leftIconTestId: 'kova_store_region_selector',
        rightIconTestId: 'kova_store_order_history',
      }}
      bannerContent={
        <>
          {maintenanceBanner}
          <View style={{ width: '100%', marginBottom: 16 }}>
            <MainSlider bannersCount={shown.length || 2} slideItem={card} />
          </View>
        </>
      }
      content={
        <MainGrid
          shadow
          showSearch={false}
          maxWidthPer={90}
          eventsTitle={title}
          data={[
            tile(langText.gift_cards, ImageUri.kestroGift, 'gift_cards', () => void openShelf()),
            tile(langText.Gaming, ImageUri.kestroGame, 'gaming_cards', () => void openShelf('GAMING')),
            tile(langText.mobile_services, ImageUri.kestroVouchers, 'mobile_services', () =>
              Navigation.goToKestroOperators(navigation),
            ),
            tile('eSIMs', ImageUri.kestroESIM, 'esim', () =>
              Navigation.goToKestroESim(navigation, { isFrom: ROOT.KESTRO }),
            ),
            ...(prepaid.length > cardsInSlider
              ? [
                  tile(
                    langText.prepaid_cards,
                    ImageUri.paymentCardIcon,
                    'prepaid_cards',
                    () => void openShelf('PAYMENT CARDS'),
                  ),
                ]
              : []),
          ]}
        />
      }
    />
  );
}
