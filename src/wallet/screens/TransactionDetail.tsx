import { useEffect, useMemo } from 'react';
import { ImageUri } from '#/assets/pictures';
import { useChain } from '#/chains/useChain';
import { goToSwapStatus } from '#/foundation/browser';
import { getChainId, getTransactionVisitedUrl } from '#/foundation/config';
import { numAdj } from '#/foundation/format/numbers';
import { ROOT } from '#/foundation/routes';
import { sameText } from '#/foundation/rules/wallets';
import { useContacts } from '#/foundation/services/useContacts';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { useStaging } from '#/foundation/services/useStaging';
import { useUserToken } from '#/foundation/services/useUserToken';
import { useAppSelector } from '#/foundation/store/hooks';
import type { ContactEntry, HistoryItem } from '#/foundation/types';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import type { TopNavBarParm } from '#/ui/frame/navParts';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { usePDF } from '#/ui/receipts/usePDF';
import { feeText, followUp, isOwnEnd, receiptDocument, receiptRows, type ReceiptView } from '../activity/receipt';
import { rememberSent } from '../activity/sentPayments';
import { useOwnAddresses } from '../activity/useOwnAddresses';
import { useReceiptTokens } from '../activity/useReceiptTokens';
import { useSettled } from '../activity/useSettled';
import { useSwapStatus } from '../activity/useSwapStatus';

interface TransactionDetailParams {
  historyItem: HistoryItem;
  contact: ContactEntry;
  isFrom: string;
}

/** The receipt of one payment. */
export default function TransactionDetail({ navigation, route }: ScreenProps<TransactionDetailParams>) {
  const { historyItem, contact, isFrom } = route.params ?? {};
  const { langText } = useLang();
  const { onBackPress } = useBackControl();
  const headingBar: TopNavBarParm = {
    leftIcon: isFrom === ROOT.SEND_TOKEN ? ImageUri.closeIcon : ImageUri.backIcon,
    leftAction: onBackPress,
    prefixHeading: langText.Wallet,
    mainHeading: langText.Receipt,
  };
  // Opened by its name alone, there is nothing to show.
  if (!historyItem?.txHash)
    return <MainContainer topBar="default" footerBarSelection="wallet" headingBar={headingBar} />;
  return <Receipt navigation={navigation} historyItem={historyItem} contact={contact} headingBar={headingBar} />;
}

interface ReceiptProps extends Pick<ScreenProps, 'navigation'> {
  historyItem: HistoryItem;
  contact: ContactEntry | undefined;
  headingBar: TopNavBarParm;
}

function Receipt({ navigation, historyItem, contact, headingBar }: ReceiptProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { isStaging } = useStaging();
  const { curSign: sign, curRate: rate } = useCur();
  const cur = { sign, rate };
  const { allChainsServer } = useChain();
  const { contactList, setContactSelected } = useContacts();
  const { userTokenListActive, setSelectedToken } = useUserToken();
  const platformFee = useAppSelector(({ setting }) => setting.serverSettings.solConfig?.platformFee);
  const walletName = useAppSelector(({ userWallet }) => userWallet.walletDetail?.name ?? '');
  const walletColor = useAppSelector(({ userWallet }) => userWallet.walletDetail?.color);
  const wallet = useOwnAddresses();
  const [record = historyItem] = useSettled(useMemo(() => [historyItem], [historyItem]));
  useEffect(() => {
    // One that the backend has not numbered comes from the send screen.
    if (!historyItem.id) rememberSent(historyItem);
  }, [historyItem]);
  const { token, native, isLooking } = useReceiptTokens(record);
  const swap = useSwapStatus(record);
  const { createPDF, isGenerating } = usePDF();

  const chain = allChainsServer[record.blockChain];
  const explorerUrl = getTransactionVisitedUrl(record.txHash, getChainId(record.blockChain, isStaging));
  const feeDecimals = userTokenListActive.find(({ id }) => id === record.gasFeeTokenId?.id)?.decimals;
  const view: ReceiptView = {
    record,
    wallet,
    walletName,
    walletColor,
    contactOf: (address) =>
      [...Object.values(contactList), ...(contact ? [contact] : [])].find(({ a }) => sameText(a, address)),
    chain,
    token,
    price: token || !isLooking ? (token?.price ?? 0) : undefined,
    fee: feeText(record, { platformFee, nativePrice: native?.price, feeDecimals, cur }),
    swapStatus: swap.status && langText[swap.status],
    explorerUrl,
    cur,
    langText,
    colors,
    openContact: (chosen) => {
      setContactSelected(chosen);
      Navigation.goToContactDetail(navigation, String(chosen.id));
    },
    saveContact: (walletAddress) => {
      setContactSelected(null);
      Navigation.goToAddContact(navigation, { walletAddress, blockchain: String(record.blockChain) });
    },
  };

  const next = followUp(record, isOwnEnd(record.fromAddr, view));
  const sendAgain = (): void => {
    if (!token) return;
    setSelectedToken(token);
    Navigation.goToSendToken(navigation, { walletAddress: record.toAddr, amountToSend: numAdj.str(record.amount) });
  };
  const buttons = {
    track: { text: `${langText.Track} ${langText.Swap}`, testId: 'receipt_track' },
    again: { text: langText.send_again, testId: 'receipt_send_again', disabled: !token },
  };
  return (
    <MainContainer
      topBar="default"
      footerBarSelection="wallet"
      headingBar={{
        ...headingBar,
        ...(explorerUrl && {
          rightIcon: ImageUri.openInNew,
          rightIconLarge: true,
          rightIconTestId: 'receipt_explorer',
          rightAction: () =>
            Navigation.goToIFRAME(navigation, {
              url: explorerUrl,
              mainHeading: `${chain?.name ?? ''} ${langText.Explorer}`.trim(),
              externalLink: true,
            }),
        }),
      }}
      loadingSoft={isLooking || swap.isAsking || isGenerating}
      content={<MainList testId="receipt" showSearch={false} list={receiptRows(view)} />}
      footerButtons={{
        light: next && {
          ...buttons[next.kind],
          action: () => (next.kind === 'track' ? goToSwapStatus(next) : sendAgain()),
        },
        main: {
          text: `${langText.Share} ${langText.Receipt}`,
          testId: 'receipt_share',
          disabled: isGenerating,
          action: () => void createPDF(receiptDocument(view)),
        },
      }}
    />
  );
}
