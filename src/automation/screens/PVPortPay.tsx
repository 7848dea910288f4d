import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { CoinType } from '#/foundation/enums';
import { Decimal } from '#/foundation/format/decimal';
import { numAdj } from '#/foundation/format/numbers';
import { timeAdj } from '#/foundation/format/time';
import { useAlone } from '#/foundation/services/alone';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { useUserToken } from '#/foundation/services/useUserToken';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import { fluent } from '#/i18n/fluent';
import { MainContainer } from '#/ui/frame/MainContainer';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { MainList } from '#/ui/lists/MainList';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useWalletBanner } from '#/wallet/useWalletBanner';
import { portDelete } from '../data/portfolios';
import { tellNotDeleted } from '../data/useDeletion';
import { usePVcache } from '../data/usePVcache';
import { payButton } from '../lib/payButton';
import { maxMonths, totalOf, typedMonths } from '../lib/quote';
import { useMonths } from '../payment/useMonths';
import { usePaymentToken } from '../payment/usePaymentToken';
import { useQuote } from '../payment/useQuote';
import { useSubscription } from '../payment/useSubscription';

interface PayParams {
  portId: string;
  walletAddress: string;
  /** Made just before. Unless it is paid for, it goes again. */
  isNew: boolean;
}

/** Sells months of service for one portfolio. */
export default function PVPortPay({ navigation, route }: ScreenProps<PayParams>) {
  const { portId = '', walletAddress = '', isNew = false } = route.params ?? {};
  const { langText } = useLang();
  const { walletDetail } = useUserWallet();
  const { allTokens } = useUserToken();
  const { walletBanner, walletRollup } = useWalletBanner({ disableLink: true, limitAddressType: 'EVM' });

  const duration = useMonths();
  const months = typedMonths(duration.inputValue);
  const { quote, last, ...asked } = useQuote(duration.months, Boolean(portId));
  const { payToken, isLoading } = usePaymentToken(last?.payTxs);
  const payTxs = months === Number(duration.months) ? quote : undefined;
  const total = payTxs && totalOf(payTxs);
  const isSettling = months !== Number(duration.months) || asked.isLoading || isLoading;

  const subscription = useSubscription(navigation, portId);
  const [isUnpaidNew, setUnpaidNew] = useState(isNew);
  const { alone, isBusy: isLeaving } = useAlone();
  const leave = async () => {
    if (!isUnpaidNew || (await portDelete({ portId }))) return Navigation.goToBack(navigation);
    tellNotDeleted();
    Navigation.goToPVPortfolios(navigation);
  };
  const isBlocked = isLeaving || subscription.isSending;
  const { onBackPress } = useBackControl({
    preventDefaultBack: isBlocked,
    customBackNav: () => void alone(leave),
  });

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
  const act = {
    report: subscription.reportAgain,
    ask: asked.askAgain,
    pay: () => {
      if (!payTxs || total === undefined || !walletDetail) return;
      subscription.pay({ payTxs, totalAmount: total, wallet: walletDetail }, () => setUnpaidNew(false));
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

interface Shown {
  portId: string;
  walletAddress: string;
  duration: ReturnType<typeof useMonths>;
  last: ReturnType<typeof useQuote>['last'];
  /** Coin units; absent while nobody knows it. */
  total: string | undefined;
  /** USD */
  price: number | undefined;
}

/** Nothing before the first quote. */
function usePayRows({ portId, walletAddress, duration, last, total, price }: Shown): readonly listButtonObj[] {
  const { langText } = useLang();
  const { curSign, curRate } = useCur();
  const { portfolioData } = usePVcache();
  if (!last) return [];
  const { monthly_subscription, subscription_validity, Duration, Default, Expiration, Total } = langText;
  const { symbol = '', name } = last.payTxs.token ?? {};
  const { inputValue, choose, type } = duration;
  const months = typedMonths(inputValue);
  const paid = portfolioData[walletAddress]?.portfolios[portId]?.paid ?? 0;
  const validity = Math.max(paid, timeAdj.now()) + months * timeAdj.oneMon;
  const isKnown = total !== undefined && months > 0;
  return [
    {
      t1: monthly_subscription,
      t3: `${symbol} ${numAdj.c(Number(totalOf(last.payTxs)) / Number(last.months))}`,
      t4: name,
    },
    {
      t1: Duration,
      t2: fluent(`${Default} ${Duration}`),
      t2Underline: true,
      t2Action: () => choose('1'),
      borderTop: true,
      rInput: {
        inputValue,
        inputChangeText: type,
        keyboardType: 'number-pad',
        placeHolder: '0',
        leftIcon: ImageUri.minusIcon,
        lIconDisabled: months <= 1,
        lIconAction: () => choose(String(months - 1)),
        rightIcon: ImageUri.addIcon,
        rIconDisabled: months >= maxMonths,
        rIconAction: () => choose(String(months + 1)),
      },
    },
    { t1: subscription_validity, t3: timeAdj.dayMonthYear(validity), t4: Expiration, borderTop: true },
    {
      t1: Total,
      t3: `${symbol} ${isKnown ? numAdj.c(total) : '_'}`,
      t3Size: 24,
      t4: `${curSign}${isKnown ? numAdj.c(Number(total) * (price ?? 0) * curRate) : '_'}`,
      borderTop: true,
    },
  ];
}
