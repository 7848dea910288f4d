/*
 * Gathers what the checkout screen shows and does: the rows, the card, the fee menu and one footer
 * button. The chosen subject becomes a purchase, usePreOrder gets an order for it, figuresOf turns
 * the order or the plain price into amounts, and usePayment sends the coins through the engine of
 * useSend. The calls depend on each other in that order: the payment needs the engine, and
 * usePreOrder needs to know whether a payment is running or done. Without a payment token the same
 * hook serves as a preview, whose button leads to the token list.
 */
import { tokenListOpenFrom } from '#/foundation/constants';
import { CoinType } from '#/foundation/enums';
import { numAdj } from '#/foundation/format/numbers';
import { useChain } from '#/foundation/services/useChain';
import { useCur } from '#/foundation/services/useCur';
import { useKestro } from '#/foundation/services/useKestro';
import { useLang } from '#/foundation/services/useLang';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import type { GeoCountry } from '#/foundation/types';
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
import { isSamePurchase, purchaseOf } from '../lib/purchase';
import { itemRows, nameRow, packageRows } from './itemRows';
import { ethereumRow, faqRow, promoRow, termsRow } from './linkRows';
import { moneyRows } from './moneyRows';
import { paidRow } from './paidRow';
import { chosenSubject, pictureOf } from './subject';
import { usePayment } from './usePayment';
import { usePreOrder } from './usePreOrder';
import { useReceiver } from './useReceiver';

/** The two prepaid cards that come with questions and answers. */
const withFaq: readonly (number | undefined)[] = [18279, 18280];

