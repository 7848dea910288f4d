/*
 * Maps the shop's routes to its catalogues of gift cards, operators and eSIM packages, and to the
 * orders of a buyer. A purchase finds the item by id, checks and prices it in USD, then checks the
 * payment token and places the order. What happens to an order afterwards, such as payment
 * reports, promo codes, history and redeeming, is left to the orders object, which all routes
 * share. Invalid requests are refused by throwing.
 */
import type { KestroItem } from '../../src/foundation/records/store.ts';
import type { Deployment } from './deployment.ts';
import type { Device } from './devices.ts';
import { page, type Params } from './params.ts';
import { Refusal } from './refusal.ts';
import { categories, outOfStock, products } from './store/cards.ts';
import { cents, rates } from './store/money.ts';
import { operators } from './store/operators.ts';
import { openOrders, type Goods } from './store/orders.ts';
import { packages, regions } from './store/packages.ts';
import type { Topic } from './topic.ts';

/** This phone number can't be topped up. */
const deadNumber = '+971500000000';

/**
 * Rates are units of a currency per dollar, so the amount is divided: at a rate of 4, an amount of
 * 20 costs 5 dollars. An unknown currency counts as dollars.
 */
const dollarsFor = (item: KestroItem, amount: number): number =>
  cents(amount / (rates[item.recipientCurrency ?? ''] ?? 1));

/**
 * Finds the regional plan the request names. Without a locationCode there is no plan, and the
 * item's own amounts apply.
 */
const planOf = ({ denomination }: KestroItem, params: Params) =>
  denomination?.geographicalRechargePlans?.find(
    ({ locationCode }) => params.has('locationCode') && locationCode === params.text('locationCode'),
  );

/** True if an item is sold for this amount, in its own currency. */
function isOffered(item: KestroItem, amount: number, params: Params): boolean {
  const { type, fixedRecipient, minRecipient = 0, maxRecipient = 0 } = item.denomination ?? {};
  // Both ends belong to the range. An item without bounds gets 0 to 0, so no positive amount
  // passes.
  if (type !== 'FIXED') return amount >= minRecipient && amount <= maxRecipient;
  // The list of a chosen plan replaces the item's own list instead of adding to it. If neither
  // exists, nothing is offered.
  return Boolean((planOf(item, params)?.fixedRecipient ?? fixedRecipient)?.includes(amount));
}

/**
 * An empty or missing search matches every name, because every string includes the empty one.
 */
const isSearched = (name: string, params: Params): boolean =>
  name.toLowerCase().includes(params.text('search', '').trim().toLowerCase());

