import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type {
  KestroCategory,
  KestroESIMPackage,
  KestroItem,
  KestroOrderSelection,
  KestroPreOrder,
} from '../../records/store';
import type { GeoCountry, UserToken } from '../../types';
import { setterOf, type OrEmpty } from '../section';

export interface KestroState {
  countries: readonly GeoCountry[];
  selectedCountry: OrEmpty<GeoCountry>;
  /** The card being ordered. */
  selectedProduct: OrEmpty<KestroItem> | null;
  /** The categories that the user wants to see. */
  selectedCategories: readonly KestroCategory[];
  /** All categories of the shop. */
  storeCategories: readonly KestroCategory[];
  /** The mobile operator of a top-up. */
  selectedOperator: OrEmpty<KestroItem> | null;
  selectedPackage: OrEmpty<KestroESIMPackage> | null;
  /** The eSIM order that is being redeemed. */
  selectedESIMDetail: OrEmpty<KestroOrderSelection> | null;
  /** The category that is being browsed. */
  selectedCategory: OrEmpty<KestroCategory> | null;
  /** In the recipient's currency. */
  selectedAmount: number | null;
  /** The amount as the user typed it, if that was in dollars. */
  typedDollars: number | null;
  selectedPhoneNumber: string | null;
  /** The token that pays the order. */
  selectedToken: OrEmpty<UserToken> | null;
  /** The order with its price, before it is paid. */
  preOrderDetails: OrEmpty<KestroPreOrder> | null;
  /** The order that was opened from the history. */
  selectedOrder: OrEmpty<KestroOrderSelection> | null;
}

const initialState: KestroState = {
  countries: [],
  selectedCountry: {},
  selectedProduct: {},
  selectedCategories: [],
  storeCategories: [],
  selectedOperator: {},
  selectedPackage: {},
  selectedESIMDetail: {},
  selectedCategory: {},
  selectedAmount: 0,
  typedDollars: null,
  selectedPhoneNumber: '',
  selectedToken: {},
  preOrderDetails: {},
  selectedOrder: {},
};

const set = setterOf<KestroState>();

/** Choosing something to buy, or how to pay, also closes an order from the history. */
const choose =
  <Field extends 'selectedProduct' | 'selectedOperator' | 'selectedAmount' | 'selectedPhoneNumber' | 'selectedToken'>(
    field: Field,
  ) =>
  (state: KestroState, action: PayloadAction<KestroState[Field]>): void => {
    set(field)(state, action);
    if (action.payload) state.selectedOrder = null;
  };

const slice = createSlice({
  name: 'kestroReducer',
  initialState,
  reducers: {
    setCountriesRedux: set('countries'),
    setKestroSelectedCountry: set('selectedCountry'),
    setKestroSelectedProduct: choose('selectedProduct'),
    setKestroSelectedCategories: set('selectedCategories'),
    setStoreCategories: set('storeCategories'),
    setKestroSelectedOperator: choose('selectedOperator'),
    setKestroSelectedPackage: set('selectedPackage'),
    setKestroSelectedPackageDetail: set('selectedESIMDetail'),
    setKestroSelectedCategory: set('selectedCategory'),
    setKestroSelectedAmount: (state, action: PayloadAction<KestroState['selectedAmount']>) => {
      choose('selectedAmount')(state, action);
      state.typedDollars = null;
    },
    setKestroTypedDollars: set('typedDollars'),
    setKestroSelectedPhoneNumber: choose('selectedPhoneNumber'),
    setKestroSelectedToken: choose('selectedToken'),
    setKestroPreOrderDetails: set('preOrderDetails'),
    setKestroSelectedOrder: set('selectedOrder'),
  },
});

export const {
  setCountriesRedux,
  setKestroSelectedCountry,
  setKestroSelectedProduct,
  setKestroSelectedCategories,
  setStoreCategories,
  setKestroSelectedOperator,
  setKestroSelectedPackage,
  setKestroSelectedPackageDetail,
  setKestroSelectedCategory,
  setKestroSelectedAmount,
  setKestroTypedDollars,
  setKestroSelectedPhoneNumber,
  setKestroSelectedToken,
  setKestroPreOrderDetails,
  setKestroSelectedOrder,
} = slice.actions;
export const kestro = slice.reducer;
