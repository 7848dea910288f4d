/*
 * Gathers what a payment's receipt shows and does. The opened record is first brought up to date
 * by polling, and the tokens, swap status, fee and explorer link are all derived from that updated
 * record. The result is a view for display, a loading flag, and an action to send the payment
 * again. Contacts and tokens are handed to other screens through shared state, so they are set
 * before navigating.
 */
import { useMemo } from 'react';
import { readPayment } from '#/foundation/api/records';
import { getChainId, getTransactionVisitedUrl } from '#/foundation/config';
import { numAdj } from '#/foundation/format/numbers';
import { sameText } from '#/foundation/rules/wallets';
import { useChain } from '#/foundation/services/useChain';
import { useContacts } from '#/foundation/services/useContacts';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { useStaging } from '#/foundation/services/useStaging';
import { useUserToken } from '#/foundation/services/useUserToken';
import { useAppSelector } from '#/foundation/store/hooks';
import type { ContactEntry, HistoryItem } from '#/foundation/types';
import { useTheme } from '#/ui/atoms/useTheme';
import { Navigation } from '#/ui/navigation/Navigation';
import { useScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import { feeText, type ReceiptView } from './receipt';
import { useOwnAddresses } from './useOwnAddresses';
import { useReceiptTokens } from './useReceiptTokens';
import { usePolledStatus } from './usePolledStatus';
import { useSwapStatus } from './useSwapStatus';

/** The opened record, updated while its payment is pending. */
function useRecord(opened: HistoryItem): HistoryItem {
  // Memoized because `usePolledStatus` keeps outcomes by record object: a new object on each
  // render would never find its outcome again.
  const record = useMemo(() => readPayment(opened), [opened]);
  // The list is memoized, too, so that the polling hook doesn't recompute its records on every
  // render.
  const [settled = record] = usePolledStatus(useMemo(() => [record], [record]));
  return settled;
}

/** Data and actions of a payment's receipt. `contact` may be the sender, the recipient or neither. */
export function useReceipt(historyItem: HistoryItem, contact: ContactEntry | undefined) {
  const navigation = useScreenNavigation();
  const { colors } = useTheme();
  const { langText } = useLang();
  const { isStaging } = useStaging();
  const { curSign: sign, curRate: rate } = useCur();
  const { allChainsServer } = useChain();
  const { contactList, setContactSelected } = useContacts();
  const { userTokenListActive, setSelectedToken } = useUserToken();
  const platformFee = useAppSelector(({ setting }) => setting.serverSettings.solConfig?.platformFee);
  const walletName = useAppSelector(({ userWallet }) => userWallet.walletDetail?.name ?? '');
  const walletColor = useAppSelector(({ userWallet }) => userWallet.walletDetail?.color);
  const wallet = useOwnAddresses();
  const record = useRecord(historyItem);
  // Needs the polled record, not the opened one. The price is undefined while the token is still
  // being looked up.
  const { token, price, native, isLooking } = useReceiptTokens(record);
  const swap = useSwapStatus(record);

  const { blockChain, txHash, toAddr, amount, gasFeeTokenId } = record;
  const cur = { sign, rate };
  // Undefined when the wallet's active tokens don't include the one with the fee's id.
  const feeDecimals = userTokenListActive.find(({ id }) => id === gasFeeTokenId?.id)?.decimals;
  // The given contact comes last, so an entry of the contact list with the same address wins. It
  // still provides a name when the list has no such entry.
  const people = [...Object.values(contactList), ...(contact ? [contact] : [])];
  const view: ReceiptView = {
    record,
    wallet,
    walletName,
    walletColor,
    contactOf: (address) => people.find(({ a }) => sameText(a, address)),
    chain: allChainsServer[blockChain],
    token,
    price,
    fee: feeText(record, { platformFee, nativePrice: native?.price, feeDecimals, cur }),
    swapStatus: swap.status && langText[swap.status],
    explorerUrl: getTransactionVisitedUrl(txHash, getChainId(blockChain, isStaging)),
    cur,
    langText,
    colors,
    openContact: (chosen) => {
      setContactSelected(chosen);
      Navigation.goToContactDetail(navigation, String(chosen.id));
    },
    // Clears the selection first, so that a contact opened earlier isn't still chosen when a new
    // one is added.
    saveContact: (walletAddress) => {
      setContactSelected(null);
      Navigation.goToAddContact(navigation, { walletAddress, blockchain: String(blockChain) });
    },
  };
  return {
    view,
    isLoading: isLooking || swap.isAsking,
    /** Undefined unless the wallet has the token. */
    sendAgain:
      token &&
      (() => {
        // The navigation parameters carry only recipient and amount, so the token has to be
        // selected before the send screen opens.
        setSelectedToken(token);
        Navigation.goToSendToken(navigation, { walletAddress: toAddr, amountToSend: numAdj.str(amount) });
      }),
  };
}
