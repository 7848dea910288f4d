/*
 * Collects what a new screening request needs and pays for it. The chosen token and the typed
 * reason go to useQuote, which returns the order to pay and the price to show. That price feeds
 * the fee estimate of useSend, whose `confirmSend` is handed to useRequestPayment together with
 * the order. The reason field and the token row react only while the payment is 'open'.
 * confirmButton condenses all of this into one footer button, and KovaOffer may step in between
 * that button and the payment.
 */
import { useState } from 'react';
import { tokenListOpenFrom } from '#/foundation/constants';
import { CoinType } from '#/foundation/enums';
import { unknown } from '#/foundation/format/worth';
import { getAddressType } from '#/foundation/rules/tokens';
import { useLang } from '#/foundation/services/useLang';
import { useAppSelector } from '#/foundation/store/hooks';
import type { UserToken } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import { useSend } from '#/send/useSend';
import { GenericText } from '#/ui/atoms/GenericText';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainInputField } from '#/ui/inputs/MainInputField';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { useWalletBanner } from '#/wallet/useWalletBanner';
import { confirmButton } from './confirmButton';
import { KovaOffer } from './KovaOffer';
import { RequestFrame } from './RequestFrame';
import { coinRow, discountRow, paymentRow, type RequestedCoin } from './requestRows';
import { usePaymentToken } from './usePaymentToken';
import { useQuote } from './useQuote';
import { useRequestPayment } from './useRequestPayment';
import { useRowContext } from './useRowContext';

/** A new request: the coin, the reason, the price and the token. */
export function RequestSummary({ navigation, coin }: { navigation: StackNavigation; coin: RequestedCoin }) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const context = useRowContext();
  const wallet = useAppSelector(({ userWallet }) => userWallet.walletDetail);
  // Kept as typed, spaces included; useQuote trims it, so a trailing space alone doesn't ask for a
  // new order.
  const [reason, setReason] = useState('');
  const [isOffered, setOffered] = useState(false);
  // Has to stay above usePaymentToken: the banner also selects a token and would otherwise
  // overwrite the first choice of KOVA.
  const banner = useWalletBanner({ disableLink: true, tokenValidation: 'screener' });
  const { token, kova, selectKova, ...choice } = usePaymentToken();
  // Depends on the token, as each chain family has its own receiving address.
  const receiver = useReceiver(token);
  const payment = useRequestPayment({
    coinId: coin.id,
    // Leaves for the history only after the payment has been reported, not as soon as the funds
    // are sent.
    onReported: () => Navigation.goToHalalRescreeningHistory(navigation, true),
  });
  const isOpen = payment.state === 'open';
  // `order` and `shown` differ while the user types: `shown` keeps the last price on the screen,
  // but `order` is already undefined, so the button shows that it is loading. Quotes are paused
  // unless the payment is open, because a new order must not replace the one being paid.
  const { order, shown } = useQuote({ coinId: coin.id, token, reason, isPaying: !isOpen });
  // Before the first price all three are undefined, and the rows show '__' in their place.
  const { tokenAmount: amount, amountInUsd: usd, discountInfo } = shown ?? {};
  // A Bitcoin payment's network fee depends on the amount, so it has to wait for the price.
  const isPriced = amount !== undefined || token?.blockChain !== CoinType.BITCOIN;
  // Lets useSend estimate the fee for the real receiver and amount before anything is confirmed.
  const draft = { payee: receiver, amount };
  const { confirmSend, feeSelection, feeSelectionMenu, lowBalanceTxt, isLoadingTx } = useSend(
    token,
    !isPriced,
    'medium',
    false,
    draft,
  );
  // The row is shown before the price has loaded.
  const discount = discountInfo?.discountPercentage ?? token?.screeningDiscount;
  // 0 stands for no offer: either the wallet shows no KOVA that the reviewers take, or it has no
  // discount.
  const offer = kova?.screeningDiscount ?? 0;
  const pickToken = () => Navigation.goToActiveTokens(navigation, { isFrom: tokenListOpenFrom.fromHalalReScreening });
  // Runs from the footer button or from the offer's positive button, so it closes the offer in
  // both cases. It does nothing without a valid order. A missing receiver is passed on as an empty
  // string, for which the payment is refused.
  const pay = () => {
    setOffered(false);
    if (order) void payment.pay({ order, wallet, receiver: receiver ?? '', confirmSend });
  };
  return (
    <RequestFrame
      navigation={navigation}
      heading={fluent(`${langText.Request} ${langText.Summary}`)}
      coin={coin}
      order={order}
      bannerContent={banner.walletBanner}
      popupRollup={banner.walletRollup}
      loading={payment.isSending}
      loadingSoft={payment.state === 'paying' || (isOpen && (choice.isEnabling || isLoadingTx || !shown))}
      content={
        <>
          <MainList
            testId="request"
            showSearch={false}
            buttonsHeight={64}
            list={[
              coinRow(coin, context),
              ...(token
                ? [
                    paymentRow(
                      { token, amount, usd, action: choice.hasChoice && isOpen ? pickToken : undefined },
                      context,
                    ),
                  ]
                : []),
              ...(token && discount ? [discountRow(shown && discount, token.symbol, context)] : []),
            ]}
          />
          <GenericText
            colors={colors}
            text={langText.reason_to_request}
            color={colors.newThemeColor}
            fontWeight="800"
            styles={{ width: '90%', marginTop: 16 }}
          />
          <MainInputField
            colors={colors}
            testID="request_reason"
            label={`${langText.Reason} (${langText.Optional})`}
            value={reason}
            onChangeText={setReason}
            isEditable={isOpen}
            multiline
            alignTop
            smallCorner
            textBoxHeight={96}
          />
          {feeSelectionMenu}
          <MainList
            testId="request_fee"
            showSearch={false}
            noOutline
            list={[
              {
                t1: langText.transaction_fee,
                t2: fluent(`${langText.Estimated} ${langText.Value}`),
                t3: feeSelection?.amountTxt ?? unknown,
                t4: feeSelection?.valueTxt ?? unknown,
                style: { paddingHorizontal: 0 },
              },
            ]}
          />
          <KovaOffer
            isVisible={isOffered}
            percent={offer}
            goOn={pay}
            selectKova={() => {
              // Switching to KOVA only closes the dialog and doesn't pay. The new token needs its
              // own order, so the user sees the new price and has to confirm again.
              setOffered(false);
              selectKova();
            }}
          />
        </>
      }
      footerButtons={{
        main: confirmButton({
          langText,
          payment: payment.state,
          isUnsupported: choice.isUnsupported,
          isLoading: isLoadingTx || !order,
          hasFee: Boolean(Number(feeSelection?.amount)),
          lowBalance: lowBalanceTxt(amount),
          // With a KOVA discount of 20 and ETH as the token, this opens the offer with "20% OFF".
          // With KOVA as the token, or a discount of 0, it pays directly.
          confirm: () => (offer && token?.symbol !== 'KOVA' ? setOffered(true) : pay()),
          report: payment.report,
        }),
      }}
    />
  );
}

/** The address that receives the fee, for the token's chain family. */
function useReceiver(token: UserToken | undefined): string | undefined {
  // Undefined until the server settings have a screening config.
  const receivers = useAppSelector(({ setting }) => setting.serverSettings.screeningConfig?.walletAddresses);
  const family = token && getAddressType(token).chainType;
  // Takes the first address listed for the chain family. Without a match the result is undefined,
  // which the payment treats as having no receiver.
  return receivers?.find(({ chainType }) => chainType === family)?.walletAddress;
}
