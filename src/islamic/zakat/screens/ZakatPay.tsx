/*
 * Shows what is due, lets the user choose a token and a contribution, and hands the bill to
 * useZakatPayment. Amounts exist in two forms: in the display currency for the texts and the swap
 * offer, and in token units for the balance check and the transfers. The token units are derived
 * on each render from the original amount and the currency it was made in, so a change of token or
 * currency needs no extra update. Confirm first compares the balance with the total, and either
 * starts the payment or explains the shortage and perhaps offers a swap.
 */
import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { goToBrowser } from '#/foundation/browser';
import { tokenListOpenFrom } from '#/foundation/constants';
import { pictureSource } from '#/foundation/display';
import { Decimal } from '#/foundation/format/decimal';
import { numAdj } from '#/foundation/format/numbers';
import { getAddressType } from '#/foundation/rules/tokens';
import { useAppSettings } from '#/foundation/services/useAppSettings';
import { useChain } from '#/foundation/services/useChain';
import { currentCur, useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { useUserToken } from '#/foundation/services/useUserToken';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import { showToast } from '#/foundation/toast';
import type { UserToken } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import { useSend } from '#/send/useSend';
import { useTheme } from '#/ui/atoms/useTheme';
import { BaseModal } from '#/ui/dialogs/BaseModal';
import { MainContainer } from '#/ui/frame/MainContainer';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { coinPictures } from '#/ui/lists/coinPictures';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useWalletBanner } from '#/wallet/useWalletBanner';
import { stepContribution, typedContribution } from '../lib/contribution';
import { convert, inToken } from '../lib/zakat';
import { useZakat } from '../useZakat';
import { useZakatPayment } from '../useZakatPayment';

