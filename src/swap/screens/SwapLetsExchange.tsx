/*
 * Shows an order at the exchange and pays for it. The order hook supplies the order and both
 * tokens, while the amounts in the rows come from the route's parameters. Paying moves the state
 * from ready to sending; the transaction's hash then leads to done, and its absence leads back to
 * ready. Once done, a single row for the payment replaces the order's rows, and the main button
 * closes the screen.
 */
import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { isStaging } from '#/foundation/appState';
import { goToExplorer, goToSwapStatus } from '#/foundation/browser';
import { getChainId } from '#/foundation/config';
import { numAdj } from '#/foundation/format/numbers';
import { useChain } from '#/foundation/services/useChain';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import type { OrEmpty } from '#/foundation/store/section';
import type { UserToken } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import { useSend } from '#/send/useSend';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { authorise } from '#/vault/authorise';
import { orderRows, paidRow } from '../letsExchange/orderRows';
import { useExchangeOrder } from '../letsExchange/useExchangeOrder';
import { inWords } from '../lib/duration';

/**
 * Worked out once when the module loads, so the subheading and the order's rows show the same
 * duration.
 */
const time = inWords(30 * 60);

/** A swap by the exchange LetsExchange, which starts when its order is paid. */
export default function SwapLetsExchange({ navigation, route }: ScreenProps<'ON_SWAP_LETS_EXCHANGE'>) {
  const { amountToPay, selectedQuoteBTC } = route.params ?? {};
  const { langText } = useLang();
  const { curISO: iso, curRate: rate } = useCur();
  const { allChainsServer } = useChain();
  // Payment can begin only from ready. The other two states also tell the order hook, by its
  // second argument, that a payment is under way or made.
  const [state, setState] = useState<'ready' | 'sending' | 'done'>('ready');
  const [txHash, setTxHash] = useState('');
  const { order, isLoading, fromToken, toToken } = useExchangeOrder(amountToPay, state !== 'ready');
  // Without an estimate, as no fee is shown here: the payment then compares what several nodes or explorers ask.
  const { confirmSend } = useSend(order?.fromToken, true);

  // Asks the user to authorise, sends the coins to the order's deposit address and reads the hash
  // from the result. A refusal gives an empty object, so it ends just like a payment without a
  // hash: with an empty id and the state back at ready.
  const pay = async () => {
    // Guards against a missing order and a second payment, in addition to the disabled button.
    if (!order || state !== 'ready') return;
    // Set before the authorisation and not after it, so that the button is already locked while
    // the user is being asked.
    setState('sending');
    const isProved = await authorise();
    const { txHash: id = '' } = !isProved
      ? {}
      : await confirmSend({
          walletDetail: order.wallet,
          coinAmounts: [{ address: order.deposit, amount: order.amount }],
          txSpecs: { type: 'SWAP', protocol: 'letsexchange', letsExcSwapId: order.transaction_id },
        });
    // Stored before the state changes, so the paid row has its link to the explorer from the
    // moment it appears.
    setTxHash(id);
    // Only a hash counts as paid. Without one, the button works again for the same order.
    setState(id ? 'done' : 'ready');
  };

  const { Swap, Status, Pending, in_progress, should_take, Transaction, Done, Updating, Quote, Confirm } = langText;
  const status = state === 'sending' ? in_progress : Pending;
  // Joins a token with its chain for the rows. A token that is not there yet is looked up under
  // -1, so the row gets no chain instead of failing.
  const part = (token: OrEmpty<UserToken> | null, amount: number, text: string) => ({
    token,
    chain: allChainsServer[token?.blockChain ?? -1],
    amount,
    text,
  });
  // The amount may be text or a number, so it is converted before toFixed: "0.25" becomes 0.25 and
  // is shown as 0.25000. A missing quote is shown as 0.00000.
  const received = Number(selectedQuoteBTC?.amount ?? 0);
  const view = {
    from: part(fromToken, Number(amountToPay ?? 0), numAdj.c(amountToPay)),
    to: part(toToken, received, received.toFixed(5)),
    cur: { iso, rate },
    langText,
  };
  // Looks on the chain of the coin given, because the hash is that of the payment to the exchange
  // and not of what the exchange pays out.
  const openPayment = () => goToExplorer(txHash, getChainId(fromToken?.blockChain, isStaging()));
  const action = isLoading ? fluent(`${Updating} ${Quote}`) : state === 'sending' ? in_progress : Confirm;
  return (
    <MainContainer
      topBar="spaced"
      footerBarSelection="hide"
      loadingSoft={isLoading || state === 'sending'}
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        prefixHeading: Swap,
        mainHeading: fluent(`${Swap} ${Status}`),
        subHeading: `${status} | ${should_take} ${time}`,
      }}
      content={
        <MainList
          testId="exchange_order"
          showSearch={false}
          list={state === 'done' ? [paidRow(view, openPayment)] : orderRows(view, time, status)}
        />
      }
      footerButtons={{
        main:
          state === 'done'
            ? { text: Done, testId: 'exchange_done', action: () => Navigation.goToMain(navigation) }
            : {
                text: action,
                testId: 'exchange_pay',
                disabled: isLoading || state === 'sending',
                action: () => void pay(),
              },
        light: order && {
          text: fluent(`${Transaction} ${Status}`),
          testId: 'exchange_track',
          // Tracking needs the order's own id and not the hash, so the button is there as soon as
          // the order is, even before it is paid.
          action: () => goToSwapStatus({ protocol: 'letsexchange', swapId: order.transaction_id }),
        },
      }}
    />
  );
}
