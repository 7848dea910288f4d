/*
 * Leads a payment through two stages on one screen. While `payment` is undefined, the form
 * collects token, amount and recipient; "Proceed" passes them to `open`, and the summary replaces
 * the form. From then on fee, checks and sending work from `payment`, not from the inputs.
 * `useSend` supplies the fee and the sending engine, which `useConfirmation` uses once the user
 * has swiped or `useAutomaticSend` fires. `close` leads back to the form, whose hooks live in this
 * component and so outlast the summary.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { tokenListOpenFrom } from '#/foundation/constants';
import { getFormattedAddress } from '#/foundation/display';
import { ROOT } from '#/foundation/routes';
import { ownAddress } from '#/foundation/rules/wallets';
import { isTxAuthRequired } from '#/foundation/services/useAppSettings';
import { useContacts } from '#/foundation/services/useContacts';
import { useLang } from '#/foundation/services/useLang';
import { areTokensLoaded } from '#/foundation/services/useUserToken';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import { useAppSelector } from '#/foundation/store/hooks';
import { fluent } from '#/i18n/fluent';
import { DividerLine } from '#/ui/atoms/DividerLine';
import { SliderTabs } from '#/ui/atoms/SliderTabs';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { useIsLow } from '#/ui/frame/useSafeArea';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { ChosenToken } from '#/ui/lists/ChosenToken';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useWalletBanner } from '#/wallet/useWalletBanner';
import { RecipientBox } from '../compose/RecipientBox';
import { useAddressInput } from '../compose/useAddressInput';
import { useSendAmounts } from '../compose/useSendAmounts';
import { ConfirmButtons } from '../confirm/ConfirmButtons';
import { FeeRow } from '../confirm/FeeRow';
import { SendSummary } from '../confirm/SendSummary';
import { useConfirmation } from '../confirm/useConfirmation';
import { useAutomaticSend, usePayment } from '../confirm/usePayment';
import { shortAmount } from '../lib/amounts';
import { refusalOf, spendableOf } from '../lib/checks';
import { canSwipe, swipeLabel } from '../lib/confirming';
import { payeeOf } from '../lib/payee';
import { senderOf } from '../lib/payment';
import { useSend } from '../useSend';

/** The send screen: first token, amount and recipient, then a summary that is confirmed by a swipe. */
export default function SendToken({ route: { params }, navigation }: ScreenProps<'SEND_TOKEN'>) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const isLow = useIsLow();
  const { walletDetail: wallet, allWallets } = useUserWallet();
  const { contactList } = useContacts();
  const token = useAppSelector(({ userToken }) => userToken.selectedToken);
  // After a change of wallet, the token still has the former wallet's balance.
  const hasBalance = useAppSelector(areTokensLoaded);
  const isAuthRequired = useAppSelector(({ setting }) => isTxAuthRequired(setting.localSettings));
  const { walletBanner, walletRollup } = useWalletBanner({
    disableLink: true,
    tokenValidation: 'send',
    topupSelectedToken: true,
  });

  const { payment, open, close, isProved, returned, takeReturned } = usePayment({ token, wallet, params });
  // A proof is asked for only where the settings require one; without that requirement the user
  // counts as authorised from the start.
  const isAuthorised = isProved || !isAuthRequired;
  const [isMax, setMax] = useState(params?.isMax === true);
  // The choice is stored with the id of the token it was made for. When the selected token has
  // another id, the check below resets it during rendering, so a gasless choice for token 1 is not
  // carried over to token 2.
  const [{ isGaslessFlow, ...chosen }, chooseFee] = useState({
    isGaslessFlow: params?.isGaslessFlow === true,
    tokenId: token?.id,
  });
  // With a new token, the fee is paid in SOL again.
  if (chosen.tokenId !== token?.id) chooseFee({ isGaslessFlow: false, tokenId: token?.id });

  // The form can do without a fee, except for the maximum of a native token: there, amount and fee
  // come out of the same balance, so the amount depends on the fee. Once a payment is open, the
  // fee is needed for any token.
  const needsFee = payment !== undefined || (isMax && token?.isNativeToken === true);
  // Payee and amount stay undefined until a payment is open, so typing in the form doesn't change
  // them here. `isMax` does follow the form.
  const draft = { payee: payment?.recipientAddress, amount: payment?.coinAmount, isMax };
  const engine = useSend(token, !needsFee, params?.feeLevel, isGaslessFlow, draft);
  const { feeSelection, isLoadingTx, confirmedBTC } = engine;
  const recipient = useAddressInput({ token, handedOver: params });
  // The fee from the engine goes into the amounts, while the engine gets its amount from
  // `payment`. Typed amounts therefore don't feed back into the fee; just `isMax` does.
  const { coinAmount, fiatAmount, inputComponent } = useSendAmounts({
    token,
    isMax,
    setMax,
    feeAmount: feeSelection?.amount,
    confirmedBTC,
    handedOver: params,
  });

  const payee = payeeOf(payment?.recipientAddress ?? '', contactList, allWallets);
  // `confirm` answers the swipe, while `pay` is for the automatic send below. Both need the
  // `payment` and `engine` of the current render.
  const { confirm, pay, isSending, hasFailed, swipes, biometricPopup } = useConfirmation({
    navigation,
    payment,
    wallet,
    contact: payee.contact,
    isAuthorised,
    isGaslessFlow,
    engine,
    // The recipient is cleared along with the payment, so the form doesn't come back with the last
    // payee filled in.
    onSent: () => {
      close();
      recipient.clearRecipient();
    },
  });
  // With the summary open, back returns to the form instead of leaving the screen. During sending
  // it is blocked, so the user can't walk away from a payment halfway.
  useBackControl({ navigation, preventDefaultBack: isSending, customBackNav: payment && close });

  const symbol = token?.symbol.toUpperCase() ?? '';
  // The swipe button, its label and the automatic send all judge by this one object, so a payment
  // that can't be swiped isn't sent automatically either. A fee that is missing (NaN) or 0 counts
  // as still loading, which keeps a payment from being confirmed before its fee is known.
  const state = {
    isFeeLoading: isLoadingTx || !Number(feeSelection?.amount),
    isSending: isSending || engine.sendingTx,
    hasFailed,
    isAuthorised,
    lowBalance: engine.lowBalanceTxt(payment?.coinAmount),
    isValid: token !== null && refusalOf(token, payment?.coinAmount, spendableOf(token, confirmedBTC)) === undefined,
    amount: `${symbol} ${shortAmount(payment?.coinAmount ?? '')}`,
  };
  // Waits for the engine to finish loading, as the fee is part of `state`. `takeReturned` comes
  // before the check, so it runs even when the payment may not go out; the summary then still
  // offers the swipe.
  useAutomaticSend(returned !== undefined && !isLoadingTx, () => {
    takeReturned();
    if (canSwipe(state)) pay();
  });

  const own = ownAddress(wallet, token);
  const compose = (
    <>
      {walletBanner}
      {token && (
        <ChosenToken
          token={token}
          showBalance={hasBalance}
          isFrom={tokenListOpenFrom.fromSendToTokenSelect}
          testId="send_token"
        />
      )}
      {inputComponent}
      <RecipientBox
        colors={colors}
        token={token}
        recipient={recipient}
        scan={() =>
          Navigation.goToQRCodeScan(navigation, {
            isFrom: ROOT.SEND_TOKEN,
            description: fluent(`${langText.Scan} ${langText.Address}`),
          })
        }
      />
    </>
  );
  // Falsy when payment, wallet or token is missing, and then the form is shown. If the engine
  // names a fee token, that decides `paysInSOL`: for token 7, fee token 7 gives false and fee
  // token 3 gives true. Otherwise the user's choice decides. Switching stores the current token's
  // id too, or the reset above would undo the choice at once.
  const summary = payment && wallet && token && (
    <View style={{ flexGrow: 1, width: '100%', alignItems: 'center', gap: 12 }}>
      <DividerLine colors={colors} expanded width="90%" onPress={close} />
      <SendSummary colors={colors} wallet={wallet} payment={payment} payee={payee} symbol={symbol} />
      {engine.feeSelectionMenu}
      <FeeRow
        colors={colors}
        token={token}
        fee={feeSelection}
        paysInSOL={engine.feeToken ? engine.feeToken.id !== token.id : !isGaslessFlow}
        switchFeeToken={() => chooseFee({ isGaslessFlow: !isGaslessFlow, tokenId: token.id })}
      />
    </View>
  );
  return (
    <MainContainer
      spokenName={langText.Send}
      topBar="default"
      topBarAdd={{
        prefixHeading: langText.Wallet,
        subHeading: `${wallet?.name ?? ''} - ${getFormattedAddress(own)}`,
        center: true,
      }}
      headingBar={{ hideHeadingBar: true, prefixHeading: 'Wallet', mainHeading: 'Send' }}
      // On a low screen, the footer would hide the fee, which the user must see before he confirms.
      footerBarSelection={payment && isLow ? 'hide' : 'wallet'}
      loading={isSending || returned !== undefined}
      loadingSoft={isLoadingTx || !token || !hasBalance}
      scrollToTop={payment !== undefined}
      popupRollup={biometricPopup ?? walletRollup}
      content={
        <>
          <SliderTabs
            colors={colors}
            tabs={[
              { name: langText.Send, icon: ImageUri.arrowUpward, isActive: true },
              {
                name: langText.Receive,
                icon: ImageUri.arrowDownward,
                action: () => Navigation.goToReceiveToken(navigation),
              },
            ]}
          />
          {summary || compose}
        </>
      }
      footerButtons={
        payment
          ? undefined
          : {
              main: {
                text: recipient.isInvalid ? fluent(`${langText.Invalid} ${langText.Address}`) : langText.Proceed,
                disabled: !(Number(coinAmount) > 0 && recipient.recipientAddress && token && wallet && hasBalance),
                // The button is already disabled without token or wallet, but TypeScript can't
                // conclude that here, so the check narrows both types.
                action: () => {
                  if (!token || !wallet) return;
                  const { recipientAddress } = recipient;
                  // Hands over the values of this moment. Later edits to the form reach the
                  // summary only through another `open`.
                  open({ ...senderOf(token, wallet), recipientAddress, coinAmount, fiatAmount, isMax });
                },
              },
            }
      }
      footerContent={
        payment && (
          <ConfirmButtons
            colors={colors}
            label={swipeLabel(state, langText)}
            disabled={!canSwipe(state)}
            onSwiped={confirm}
            resetPosition={swipes}
            cancel={close}
          />
        )
      }
    />
  );
}