/** Payment summary: the organisation, the token, the zakat and an optional contribution. */
export default function ZakatPay({ navigation, route }: ScreenProps<'ZAKAT_PAY'>) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { curSign, curISO, curRate } = useCur();
  const { appSettings } = useAppSettings();
  const { allChainsServer } = useChain();
  const { walletDetail } = useUserWallet();
  const { selectedToken, userTokenListActive, setTokenFrom, setTokenTo } = useUserToken();
  const { zakatEnabledTokens } = useZakat();
  // After a change of wallet: that wallet's record of the token, or else its most valuable token for zakat.
  const token = zakatEnabledTokens.find(({ id }) => id === selectedToken?.id) ?? zakatEnabledTokens[0];
  const { walletBanner, walletRollup } = useWalletBanner({ disableLink: true });

  const cur = { iso: curISO, sign: curSign, rate: curRate };
  // The zakat keeps the currency and rate it was calculated with. The current currency stands in
  // when the route brings none.
  const { totalZakat = 0, cur: madeIn = cur } = route.params ?? {};
  // The text is stored with the currency it was typed in. Otherwise 10 typed in one currency would
  // silently become 10 of another after a change of currency.
  const [contribution, setContribution] = useState({ text: '0', cur });
  // In the same currency the text stays exactly as typed. In another one it is converted from the
  // stored original and rounded to 6 decimals, so repeated changes of currency do not add up
  // rounding errors.
  const given =
    contribution.cur.iso === curISO
      ? contribution.text
      : numAdj.str(numAdj.r(convert(Number(contribution.text), contribution.cur, cur), 6));
  // Each edit starts from the shown text, so the new text belongs to the current currency and is
  // stored with it.
  const contribute = (text: string) => setContribution({ text, cur: currentCur() });

  const zakatAmount = token ? inToken(totalZakat, madeIn, token) : '0';
  // A cleared input is empty text and counts as 0.
  const extraAmount = token ? inToken(contribution.text || 0, contribution.cur, token) : '0';
  // Added as decimals, since binary fractions could make the total differ slightly from its two
  // parts.
  const total = new Decimal(zakatAmount).plus(extraAmount);
  const { zakatOrgs = [], feeReceiverWallets } = appSettings.zakatCalc ?? {};
  // The first organisation in the settings gets the zakat. While the settings have none, the name,
  // description and picture are undefined.
  const [organisation] = zakatOrgs;
  // The chain family of the token selects the address, both for the organisation here and for the
  // contribution in confirm.
  const family = token && getAddressType(token).chainType;
  const receiver = family && organisation?.walletAddresses[family];
  // The send is prepared with the total for the organisation as single payee. The split into zakat
  // and contribution is made in confirm.
  const send = useSend(token, false, 'medium', false, { payee: receiver, amount: total.toFixed() });
  const { isBusy, isSending, pay } = useZakatPayment(send);
  // Leaving by back navigation is prevented while the payment is being sent.
  useBackControl({ preventDefaultBack: isSending });

  // In the display currency, used for the texts and the swap offer. The transfers use zakatAmount
  // and extraAmount instead.
  const due = convert(totalZakat, madeIn, cur);
  const sum = due + Number(given);
  const money = (value: number) => `${curSign}${numAdj.c(value)}`;
  const inCoins = (amount: string) => (token ? `${token.symbol} ${numAdj.c(amount)}` : undefined);

  const [isExplained, explain] = useState(false);
  const [offered, offer] = useState<UserToken>();
  const confirm = () => {
    // Narrows the types and ends quietly when there is no token, chain family or wallet to pay
    // with.
    if (!token || !family || !walletDetail) return;
    // Compared in token units, with a missing balance as 0. A balance of 10 does not cover 9.5
    // plus 1, but it covers a total of exactly 10.
    if (total.gt(token.bal || 0)) {
      showToast(`${langText.low_balance_for} ${token.symbol}`, 'long');
      // Takes the first other token in the list and looks no further. If that one does not
      // suffice, the user sees only the message.
      const other = userTokenListActive.find(({ id }) => id !== token.id);
      // Compares worth in the display currency: a balance of 30 at price 2 and rate 0.5 is worth
      // 30, which covers a sum of 25. A missing balance or price counts as 0.
      if (other && (Number(other.bal) || 0) * (other.price ?? 0) * curRate >= sum) offer(other);
      return;
    }
    // The zakat must come first, as payZakat reports the first transaction to the screen and
    // treats a shortfall in the amount sent as a failed contribution.
    const payees = [{ address: receiver ?? '', amount: zakatAmount }];
    // Left out when it is zero, so that no second transfer is made for nothing.
    if (Number(extraAmount) > 0) payees.push({ address: feeReceiverWallets?.[family] ?? '', amount: extraAmount });
    pay({ token, wallet: walletDetail, coinAmounts: payees });
  };
  const swap = () => {
    offer(undefined);
    if (!token || !offered) return;
    // The swap goes from the token that has enough to the one that is short. Both are set before
    // the swap screen opens.
    setTokenFrom(offered);
    setTokenTo(token);
    Navigation.goToSwap(navigation);
  };

  const chain = token && allChainsServer[token.blockChain];
  const arrow = {
    icon: ImageUri.forwardArrowIcon,
    iconNotRound: true,
    tintRightIcon: colors.primaryText,
    iconRTL: true,
  };
  const low = token && fluent(`# ${langText.Balance} ${langText.Low}`, token.symbol);
  // While the send is still loading, Confirm is disabled and shows the updating text. This is
  // separate from isBusy, which belongs to a running payment.
  const isWaiting = send.isLoadingTx;
  return (
    <MainContainer
      topBar="default"
      footerBarSelection="apps"
      loading={isSending}
      loadingSoft={isWaiting}
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        prefixHeading: langText.zakat_calculator,
        mainHeading: langText.payment_summary,
      }}
      bannerContent={walletBanner}
      popupRollup={walletRollup}
      content={
        <>
          <MainList
            showSearch={false}
            testId="zakat_payment"
            buttonsHeight={72}
            list={[
              {
                img: pictureSource(organisation?.logoUrl),
                t1: organisation?.name,
                t2: organisation?.description,
                ...arrow,
                action: () => goToBrowser(organisation?.link),
              },
              {
                ...(token && coinPictures(token.logoURI, chain?.icon, colors)),
                borderTop: true,
                t1: token?.symbol ?? langText.select_token,
                label: chain?.nativeTokenSymbol,
                t2: langText.total_zakat_due,
                t3: money(due),
                t4: inCoins(zakatAmount),
                ...arrow,
                // No result is awaited from the token list. This screen follows the shared
                // selectedToken and looks it up among the tokens enabled for zakat.
                action: () => Navigation.goToActiveTokens(navigation, { isFrom: tokenListOpenFrom.fromZakat }),
              },
              {
                borderTop: true,
                img: ImageUri.infoIcon,
                imgNotRound: true,
                tintMainImg: colors.primaryText,
                imgAction: () => explain(true),
                t1: `${langText.admin_contribution} ${curSign}`,
                t2: fluent(`${langText.Remove} ${langText.admin_contribution}`),
                t2Underline: true,
                t2Action: () => contribute('0'),
                rInput: {
                  inputValue: given,
                  inputChangeText: (text) => contribute(typedContribution(given, text)),
                  placeHolder: '0',
                  keyboardType: 'numeric',
                  leftIcon: ImageUri.minusIcon,
                  lIconDisabled: !Number(given),
                  // Steps from the shown amount, in the current currency. The button is disabled
                  // at 0, so it cannot start a step below it.
                  lIconAction: () => contribute(stepContribution(given, -1)),
                  rightIcon: ImageUri.addIconPlus,
                  rIconAction: () => contribute(stepContribution(given, 1)),
                },
              },
              { borderTop: true, t1: langText.Total, t3: money(sum), t3Size: 24, t4: inCoins(total.toFixed()) },
            ]}
          />
          <BaseModal
            colors={colors}
            isVisibleModal={isExplained}
            icon={ImageUri.infoModalIcon}
            title={langText.admin_contribution}
            description={langText.zakat_pay_info}
            positive={langText.Close}
            onPressPositive={() => explain(false)}
            closeIcon
            closeAction={() => explain(false)}
          />
          <BaseModal
            colors={colors}
            isVisibleModal={offered !== undefined}
            icon={ImageUri.priorityHighIcon}
            title={low}
            description={`${low}.\n${fluent(
              `${langText.swap_from} # ${langText.To} #`,
              offered?.symbol,
              token?.symbol,
            )}`}
            positive={fluent(`${langText.swap_to} #`, token?.symbol)}
            onPressPositive={swap}
            negative={langText.Close}
            onPressNegative={() => offer(undefined)}
          />
        </>
      }
      footerButtons={{
        main: {
          text: isBusy ? langText.in_progress : isWaiting ? `${langText.Updating}...` : langText.Confirm,
          disabled: isBusy || isWaiting || !token,
          action: confirm,
          testId: 'zakat_confirm',
        },
      }}
    />
  );
}
