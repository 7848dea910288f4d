/*
 * Renders the payment screen for the portfolio named in the route params. The typed duration leads
 * to a quote, the quote to the payment token, and both feed useSubscription, whose state payButton
 * turns into one footer text and one action name. Leaving is more than navigation: while a
 * portfolio that arrived as new is still unpaid, going back first deletes it.
 */
import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { CoinType } from '#/foundation/enums';
import { Decimal } from '#/foundation/format/decimal';
import { useLang } from '#/foundation/services/useLang';
import { useUserToken } from '#/foundation/services/useUserToken';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import { useAlone } from '#/foundation/timing/alone';
import { fluent } from '#/i18n/fluent';
import { MainContainer } from '#/ui/frame/MainContainer';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useWalletBanner } from '#/wallet/useWalletBanner';
import { portDelete } from '../data/portfolios';
import { tellNotDeleted } from '../data/useDeletion';
import { payButton } from '../lib/payButton';
import { totalOf, typedMonths } from '../lib/quote';
import { useMonths } from '../payment/useMonths';
import { usePaymentToken } from '../payment/usePaymentToken';
import { usePayRows } from '../payment/usePayRows';
import { useQuote } from '../payment/useQuote';
import { useSubscription } from '../payment/useSubscription';

/** Payment of a portfolio's subscription. */
export default function PVPortPay({ navigation, route }: ScreenProps<'PV_PORT_PAY'>) {
  const { portId = '', walletAddress = '', isNew = false } = route.params ?? {};
  const { langText } = useLang();
  const { walletDetail } = useUserWallet();
  const { allTokens } = useUserToken();
  const { walletBanner, walletRollup } = useWalletBanner({ disableLink: true, limitAddressType: 'EVM' });

  const duration = useMonths();
  const months = typedMonths(duration.inputValue);
  const asked = useQuote(duration.months, Boolean(portId));
  const { last } = asked;
  const { payToken, isLoading } = usePaymentToken(last?.payTxs);
  // The quote counts only if it was asked for the months that are typed now. With 12 typed and
  // duration.months still at 6, payTxs and total are undefined, so the sum for 6 months can be
  // neither shown nor paid.
  const payTxs = months === Number(duration.months) ? asked.quote : undefined;
  const total = payTxs && totalOf(payTxs);
  // With months at 0 nothing counts as settling, so the screen shows no soft loading while there
  // is no duration to price.
  const isSettling = months > 0 && (months !== Number(duration.months) || asked.isLoading || isLoading);

  const subscription = useSubscription({ navigation, portId, asked, payToken });
  // The route param gives only the first value. It has to be state because a payment ends the duty
  // to delete on leaving.
  const [isUnpaidNew, setUnpaidNew] = useState(isNew);
  const { alone, isBusy: isLeaving } = useAlone();
  const leave = async () => {
    // A portfolio that isn't both new and unpaid skips portDelete and goes straight back. If the
    // deletion gives a falsy result the portfolio is still there, so the user is told and lands on
    // the list instead.
    if (!isUnpaidNew || (await portDelete({ portId }))) return Navigation.goToBack(navigation);
    tellNotDeleted();
    Navigation.goToPVPortfolios(navigation);
  };
  const isBlocked = isLeaving || subscription.isSending;
  const { onBackPress } = useBackControl({
    // Leaving would delete the portfolio that is being paid for.
    preventDefaultBack: isBlocked || (isUnpaidNew && subscription.isBusy),
    customBackNav: () => void alone(leave),
  });

  // A missing entry or a balance of 0 counts as too low even before a total is known. A positive
  // balance without a total is compared with 0 and so isn't low.
  const kova = allTokens[`KOVA${CoinType.SMARTCHAIN}`];
  const { text, does } = payButton(
    {
      ...subscription,
      hasPortfolio: Boolean(portId && walletDetail?.addressEVM),
      months,
      isLoading: isSettling,
      hasQuote: total !== undefined,
      isLow: !Number(kova?.bal) || new Decimal(kova?.bal ?? 0).lt(total ?? 0),
    },
    langText,
  );
  // The keys have to match the names that payButton returns as "does". A falsy name disables the
  // button and leaves it without an action.
  const act = {
    report: subscription.reportAgain,
    ask: asked.askAgain,
    pay: () => {
      // The callback clears isUnpaidNew, after which leave goes back without calling portDelete.
      if (payTxs && walletDetail) subscription.pay(walletDetail, () => setUnpaidNew(false));
    },
  };
  const rows = usePayRows({
    portId,
    walletAddress,
    duration,
    last,
    total: isSettling ? undefined : total,
    price: payToken?.price,
  });

  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="apps"
      loading={isBlocked}
      loadingSoft={isSettling}
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: onBackPress,
        prefixHeading: 'Parvanta',
        mainHeading: fluent(`${langText.Payment} ${langText.Summary}`),
        subHeading: portId,
      }}
      bannerContent={walletBanner}
      popupRollup={walletRollup}
      content={<MainList testId="parvanta_pay" showSearch={false} buttonsHeight={72} list={rows} />}
      footerButtons={{ main: { text, testId: 'parvanta_pay_confirm', disabled: !does, action: does && act[does] } }}
    />
  );
}