/** Mock of the gift-card shop: cards, top-ups and eSIMs of made-up brands, sold for coins of the local chains. */
export function storeTopic(deployment: Deployment): Topic {
  const { tokens, world } = deployment;
  // Opened once per topic, so that an order placed through one route can be found by the others.
  const orders = openOrders(deployment);
  /** Filters by country, category or region, if the request names one. */
  const isOf = (params: Params, name: string, record: { id: number } | number | undefined): boolean =>
    !params.has(name) || (typeof record === 'object' && record.id === params.number(name));

  const found = <Item extends { id: number }>(items: readonly Item[], params: Params): Item => {
    const item = items.find(({ id }) => id === params.number('id'));
    if (!item) throw new Refusal(404, 'Not found');
    return item;
  };

  // Callers build the goods first, so an unknown item or a wrong amount is refused before the
  // token is looked at.
  async function place(params: Params, buyer: Device, goods: Goods) {
    const token = tokens.find(({ id }) => id === params.number('paymentTokenId'));
    if (!token?.stands) throw new Refusal(400, 'This token is not accepted');
    return { order: await orders.place(buyer, goods, token, params.text('walletAddr', '')) };
  }

  /** Returns the price of an item, or refuses if it isn't sold. */
  function priced(item: KestroItem, params: Params): { item: KestroItem; itemCostUSD: number } {
    const amount = params.number('amount');
    // Comes before the check of the amount, so the item that is out of stock says so for any
    // amount.
    if (item.name === outOfStock) throw new Refusal(400, 'Out of stock');
    if (!isOffered(item, amount, params)) throw new Refusal(400, 'Invalid amount');
    const plan = planOf(item, params);
    // The chosen plan is recorded as the region on a copy; the item from the catalogue isn't
    // changed. The price follows from the amount either way.
    return { item: plan ? { ...item, regionId: plan } : item, itemCostUSD: dollarsFor(item, amount) };
  }

  // The kind is fixed when the routes are set up, and the id is read at each request. Three routes
  // share it this way.
  const detailsOf = (kind: Goods['kind']) => async (params: Params, buyer: Device) => ({
    orders: await orders.details(buyer, kind, params.number('id')),
  });

  return {
    open: { 'GET /geo/regions': () => ({ regions }) },
    own: {
      'POST /kova/store/validate/phone/number': (params) => {
        const number = params.text('phoneNum');
        // Wants a plus and 8 to 15 digits, without spaces or dashes. A valid number gets an answer
        // without content.
        if (number === deadNumber || !/^\+\d{8,15}$/.test(number)) throw new Refusal(400, 'Invalid phone number');
      },
      'GET /kova/store/receiver/wallets': () => ({ receiverWallets: orders.receivers }),
      'GET /kova/store/fx': (params) => {
        // Any type but OPERATOR is looked up among the gift cards. Packages aren't covered, as
        // they are priced in dollars.
        const items = params.text('type') === 'OPERATOR' ? operators(world.url) : products(world.url);
        return { rate: rates[found(items, params).recipientCurrency ?? ''] };
      },
      'GET /kova/store/order': async (params, buyer) => ({
        orders: page(await orders.history(buyer, params.text('type')), params, 20, 'pageNum'),
      }),
      'PUT /kova/store/order': (params, buyer) =>
        orders.applyPromo(buyer, params.number('orderId'), params.text('promoCode')),
      'PUT /kova/store/payment/update': async (params, buyer) => ({
        order: await orders.report(buyer, params.number('orderId'), params.text('txHash')),
      }),

      'GET /store/gift/card/category/': () => ({ categories }),
      'GET /store/gift/card/': (params) => {
        // Filters come before paging, so pages are cut from the matches only. A filter the request
        // leaves out lets everything pass; one it names drops items whose country or category is
        // missing or just a number.
        const wanted = products(world.url).filter(
          ({ name, categoryId, countryId }) =>
            isOf(params, 'categoryId', categoryId) && isOf(params, 'countryId', countryId) && isSearched(name, params),
        );
        return { giftCards: page(wanted, params, 20, 'pageNum') };
      },
      'POST /store/gift/card/order': (params, buyer) =>
        place(params, buyer, { kind: 'GIFT CARD', ...priced(found(products(world.url), params), params) }),
      'GET /store/gift/card/order': detailsOf('GIFT CARD'),
      'GET /store/gift/card/redeem': async (params, buyer) => {
        const card = await orders.card(buyer, params.number('id'));
        const url = `${world.url}/pages/store/redeem`;
        // Without a card to show, the answer is an empty list, not an error.
        return { giftRedeem: card ? [{ ...card, url }] : [], description: 'Keep the number and the PIN to yourself.' };
      },

      'GET /store/operator/': (params) => {
        const wanted = operators(world.url).filter(
          ({ category, countryId }) => category === params.text('category') && isOf(params, 'countryId', countryId),
        );
        return { operators: page(wanted, params, 50, 'pageNum') };
      },
      'POST /store/operator/order': (params, buyer) =>
        place(params, buyer, {
          kind: 'OPERATOR',
          phoneNumber: params.text('phoneNumber'),
          ...priced(found(operators(world.url), params), params),
        }),
      'GET /store/operator/order': detailsOf('OPERATOR'),

      'GET /store/esim/package/': (params) => {
        // The id is wrapped in an object because isOf compares the id of a record and would turn
        // down a bare number.
        const wanted = packages.filter(
          ({ id, name, coverage, countryId, regionId }) =>
            coverage === params.text('coverage') &&
            isOf(params, 'id', { id }) &&
            isOf(params, 'countryId', countryId) &&
            isOf(params, 'regionId', regionId) &&
            isSearched(name, params),
        );
        return { packages: page(wanted, params, 20, 'pageNum') };
      },
      'POST /store/esim/order': (params, buyer) => {
        const item = found(packages, params);
        // A package has one price, already in USD, so neither an amount nor a conversion is
        // needed.
        return place(params, buyer, { kind: 'ESIM', item, itemCostUSD: item.price });
      },
      'GET /store/esim/order': detailsOf('ESIM'),
    },
  };
}
