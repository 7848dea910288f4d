/*
 * Joins the selected item, the store's priced order and the wallet's payment into one checkout
 * summary. The selection becomes a purchase once a token is chosen; the purchase gets a price from
 * the store, and the resulting payable amount goes to the send engine, which estimates the network
 * fee. Rows, card and button are derived from these on each render. A payment that has begun takes
 * precedence: it stops new orders from being created and decides what the button does.
 */
import { tokenListOpenFrom } from '#/foundation/constants';
import { CoinType } from '#/foundation/enums';
import { numAdj } from '#/foundation/format/numbers';
import { useChain } from '#/foundation/services/useChain';
import { useCur } from '#/foundation/services/useCur';
import { useKestro } from '#/foundation/services/useKestro';
import { useLang } from '#/foundation/services/useLang';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import { fluent } from '#/i18n/fluent';
import { useSend } from '#/send/useSend';
import { useTheme } from '#/ui/atoms/useTheme';
import type { footerButtonType } from '#/ui/frame/FooterButtons';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { Navigation } from '#/ui/navigation/Navigation';
import { useScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import { ItemCard } from '../cards/ItemCard';
import { useChosenItem } from '../entry/useChosenItem';
import { figuresOf } from '../lib/figures';
import { boughtItem, purchaseOf } from '../lib/purchase';
import { itemRows, nameRow, packageRows } from './itemRows';
import { belowTotal, ethereumRow, faqRow, promoRow, termsRow } from './linkRows';
import { moneyRows } from './moneyRows';
import { keptRow, paidRow } from './paidRow';
import { chosenSubject, pictureOf } from './subject';
import { usePreOrder } from './usePreOrder';
import { usePurchase } from './usePurchase';
import { useReceiver } from './useReceiver';

/** Ids of the two prepaid cards with an FAQ. */
const withFaq: readonly (number | undefined)[] = [18279, 18280];

/** Converts an amount in the display currency to USD; undefined while it is unknown. */
const usdOf = (value: string | undefined, rate: number): number | undefined =>
  value !== undefined && rate ? Number(value) / rate : undefined;

/** Checkout: content of the order summary, and the button that pays. */
export function useKOVAStoreOrder({ isESIM }: { isESIM: boolean }) {
  const navigation = useScreenNavigation();
  const { colors } = useTheme();
  const { langText } = useLang();
  const { curISO: iso, curSign: sign, curRate } = useCur();
  const { allChainsServer } = useChain();
  const { walletDetail } = useUserWallet();
  const kestro = useKestro();
  const { rate: itemRate } = useChosenItem();
  // A token without an id counts as not selected, which leads to the buy button and to no
  // purchase.
  const token = kestro.selectedStoreToken?.id ? kestro.selectedStoreToken : undefined;

  // What the summary displays; the purchase sent to the store is built separately from the same
  // selection.
  const subject = chosenSubject(kestro, isESIM);
  const bought = boughtItem(kestro, isESIM);
  const payment = usePurchase(bought);
  // A paid order shows the token that paid for it, whichever token is selected now.
  const paid = payment.held && keptRow(payment.held);
  // Undefined until an item, a token and its purchase data exist; no order is requested before
  // that.
  const purchase = bought && token && purchaseOf(bought, token, walletDetail);
  // Covers the payment while it runs and the kept record after it. Creating another order in that
  // time would replace the one being paid.
  const isHeld = payment.isBusy || payment.held !== undefined;
  const { payable, isLoading, isRefused, request, ...priced } = usePreOrder(purchase, token, isHeld);
  // The network fee of a Bitcoin payment depends on its amount.
  const isPriced = payable !== undefined || token?.blockChain !== CoinType.BITCOIN;
  // The engine gets the amount the store asks for, not the value of the item. On Bitcoin it is
  // told to wait until that amount is known.
  const engine = useSend(token, !isPriced, 'medium', false, { payee: useReceiver(token), amount: payable });
  // The kept row wins over the priced order, so the figures stay those of the payment.
  const order = paid ?? priced.order;
  // The chain is stored beside the token in a kept order, so it is added to give both cases the
  // same shape.
  const payer = paid?.paymentTokenId ? { ...paid.paymentTokenId, blockChain: paid.blockChain } : token;

  const { item, eSIM, currency } = subject;
  // An eSIM has a fixed price, so an amount left over from a card or an operator is ignored.
  const amount = isESIM ? undefined : (kestro.selectedAmount ?? undefined);
  const percent = (eSIM ?? item)?.discount?.value;
  // eSIM prices are in USD already and need no conversion.
  const rate = isESIM ? 1 : itemRate;
  const figures = figuresOf({ order, price: eSIM?.price, amount, rate, percent, tokenPrice: token?.price });
  const { itemValue, reducedValue, discount } = figures;

  const style = { colors, langText };
  const list: listButtonObj[] = [
    ...(subject.name ? [nameRow(subject.name, style)] : []),
    ...itemRows(subject, itemValue, style, navigation),
    ...(payer
      ? moneyRows(
          {
            figures,
            // The fee estimate includes everything that leaves the wallet besides the cost of the order.
            networkFee: paid ? 0 : usdOf(engine.feeSelection?.value, curRate),
            symbol: payer.symbol.toUpperCase(),
            logo: payer.logoURI,
            chainIcon: allChainsServer[payer.blockChain]?.icon,
            cur: { iso, sign, rate: curRate },
            isPaid: false,
          },
          style,
        )
      : eSIM
        ? packageRows(eSIM, style)
        : []),
    ...belowTotal([
      ...(item?.redeemInstructions?.concise
        ? [termsRow(() => Navigation.goToKestroProductTERMS(navigation), style)]
        : []),
      ...(token && !paid
        ? [promoRow(order?.discount?.[0]?.name, () => Navigation.goToKestroPromoCode(navigation, isESIM), style)]
        : []),
      ...(subject.kind === 'PRODUCT' && withFaq.includes(item?.id)
        ? [faqRow(() => Navigation.goToKestroPrepaidFAQS(navigation), style)]
        : []),
      ...(token?.blockChain === CoinType.ETHEREUM ? [ethereumRow(style)] : []),
    ]),
  ];

  // Compares in USD: a balance of 10 at a price of 1.5 is 15, too low for an item cost of 20. A
  // missing balance or price counts as 0 and therefore as low.
  const isLow = token && priced.order && Number(token.bal ?? 0) * (token.price ?? 0) < priced.order.itemCostUSD;
  const buy = {
    text: langText.buy_now,
    testId: 'store_order_buy',
    // Tells the token list which checkout opened it.
    action: () =>
      Navigation.goToActiveTokens(navigation, {
        isFrom: isESIM ? tokenListOpenFrom.fromKestroOrderEsim : tokenListOpenFrom.fromKestroOrder,
      }),
  };
  // Asks the store for an order again after a refusal.
  const retry = { text: langText.Retry, testId: 'store_order_retry', action: () => void request() };
  const waiting = { text: langText.in_progress, testId: 'store_order_waiting', disabled: true };
  // Looks like the retry button, but repeats the report of a payment already made. It must not
  // request an order or pay again.
  const report = { ...retry, action: payment.reportAgain };
  const confirm = {
    text: isLow ? fluent(`${langText.Low} # ${langText.Balance}`, token.symbol.toUpperCase()) : langText.Confirm,
    testId: 'store_order_confirm',
    disabled: Boolean(isLow) || engine.isLoadingTx,
    // Uses the order from the store and not the displayed one, which can be a kept row. The
    // history row is built before paying because it is stored with the payment. If anything needed
    // is missing, a tap does nothing.
    action: () => {
      const { confirmSend } = engine;
      if (!token || !priced.order || !payable || !walletDetail) return;
      const data = paidRow(priced.order, subject);
      payment.pay({ order: priced.order, amount: payable, token, wallet: walletDetail, data, confirmSend });
    },
  };
  // The order of the checks matters. A running or kept payment comes first, so neither a missing
  // token nor a refused order can offer another purchase. Of kept payments, only one in the state
  // 'paid' can be reported again. Confirm is reached last, when a token and a priced order exist
  // and nothing is loading.
  const next = (): footerButtonType => {
    if (payment.isBusy) return waiting;
    if (payment.held) return payment.held.state === 'paid' ? report : waiting;
    if (!token) return buy;
    if (isRefused) return retry;
    return isLoading || !priced.order ? waiting : confirm;
  };

  return {
    loading: payment.isSending,
    loadingSoft: isLoading || engine.isLoadingTx || payment.isBusy,
    isPackageView: isESIM && !payer,
    list,
    cardComponent: (
      <ItemCard
        colors={colors}
        icon={pictureOf(subject)}
        contain={subject.kind === 'OPERATOR'}
        totalAmount={itemValue ? `${currency} ${numAdj.c(itemValue)}` : undefined}
        percentageOFF={discount}
        totalDiscountInUsd={discount && reducedValue ? `${currency} ${numAdj.c(reducedValue)}` : undefined}
      />
    ),
    footerButtons: { main: next() },
    feeSelectionMenu: token && !paid ? engine.feeSelectionMenu : undefined,
  };
}
