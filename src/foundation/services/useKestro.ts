/** The user's choices in the shop. Each screen sees those of the screens before it. */
import { useEffect } from 'react';
import { currentTexts } from '../appState';
import { sortArrayObjects } from '../data';
import type { KestroCategory } from '../records/store';
import { loadData, saveData } from '../storage/cache';
import { dispatcher } from '../store/dispatcher';
import { useAppSelector } from '../store/hooks';
import {
  setCountriesRedux,
  setKestroPreOrderDetails,
  setKestroSelectedAmount,
  setKestroSelectedCategories,
  setKestroSelectedCategory,
  setKestroSelectedCountry,
  setKestroSelectedOperator,
  setKestroSelectedOrder,
  setKestroSelectedPackage,
  setKestroSelectedPackageDetail,
  setKestroSelectedPhoneNumber,
  setKestroSelectedProduct,
  setKestroSelectedToken,
  setKestroTypedDollars,
  setStoreCategories,
} from '../store/sections/kestro';
import { stateStore } from '../store/stateStore';
import type { GeoCountry } from '../types';

/**
 * Changes the state store without a `saveData` of its own, unlike `setSelectedCategories`.
 */
export const setSelectedCountry = dispatcher(setKestroSelectedCountry);

/** Puts the countries into the state store, sorted by name. */
export const setCountries = (countries: readonly GeoCountry[]): void =>
  void stateStore.dispatch(setCountriesRedux(sortArrayObjects([...countries], 'name')));

/**
 * Shows categories without storing them. `restoreCategories` needs this, as its default of all
 * categories would otherwise be saved as if the user had chosen it.
 */
const showCategories = dispatcher(setKestroSelectedCategories);

/** Selects categories, and stores the choice on the phone. */
export function setSelectedCategories(categories: readonly KestroCategory[]): void {
  // The screens change at once, and the save runs on without being waited for.
  showCategories(categories);
  void saveData('selectedCategoriesKey', categories);
}

/** These functions are the same on every render. */
export const kestroSetters = {
  setCountries,
  setSelectedCountry,
  setSelectedCategories,
  setSelectedProduct: dispatcher(setKestroSelectedProduct),
  setStoreCategories: dispatcher(setStoreCategories),
  setSelectedOperator: dispatcher(setKestroSelectedOperator),
  setSelectedPackage: dispatcher(setKestroSelectedPackage),
  setSelectedESIMOrderDetail: dispatcher(setKestroSelectedPackageDetail),
  setSelectedCategory: dispatcher(setKestroSelectedCategory),
  setSelectedAmount: dispatcher(setKestroSelectedAmount),
  /** Call it after `setSelectedAmount`, which resets it. */
  setTypedDollars: dispatcher(setKestroTypedDollars),
  setSelectedPhoneNumber: dispatcher(setKestroSelectedPhoneNumber),
  setSelectedStoreToken: dispatcher(setKestroSelectedToken),
  setPreOrderDetails: dispatcher(setKestroPreOrderDetails),
  setSelectedOrder: dispatcher(setKestroSelectedOrder),
};

/** Restores the categories that the user chose, else shows all. */
async function restoreCategories(): Promise<void> {
  // A function, because the answer is needed twice: before the storage is read and again
  // afterwards, when it may have changed.
  const isChosen = () => stateStore.getState().kestro.selectedCategories.length > 0;
  if (isChosen()) return;
  // A failed read counts as no saved choice, and so does an empty list on the next line. Both lead
  // to all categories.
  const saved = await loadData('selectedCategoriesKey').catch(() => undefined);
  const categories = saved?.length ? saved : stateStore.getState().kestro.storeCategories;
  // Categories selected during the read are kept. If the shop's categories haven't arrived yet,
  // nothing is selected, and the effect in `useKestro` tries again once they change.
  if (!isChosen() && categories.length > 0) showCategories(categories);
}

/**
 * The keys must match the status letter for letter. `text` is a key of the app's texts and also
 * decides whether an order is open, so giving an entry "Pending" changes more than its wording:
 * "REFUND INPROGRESS" is open, while "REFUNDED" is closed despite the same yellow dot.
 */
const statuses: Readonly<Record<string, { text: 'Done' | 'Pending' | 'Failed'; dot: string; isRefund?: true }>> = {
  SUCCESS: { text: 'Done', dot: '🟢' },
  RELEASED: { text: 'Done', dot: '🟢' },
  REFUNDED: { text: 'Done', dot: '🟡', isRefund: true },
  'REFUND INPROGRESS': { text: 'Pending', dot: '🟡', isRefund: true },
  'REFUND FAILED': { text: 'Failed', dot: '🔴', isRefund: true },
  FAILED: { text: 'Failed', dot: '🔴' },
  'PAYMENT FAILED': { text: 'Failed', dot: '🔴' },
};

/** An unknown status counts as pending. */
const stateOf = (status: string | undefined) => statuses[status ?? ''] ?? { text: 'Pending', dot: '🟡' };

/** The shop is still working on the order. */
export const isOrderOpen = ({ status }: { status: string }): boolean => stateOf(status).text === 'Pending';

/** An order's status in words. */
export function KestroTxState(status: string | undefined): string {
  // For "REFUND FAILED" this gives "Refund ", the text for `Failed` and a red dot. An undefined
  // status gives the text for `Pending` and a yellow dot, without the prefix.
  const { text, dot, isRefund } = stateOf(status);
  return `${isRefund ? 'Refund ' : ''}${currentTexts()[text]} ${dot}`;
}

export function useKestro(autoLoadCategories = true) {
  // The two fields taken out are returned under other names below; the rest keep theirs. The whole
  // section is selected, so a change to any choice renders the component again.
  const { selectedESIMDetail, selectedToken, ...choices } = useAppSelector(({ kestro }) => kestro);
  const { storeCategories } = choices;
  useEffect(() => {
    if (!autoLoadCategories) return undefined;
    // The cleanup cancels a waiting timer, so if `storeCategories` changes within 50 ms, only the
    // latest run restores. A restore that has already begun isn't stopped, which is why it checks
    // for a choice itself.
    const timer = setTimeout(() => void restoreCategories(), 50);
    return () => clearTimeout(timer);
  }, [autoLoadCategories, storeCategories]);
  return {
    ...choices,
    selectedESIMOrderDetail: selectedESIMDetail,
    selectedStoreToken: selectedToken,
    ...kestroSetters,
    KestroTxState,
  };
}