/** The last step of a purchase: what it is, what it costs, and the button that pays. */
export function useKOVAStoreOrder({ isESIM }: { isESIM: boolean }) {
  const navigation = useScreenNavigation();
  const { colors } = useTheme();
  const { langText } = useLang();
  const { curISO: iso, curSign: sign, curRate } = useCur();
  const { allChainsServer } = useChain();
  const { walletDetail } = useUserWallet();
  const kestro = useKestro();
  const { rate: itemRate } = useChosenItem();
  // A stored token without an id counts as none. The money rows, the promo row, the fee menu and
  // the footer button all depend on this one value.
  const token = kestro.selectedStoreToken?.id ? kestro.selectedStoreToken : undefined;

  const subject = chosenSubject(kestro, isESIM);
  // The store's own token goes in as selectedToken and replaces a field of that name from the
  // spread, so the spread has to come first.
  const purchase = purchaseOf({ ...kestro, selectedToken: kestro.selectedStoreToken }, walletDetail, isESIM);
  // The payee serves the fee estimate and is undefined until the store's addresses have come. The
  // payment itself asks for the addresses again.
  const engine = useSend(token, !token, 'medium', false, { payee: useReceiver(token) });
  // This reads the order from shared state and not the one returned by usePreOrder, which can only
  // be called afterwards because it takes the payment's flags.
  const payment = usePayment(kestro.preOrderDetails, engine);
  // An order that was paid stays the one of this purchase.
  const isPaid = payment.state !== 'free' && isSamePurchase(kestro.preOrderDetails?.madeFor, purchase);
  // The last argument holds while a payment runs and after this very purchase was paid. A paid
  // order that was made for another purchase does not count.
  const { order, payable, isLoading, isRefused, request } = usePreOrder(purchase, token, payment.isBusy || isPaid);

  const { item, eSIM, currency } = subject;
  // A package has a fixed price, so an amount left over from a card is ignored. For cards, null
  // becomes undefined.
  const amount = isESIM ? undefined : (kestro.selectedAmount ?? undefined);
  const percent = (eSIM ?? item)?.discount?.value;
  // Packages count at a rate of 1. For a card the rate is undefined until useChosenItem has it.
  const rate = isESIM ? 1 : itemRate;
  const figures = figuresOf({ order, price: eSIM?.price, amount, rate, percent, tokenPrice: token?.price });
  const { itemValue, reducedValue, discount } = figures;

  const style = { colors, langText };
  const openCountries = (countries: readonly GeoCountry[]): void =>
    Navigation.goToStoreItemCountries(navigation, {
      allowed: true,
      countries,
      countriesString: countries.map(({ name }) => name.toUpperCase()).join(','),
    });
  // The order here is the order on the screen, and a part that does not apply spreads an empty
  // array, so it leaves no gap. Without a token a package shows its own rows, while a card shows
  // no money rows. The network fee is divided by the currency rate: 3 at a rate of 1.5 becomes 2,
  // and a rate of 0 gives 0 instead of Infinity.
  const list: listButtonObj[] = [
    ...(subject.name ? [nameRow(subject.name, style)] : []),
    ...itemRows(subject, itemValue, style, openCountries),
    ...(token
      ? moneyRows(
          {
            figures,
            // The estimate has everything in it that leaves the wallet beside the order's cost.
            networkFee: curRate ? Number(engine.feeSelection?.value ?? 0) / curRate : 0,
            symbol: token.symbol.toUpperCase(),
            logo: token.logoURI,
            chainIcon: allChainsServer[token.blockChain]?.icon,
            cur: { iso, sign, rate: curRate },
            isPaid: false,
          },
          style,
        )
      : eSIM
        ? packageRows(eSIM, style)
        : []),
    ...(item?.redeemInstructions?.concise
      ? [termsRow(() => Navigation.goToKestroProductTERMS(navigation), style)]
      : []),
    ...(token
      ? [promoRow(order?.discount?.[0]?.name, () => Navigation.goToKestroPromoCode(navigation, isESIM), style)]
      : []),
    ...(subject.kind === 'PRODUCT' && withFaq.includes(item?.id)
      ? [faqRow(() => Navigation.goToKestroPrepaidFAQS(navigation), style)]
      : []),
    ...(token?.blockChain === CoinType.ETHEREUM ? [ethereumRow(style)] : []),
  ];

  // Compares in US dollars: 0.5 tokens at a price of 40 are worth 20, which is low for a cost of
  // 25. An equal value is enough. A missing balance or price counts as 0.
  const isLow = token && order && Number(token.bal ?? 0) * (token.price ?? 0) < order.itemCostUSD;
  const buy = {
    text: langText.buy_now,
    testId: 'store_order_buy',
    action: () =>
      Navigation.goToActiveTokens(navigation, {
        isFrom: isESIM ? tokenListOpenFrom.fromKestroOrderEsim : tokenListOpenFrom.fromKestroOrder,
      }),
  };
  const retry = { text: langText.Retry, testId: 'store_order_retry', action: () => void request() };
  const waiting = { text: langText.in_progress, testId: 'store_order_waiting', disabled: true };
  // Keeps the text and test id of the retry button but repeats only the report to the store. It
  // neither requests an order nor pays.
  const report = { ...retry, action: payment.reportAgain };
  // When the balance is low, the button stays visible but disabled, and its text names the token
  // that is short.
  const confirm = {
    text: isLow ? fluent(`${langText.Low} # ${langText.Balance}`, token.symbol.toUpperCase()) : langText.Confirm,
    testId: 'store_order_confirm',
    disabled: Boolean(isLow) || engine.isLoadingTx,
    action: () => {
      // The order, the amount in token units and the wallet can each be missing, and then a press
      // does nothing. The row built here is what the history shows until the store knows of the
      // payment.
      if (token && order && payable && walletDetail)
        payment.pay({ order, amount: payable, token, wallet: walletDetail, data: paidRow(order, subject) });
    },
  };
  // The order of these checks matters. Busy and paid come before refused and loading, so a
  // purchase that was paid never gets a confirm button again. Of the states after payment, only
  // "paid" offers another report; the others wait.
  const next = (): footerButtonType => {
    if (!token) return buy;
    if (payment.isBusy) return waiting;
    if (isPaid) return payment.state === 'paid' ? report : waiting;
    if (isRefused) return retry;
    return isLoading || !order ? waiting : confirm;
  };

  // The strict loading flag holds only from the authorisation to the broadcast or the end of the
  // attempt. The soft one also covers the order request, the fee and the report to the store.
  return {
    loading: payment.isSending,
    loadingSoft: isLoading || engine.isLoadingTx || payment.isBusy,
    isPackageView: isESIM && !token,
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
    feeSelectionMenu: token ? engine.feeSelectionMenu : undefined,
  };
}
