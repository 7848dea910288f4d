/**
 * API client of the gift-card shop. Nothing here throws. If a request fails, the result is undefined or empty, and the
 * user has seen the backend's message, if there was one.
 */
import { isSuccess, zemraAPI, zemraAPIFetch } from '#/foundation/api/client';
import { authToken } from '#/foundation/appState';
import { isRecord } from '#/foundation/data';
import type {
  KestroCategory,
  KestroESIMPackage,
  KestroItem,
  KestroItemOrder,
  KestroKind,
  KestroOrder,
  KestroRegion,
} from '#/foundation/records/store';
import type { FamilyAddresses } from '#/foundation/types';
import { kinds } from '../lib/kinds';

/** Addresses that receive the payments. */
export type KestroReceiverWallets = FamilyAddresses;

/** Number and PIN of a bought card, and how to redeem it. */
export interface KestroRedeemInfo {
  instructions?: { cardNumber?: string | number; pinCode?: string | number; url?: string };
  description?: string;
}

export type OperatorCategory = 'TOPUP' | 'DATA' | 'BUNDLE';

interface Page {
  pageNum?: number;
  pageSize?: number;
}

interface Priced {
  id: number;
  /** The buyer's address on the chain of the payment. */
  walletAddr?: string;
  paymentTokenId: number;
}

/** Drops items without an id and fills in missing names, so that a bad record doesn't break the list. */
const listed = <Item extends { id: number; name: string }>(items: readonly Item[] | null | undefined) =>
  Array.isArray(items)
    ? items
        .filter((item: Item) => isRecord(item) && item.id)
        .map((item: Item): Item => ({ ...item, name: item.name ?? '' }))
    : undefined;

async function ask<Data>(url: string, params?: object, method?: 'POST' | 'PUT') {
  const envelope = await zemraAPI<Partial<Data>>({ url, authToken: authToken(), params, method });
  // An error response can contain data, too.
  return isSuccess(envelope) ? (envelope?.data ?? undefined) : undefined;
}

const order = async (url: string, params: object, method: 'POST' | 'PUT' = 'POST') =>
  (await ask<{ order: KestroOrder }>(url, params, method))?.order ?? undefined;

/** Loads orders of one kind, by that kind's own order id. */
const itemOrders = (url: string) => async (query: { id: number }) =>
  (await ask<{ orders: readonly KestroItemOrder[] }>(url, query))?.orders;

export const kestroAPI = {
  /** True if a phone number, with its calling code, can be topped up. A refusal may come with HTTP status 200. */
  kestroPhoneValid: async (phoneNum: string): Promise<boolean> => {
    const answer = await zemraAPI({
      url: '/kova/store/validate/phone/number',
      method: 'POST',
      authToken: authToken(),
      params: { phoneNum },
      raw: true,
    });
    return Boolean(answer && answer.status >= 200 && answer.status < 300 && !(Number(answer.data?.status) >= 400));
  },

  kestroRegions: async (): Promise<readonly KestroRegion[]> => {
    const request = { url: '/geo/regions', authToken: authToken() };
    const data = await zemraAPIFetch<{ regions?: readonly KestroRegion[] }>(request);
    return listed(data?.regions) ?? [];
  },

  kestroWallets: async () =>
    (await ask<{ receiverWallets: KestroReceiverWallets }>('/kova/store/receiver/wallets'))?.receiverWallets,

  /** Local currency units per US dollar; undefined if unknown. */
  kestroCurRate: async (asked: { item: Pick<KestroItem, 'id'>; isOperator: boolean; localCur: string }) => {
    if (asked.localCur === 'USD') return 1;
    const params = { id: asked.item.id, type: kinds[asked.isOperator ? 'OPERATOR' : 'PRODUCT'].atServer };
    const rate = Number((await ask<{ rate: number }>('/kova/store/fx', params))?.rate);
    return rate > 0 && Number.isFinite(rate) ? rate : undefined;
  },

  /** Applies a promo code, and returns the changed order. */
  kestroPreOrderUpdate: (params: { orderId: number; promoCode: string }) =>
    ask<KestroOrder>('/kova/store/order', params, 'PUT'),

  /** Reports the payment of an order. Undefined if the report failed. */
  kestroReportTxHash: (params: { orderId: number; txHash: string }) =>
    order('/kova/store/payment/update', params, 'PUT'),

  kestroOrders: async ({ kind, ...page }: Page & { kind: KestroKind }) => {
    const query = { type: kinds[kind].atServer, ...page };
    return (await ask<{ orders: readonly KestroOrder[] }>('/kova/store/order', query))?.orders;
  },

  kestroProductCategories: async ({ pageSize = 50, ...query }: Page = {}) => {
    const url = '/store/gift/card/category/';
    const data = await ask<{ categories: readonly KestroCategory[] }>(url, { pageSize, ...query });
    return (
      data && (listed(data.categories) ?? []).map((category) => ({ ...category, name: category.name.toUpperCase() }))
    );
  },
  kestroProductsList: async (query: Page & { categoryId?: string; countryId?: number; search?: string }) =>
    listed((await ask<{ giftCards: readonly KestroItem[] }>('/store/gift/card/', query))?.giftCards),
  kestroProductOrders: itemOrders('/store/gift/card/order'),
  /** `amount` is in the card's own currency. */
  kestroProductOrder: (params: Priced & { amount: number; quantity: 1 }) => order('/store/gift/card/order', params),
  /** By the id of the store's order. */
  kestroProductRedeem: async (query: { id: number }): Promise<KestroRedeemInfo | undefined> => {
    type Redeem = { giftRedeem: readonly KestroRedeemInfo['instructions'][]; description: string };
    const data = await ask<Redeem>('/store/gift/card/redeem', query);
    return data && { instructions: data.giftRedeem?.[0], description: data.description };
  },

  kestroOperatorsList: async ({ pageSize = 50, ...query }: Page & { category: OperatorCategory; countryId?: number }) =>
    listed((await ask<{ operators: readonly KestroItem[] }>('/store/operator/', { pageSize, ...query }))?.operators),
  kestroOperatorOrder: (params: Priced & { amount: number; phoneNumber: string; locationCode?: string }) =>
    order('/store/operator/order', params),
  kestroOperatorsOrders: itemOrders('/store/operator/order'),

  kestroESIMList: async (
    query: Page & { coverage?: string; id?: number; countryId?: number; regionId?: number; search?: string },
  ) => listed((await ask<{ packages: readonly KestroESIMPackage[] }>('/store/esim/package/', query))?.packages),
  kestroESIMOrder: (params: Priced) => order('/store/esim/order', params),
  kestroESIMOrders: itemOrders('/store/esim/order'),
  kestroESIMDeviceCheck: async (query: { imei: string }) =>
    (await ask<{ deviceCompatible: unknown }>('/store/esim/device/compatible', query))?.deviceCompatible,
  kestroESIMNetworkCoverage: async (query: Page & { id: number; countryId: number }) =>
    (await ask<{ networks: readonly unknown[] }>('/store/esim/network/coverage', query))?.networks,
};
