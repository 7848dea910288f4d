/*
 * Takes a payment from the swipe to its receipt. If the user is authorised, `confirm` sends it at
 * once. Otherwise it stores the payment in `handedOver` and passes the ticket along in the
 * navigation data, through a biometric prompt or the passcode screen, back to the send screen. The
 * returned `pay` sends without a swipe, for a payment that has come back this way. The failure and
 * the popup are tied to one payment object, so neither carries over to another payment.
 */
import { useRef, useState } from 'react';
import { View } from 'react-native';
import { ROOT } from '#/foundation/routes';
import { useLang } from '#/foundation/services/useLang';
import { useAlone } from '#/foundation/timing/alone';
import { showToast, withdrawToasts } from '#/foundation/toast';
import type { ContactEntry, WalletDetail } from '#/foundation/types';
import type { MainContainerParm } from '#/ui/frame/MainContainer';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { useSecurity } from '#/vault/useSecurity';
import { handedOver, type Payment, type SendNavData } from '../lib/payment';
import type { UseSendRes } from '../useSend';

interface Options {
  navigation: StackNavigation;
  payment: Payment | undefined;
  wallet: WalletDetail | null;
  contact: ContactEntry | undefined;
  /**
   * If true, a swipe sends at once; if false, it only starts the authorisation.
   */
  isAuthorised: boolean;
  isGaslessFlow: boolean;
  engine: Pick<UseSendRes, 'confirmSend' | 'newTxDetails' | 'feeLevel'>;
  /** Called when the payment is on its way. */
  onSent: () => void;
}

const failureMs = 1000;

/** Runs after the swipe: authorises the user if that is required, then sends the payment. */
export function useConfirmation({ navigation, payment, wallet, isAuthorised, engine, onSent, ...options }: Options) {
  const { langText } = useLang();
  const { alone, isBusy: isSending } = useAlone();
  const [failed, setFailed] = useState<Payment>();
  const [swipes, setSwipes] = useState(0);
  const failure = useRef<ReturnType<typeof setTimeout>>(undefined);

  /** The payment for which finger or face is being asked for. */
  const [asked, ask] = useState<{ payment: Payment; data: SendNavData }>();
  const { biometricButton, showBiometric } = useSecurity({
    navigation,
    disableAutoInteraction: true,
    isFrom: ROOT.SEND_TOKEN,
    passcodeNavData: asked?.data,
  });

  const pay = async (): Promise<void> => {
    if (!payment) return;
    const { ownAddress: walletAddress, recipientAddress, coinAmount, isMax } = payment;
    const sent = await engine.confirmSend({
      coinAmounts: [{ address: recipientAddress, amount: coinAmount }],
      isMax,
      walletDetail: wallet,
      // The receipt screen shows its further progress.
      until: 'sent',
    });
    if (sent.status === 'refused') {
      // The user has read of the new fee, or of an earlier payment that is going through, and decides again.
      if (sent.newFees || sent.mayRepeat) return;
      // `confirmSend` has shown the reason; this message follows it.
      failure.current = setTimeout(() => showToast(langText.transaction_failed), failureMs);
      // Keeps the payment itself and not a flag: `hasFailed` compares by identity, so a newly
      // opened payment starts without a failure, even with the same values.
      setFailed(payment);
      return;
    }
    // The amount is the one that the engine reports as sent, not the one that was asked for.
    const { historyItem, contact } = engine.newTxDetails({
      txHash: sent.txHash,
      walletAddress,
      recipientAddress,
      coinAmount: sent.amountSent,
      contactSelected: options.contact,
    });
    // Runs before the navigation and doesn't depend on it, so the caller also learns of the
    // payment when no receipt opens.
    onSent();
    // Sending takes a while. A user who has moved on to another screen by then is not pulled away
    // to the receipt.
    if (historyItem && navigation.isFocused()) {
      Navigation.goToTransactionDetail(navigation, { historyItem, contact, isFrom: ROOT.SEND_TOKEN });
    }
  };

  const confirm = (): void => {
    if (!payment) return;
    setSwipes((count) => count + 1);
    setFailed(undefined);
    // Messages about the last try would cover this one.
    clearTimeout(failure.current);
    withdrawToasts();
    if (isAuthorised) {
      void alone(pay);
      return;
    }
    // `walletAddress` is the recipient here, whereas in `pay` it is the sender. `usePayment`
    // accepts the payment on return only if `secured` is set and the ticket still leads to it.
    const data: SendNavData = {
      walletAddress: payment.recipientAddress,
      feeLevel: engine.feeLevel,
      amountToSend: payment.coinAmount,
      isMax: payment.isMax,
      secured: true,
      ticket: handedOver.put(payment),
      isGaslessFlow: options.isGaslessFlow,
    };
    // Without biometrics there is nothing to show in a popup, so the passcode screen opens
    // directly.
    if (!biometricButton) {
      openPasscode(data);
      return;
    }
    // Opens the popup along with the prompt, so the button and the way to the passcode remain if
    // the prompt is dismissed. After success, the send screen receives the same data, ticket
    // included.
    ask({ payment, data });
    void showBiometric(() => Navigation.goToSendToken(navigation, data));
  };

  const openPasscode = (data: SendNavData) => {
    const passcodeNavData: SendNavData = { ...data, skipCurrentScreen: true };
    Navigation.goToPassCodeForSecurity(navigation, { isFrom: ROOT.SEND_TOKEN, passcodeNavData });
  };
  // Gives up the ticket too, as nobody is going to collect this payment any more.
  const cancel = () => {
    handedOver.drop(asked?.data.ticket);
    ask(undefined);
  };
  // The second test of `asked` matters: with no payment and nothing asked, both sides are
  // undefined and the comparison alone would be true.
  const biometricPopup: MainContainerParm['popupRollup'] =
    asked?.payment === payment && asked && !isAuthorised
      ? {
          name: langText.Confirm,
          height: '45%',
          content: <View style={{ flexGrow: 1, justifyContent: 'center', padding: 24 }}>{biometricButton}</View>,
          closeAction: cancel,
          buttons: {
            light: { text: langText.Cancel, action: cancel },
            main: {
              text: langText.enter_passcode,
              // Closes the popup but keeps the ticket, unlike `cancel`, because the passcode
              // screen passes it on. `asked` is still readable after `ask(undefined)`, as this
              // closure holds the value of its render.
              action: () => {
                ask(undefined);
                openPasscode(asked.data);
              },
            },
          },
        }
      : undefined;
  return {
    confirm,
    // Goes through the same `alone` as the swipe, so `isSending` covers both ways of sending.
    pay: () => void alone(pay),
    isSending,
    hasFailed: failed !== undefined && failed === payment,
    /** Every change puts the knob back. */
    swipes,
    biometricPopup,
  };
}
