/** The item of an order, whether the order is new or from the history. */
import type { ImageSourcePropType } from 'react-native';
import type { KestroESIMPackage, KestroItem, KestroOrderSelection, KestroPurchase } from '#/foundation/records/store';
import type { KestroState } from '#/foundation/store/sections/kestro';
import { coverageCard } from '../lib/packages';
import { kovaStoreLocalCurrency } from '../lib/storePrices';
import { describedAs } from '../lib/texts';

export interface Subject {
  kind: KestroPurchase['kind'];
  /** The card or the operator. */
  item?: KestroItem;
  eSIM?: KestroESIMPackage;
  name?: string;
  /** Currency of the value. */
  currency: string;
  /** Name of the region, for a regional plan. */
  region?: string;
  phoneNumber?: string;
  /** Description of the selected value. */
  description?: string;
}

type Choices = Pick<
  KestroState,
  'selectedPackage' | 'selectedProduct' | 'selectedOperator' | 'selectedAmount' | 'selectedPhoneNumber'
>;

/** The item being bought. Ignores what an earlier visit selected of another kind. */
export function chosenSubject(choices: Choices, isESIM: boolean): Subject {
  const { selectedPackage, selectedProduct, selectedOperator, selectedAmount, selectedPhoneNumber } = choices;
  if (isESIM) {
    const eSIM = selectedPackage?.id ? selectedPackage : undefined;
    return { kind: 'ESIM', eSIM, name: eSIM?.name, currency: 'USD' };
  }
  if (selectedProduct?.id) {
    const currency = kovaStoreLocalCurrency({ item: selectedProduct, itemType: 'PRODUCT' }).localCur;
    return { kind: 'PRODUCT', item: selectedProduct, name: selectedProduct.name, currency };
  }
  if (!selectedOperator?.id) return { kind: 'OPERATOR', currency: 'USD' };
  const { selectedRegion, denomination } = selectedOperator;
  const descriptions = [selectedRegion, denomination].map((one) => one?.fixedRecipientDescriptions);
  return {
    kind: 'OPERATOR',
    item: selectedOperator,
    name: selectedOperator.name,
    currency: kovaStoreLocalCurrency({ item: selectedOperator, itemType: 'OPERATOR' }).localCur,
    region: selectedRegion?.locationName,
    phoneNumber: selectedPhoneNumber ?? undefined,
    description:
      denomination?.type === 'FIXED'
        ? descriptions.map((texts) => describedAs(texts, selectedAmount ?? 0)).find(Boolean)
        : undefined,
  };
}

/** The item of an order from the history. Its value is known in dollars only. */
export function openedSubject({ orderType: kind, order, baseOrder }: KestroOrderSelection): Subject {
  const { esimOrderId, giftCardOrderId, operatorOrderId } = baseOrder;
  const currency = 'USD';
  if (kind === 'ESIM') {
    const eSIM = order?.esimPkgId ?? esimOrderId?.esimPkgId;
    return { kind, eSIM, name: eSIM?.name, currency };
  }
  if (kind === 'PRODUCT') {
    const item = order?.giftCardId ?? giftCardOrderId?.giftCardId;
    return { kind, item, name: item?.name, currency };
  }
  const item = order?.operatorId ?? operatorOrderId?.operatorId;
  return {
    kind,
    item,
    name: item?.name,
    currency,
    region: item?.regionId?.locationName,
    phoneNumber: order?.phoneNumber ?? operatorOrderId?.phoneNumber,
  };
}

export function pictureOf({ kind, item, eSIM }: Subject): ImageSourcePropType | undefined {
  if (kind === 'ESIM') return coverageCard(eSIM?.coverage);
  return item?.imageUrl ? { uri: item.imageUrl } : undefined;
}
