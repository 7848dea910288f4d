/*
 * Shows a page's open payment request as a dialog, and makes the payment when the user confirms.
 * The token has to be found first, and `useRest` must have passed the request's key to `show`.
 * Confirming then checks the amount, marks the queue as busy, asks for authorisation, sends, waits
 * until the transaction is on its way, and replies to the page. After a success a second dialog
 * takes over, and closing it settles the request; a failed payment is settled at once. A wrong
 * amount or a declined authorisation sends no reply.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { isOnItsWay } from '#/chains/kept';
import { goToExplorer } from '#/foundation/browser';
import { exactAmount } from '#/foundation/format/numbers';
import { hostOf } from '#/foundation/origin';
import { useLang } from '#/foundation/services/useLang';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import { useAppSelector } from '#/foundation/store/hooks';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { BigCircleButton } from '#/ui/atoms/BigCircleButton';
import { useTheme } from '#/ui/atoms/useTheme';
import { BaseRollup } from '#/ui/dialogs/BaseRollup';
import type { MainContainerParm } from '#/ui/frame/MainContainer';
import { useScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import { Facts } from '../dapps/Facts';
import { isAuthorised } from '../dapps/isAuthorised';
import { longestSymbol, oneLine } from '../dapps/lib/messageText';
import { useRest } from '../dapps/useRest';
import { useSend } from '../useSend';
import { AmountRow } from './AmountRow';
import type { PageDialog } from './dialog';
import { isInRange, type PageRequest, type Payment } from './lib/pageRequests';
import { useRequestedToken } from './useRequestedToken';

/**
 * A payment that the page has been told about, while its success dialog is up. It carries its own
 * request and symbol, because the token is no longer available once `sent` is set, and the queue
 * may have dropped the request by then.
 */
interface Sent {
  txHash: string;
  request: PageRequest<Payment>;
  symbol: string;
}

