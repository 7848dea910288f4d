/** Describes the current purchase, and checks that an order with the store's price was made for exactly that. */
import { Decimal } from '#/foundation/format/decimal';
import type { KestroPreOrder, KestroPurchase } from '#/foundation/records/store';
import { ownAddress } from '#/foundation/rules/wallets';
import type { KestroState } from '#/foundation/store/sections/kestro';
import type { UserToken, WalletDetail } from '#/foundation/types';

type Choices = Pick<
  KestroState,
  'selectedPackage' | 'selectedProduct' | 'selectedOperator' | 'selectedAmount' | 'typedDollars' | 'selectedPhoneNumber'
>;

/** The purchased item, without the token and the wallet that pay. */
export type Bought = Pick<KestroPurchase, 'kind' | 'itemId' | 'amount' | 'dollars' | 'phoneNumber' | 'locationCode'>;

/** Undefined until an item is selected. Ignores what an earlier visit selected of another kind. */
export function boughtItem(choices: Choices, isESIM: boolean): Bought | undefined {
  const { selectedPackage, selectedProduct, selectedOperator, selectedAmount, selectedPhoneNumber } = choices;
  if (isESIM) return selectedPackage?.id ? { kind: 'ESIM', itemId: selectedPackage.id } : undefined;
  const value = { amount: selectedAmount ?? 0, dollars: choices.typedDollars ?? undefined };
  if (selectedProduct?.id) return { kind: 'PRODUCT', itemId: selectedProduct.id, ...value };
  if (!selectedOperator?.id) return undefined;
  return {
    kind: 'OPERATOR',
    itemId: selectedOperator.id,
    ...value,
    phoneNumber: selectedPhoneNumber ?? '',
    locationCode: selectedOperator.selectedRegion?.locationCode,
  };
}

/**
 * `madeFor` of the paid order. Phones store it, so the text must not change. Typed dollars take the place of the amount,
 * which depends on the exchange rate: otherwise the same card could be paid twice once the rate has moved.
 */
export const boughtKey = ({ kind, itemId, amount, dollars, phoneNumber, locationCode }: Bought): string =>
  JSON.stringify([kind, itemId, dollars === undefined ? amount : `USD ${dollars}`, phoneNumber, locationCode]);

/** Adds the token and the address that pay. */
export const purchaseOf = (bought: Bought, token: UserToken, wallet: WalletDetail | null): KestroPurchase => ({
  ...bought,
  tokenId: token.id,
  blockChain: token.blockChain,
  walletAddr: ownAddress(wallet, token),
});

const parts: readonly (keyof KestroPurchase)[] = [
  'kind',
  'itemId',
  'amount',
  'phoneNumber',
  'locationCode',
  'tokenId',
  'blockChain',
  'walletAddr',
];

export const isSamePurchase = (one: KestroPurchase | undefined, other: KestroPurchase | undefined): boolean =>
  Boolean(one && other) && parts.every((part) => one?.[part] === other?.[part]);

/** The amount that Confirm pays for an order, in token units; undefined if it must not be paid now. */
export function payableAmount(
  order: Partial<KestroPreOrder> | null | undefined,
  purchase: KestroPurchase | undefined,
  { decimals }: Pick<UserToken, 'decimals'>,
): string | undefined {
  if (!order?.id || !purchase || !isSamePurchase(order.madeFor, purchase)) return undefined;
  if (order.blockChain != null && Number(order.blockChain) !== purchase.blockChain) return undefined;
  const cost = order.orderCost || new Decimal(order.orderCostUSD ?? 0).div(order.conversionRate || Infinity);
  // Round up, so that the amount covers the price and fits the token's decimals.
  const amount = new Decimal(cost).decimalPlaces(decimals, Decimal.ROUND_UP);
  return amount.gt(0) && amount.isFinite() ? amount.toFixed() : undefined;
}