/** Asks the user to confirm a payment to a page, and makes it. */
export function usePaymentDialog(
  request: PageRequest<Payment> | undefined,
  { serviceId, serviceName, walletBanner, isBusy, setBusy, hold, answer, settle, refuse, reply }: PageDialog,
): MainContainerParm['popupRollup'] {
  const { colors } = useTheme();
  const { langText: texts } = useLang();
  const navigation = useScreenNavigation();
  const { walletDetail: wallet } = useUserWallet();
  const chain = useAppSelector(({ chain: { allChains } }) => (request ? allChains[request.chainId] : undefined));
  // The amount is stored together with its request. A choice made for one request therefore
  // doesn't carry over to the next, which starts at its own `amount`.
  const [chosen, choose] = useState<{ request: PageRequest; amount: string }>();
  const [sent, setSent] = useState<Sent>();
  const [shown, show] = useState<string>();

  // No request is passed while a payment is carried out or its success is shown. Otherwise a
  // change of wallet would start a new search, and its failure would tell the page `invalid` about
  // a payment already under way.
  const token = useRequestedToken(isBusy || sent ? undefined : request, () => {
    if (!request) return;
    reply(request, { type: 'invalid', error: fluent(`${texts.Transaction} ${texts.Token} ${texts.not_supported}`) });
    settle(request);
  });
  const engine = useSend(token, true);
  const key = request && token && `${request.id}`;
  useRest(key, show);

  const sentText = (symbol: string) => fluent(`# ${texts.Sent} ${texts.Successfully}`, symbol);
  // This must come before the checks further down: with `sent` set, `token` is undefined, and they
  // would hide the success dialog.
  if (sent) {
    const close = () => {
      setSent(undefined);
      settle(sent.request);
    };
    return BaseRollup({
      colors,
      isVisibleModal: true,
      type: 'info',
      closeAction: close,
      title: fluent(`${texts.Transaction} ${texts.Successful}`),
      description: sentText(sent.symbol),
      customElement: <BigCircleButton colors={colors} icon={ImageUri.successCircleIcon} style={{ marginTop: 12 }} />,
      positive: texts.view_on_explorer,
      // Closing settles the request, so the next waiting one can open while the explorer is shown.
      onPressPositive: () => {
        close();
        goToExplorer(sent.txHash, sent.request.chainId);
      },
      negative: texts.Close,
      onPressNegative: close,
    });
  }
  // While busy, the dialog is hidden but the request stays open in the queue. If the authorisation
  // is declined, `isBusy` turns false and the dialog can return.
  if (!request || !token || !wallet || isBusy || shown !== key) return undefined;

  // The payment uses only values of this render, which the user sees.
  const amount = chosen?.request === request ? chosen.amount : request.amount;
  const symbol = oneLine(token.symbol, longestSymbol).toUpperCase();
  const pay = async (): Promise<void> => {
    // With an amount of 5 and a maximum of 20, both 5 and 20 pass, while 4.9 and 21 are refused.
    // Without a maximum, the amount must equal the requested one. The dialog stays open after a
    // refusal.
    if (!isInRange(request, amount)) {
      showToast(fluent(`${texts.Input} ${texts.Amount} ${texts.Invalid}`));
      return;
    }
    // Set before the first wait: from here on, a page that goes away no longer removes this
    // request from the queue, it only marks it as left.
    setBusy(true);
    if (!(await isAuthorised())) {
      setBusy(false);
      return;
    }
    // Remembers whether the broadcast was reported, which also ends the hold early. If the send
    // ends as 'sent' without that report, the user gets a note.
    let isTaken = false;
    const taken = () => {
      isTaken = true;
      hold(false);
    };
    hold(true);
    const { txHash, status } = await engine.confirmSend({
      coinAmounts: [{ address: request.recipient, amount }],
      walletDetail: wallet,
      txSpecs: { type: 'MINI APP', serviceId },
      onBroadcast: taken,
    });
    // Releases the hold also when the send returned without calling `taken`.
    hold(false);
    if (status === 'sent' && !isTaken) showToast(texts.funds_sent_note, 'long');
    // To the page, an answer means that the payment is sent: so wait until a node has it.
    const isSent = txHash !== undefined && (await isOnItsWay(txHash));
    // React batches this with `setSent` or `settle` below, as no wait lies between them, so the
    // request dialog doesn't flash up again in between.
    setBusy(false);
    const { addressEVM: walletAddress } = wallet;
    if (!isSent) {
      reply(request, { type: 'failed', error: texts.transaction_failed, walletAddress });
      // The app itself reports a payment that was sent and failed.
      if (!txHash) showToast(texts.transaction_failed);
      settle(request);
      return;
    }
    reply(request, { type: 'completed', txHash, walletAddress });
    // The success is kept in this hook's state, not in the queue, so its dialog survives when the
    // page is left and its requests are dropped.
    setSent({ txHash, request, symbol });
    // On another screen, the user doesn't see the dialog.
    if (navigation && !navigation.isFocused()) showToast(sentText(symbol));
  };
  const cancel = () => refuse(request, fluent(`${texts.Transaction} ${texts.Request} ${texts.Canceled}`));
  return BaseRollup({
    colors,
    isVisibleModal: true,
    height: request.maximum ? '85%' : undefined,
    type: 'info',
    closeAction: cancel,
    title: fluent(`${texts.Transaction} ${texts.Request}`),
    description: fluent(`# ${texts.Requested}:`, serviceName),
    customElement: (
      <>
        <Facts
          colors={colors}
          testID="page_payment"
          facts={[
            { label: texts.Website, value: hostOf(request.origin) },
            { label: texts.Send, value: `${symbol} ${exactAmount(amount || '0')}`, look: 'amount' },
            { label: texts.send_to, value: request.recipient, look: 'address' },
            { label: texts.Blockchain, value: chain?.name ?? '' },
          ]}
        />
        {request.maximum && (
          <AmountRow
            colors={colors}
            token={token}
            chainIcon={chain?.icon}
            range={[request.amount, request.maximum]}
            amount={amount}
            choose={(next) => choose({ request, amount: next })}
          />
        )}
        <View style={{ width: '100%', marginTop: 12, alignItems: 'center' }}>{walletBanner}</View>
        {/* The page's own text comes last: a long one could push the amount out of sight. */}
        {request.description !== '' && (
          <Facts
            colors={colors}
            facts={[{ label: texts.Description, value: oneLine(request.description), look: 'text' }]}
          />
        )}
      </>
    ),
    positive: texts.Confirm,
    onPressPositive: () => answer(request, pay),
    negative: texts.Cancel,
    onPressNegative: cancel,
  });
}
