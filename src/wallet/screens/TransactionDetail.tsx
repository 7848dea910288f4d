/*
 * Shows one payment as a list of rows with actions around it. The outer component reads the route
 * and builds the frame; the inner one turns the payment into a view through useReceipt. Rows,
 * spoken outcome, follow-up button, explorer link and PDF all derive from that one view, so they
 * describe the same state of the payment.
 */
import { useEffect } from 'react';
import { ImageUri } from '#/assets/pictures';
import { goToSwapStatus } from '#/foundation/browser';
import { ROOT } from '#/foundation/routes';
import { useLang } from '#/foundation/services/useLang';
import type { ContactEntry, HistoryItem } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import { say } from '#/platform/say';
import type { footerButtonType } from '#/ui/frame/FooterButtons';
import { MainContainer, type MainContainerParm } from '#/ui/frame/MainContainer';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { usePDF } from '#/ui/receipts/usePDF';
import { followUp, isOwnEnd, receiptDocument, receiptRows, spokenOutcome } from '../activity/receipt';
import { useReceipt } from '../activity/useReceipt';

/** The receipt of a payment. */
export default function TransactionDetail({ navigation, route }: ScreenProps<'TRANSACTION_DETAIL'>) {
  const { historyItem, contact, isFrom } = route.params ?? {};
  const { langText } = useLang();
  const { onBackPress } = useBackControl();
  // Shared by the empty screen and by Receipt, which spreads it and adds the explorer icon to its
  // heading bar.
  const frame: MainContainerParm = {
    topBar: 'default',
    footerBarSelection: 'wallet',
    headingBar: {
      leftIcon: isFrom === ROOT.SEND_TOKEN ? ImageUri.closeIcon : ImageUri.backIcon,
      leftAction: onBackPress,
      prefixHeading: langText.Wallet,
      mainHeading: langText.Receipt,
    },
  };
  // A link can open this screen without a payment.
  if (!historyItem?.txHash) return <MainContainer {...frame} />;
  return <Receipt navigation={navigation} historyItem={historyItem} contact={contact} frame={frame} />;
}

interface ReceiptProps extends Pick<ScreenProps, 'navigation'> {
  historyItem: HistoryItem;
  contact: ContactEntry | undefined;
  frame: MainContainerParm;
}

/**
 * A component of its own because useReceipt needs a payment, and a hook can't be called after the
 * early return in TransactionDetail.
 */
function Receipt({ navigation, historyItem, contact, frame }: ReceiptProps) {
  const { langText } = useLang();
  const { view, isLoading, sendAgain } = useReceipt(historyItem, contact);
  const { createPDF, isGenerating } = usePDF();
  const { record, chain, explorerUrl: url } = view;
  const outcome = spokenOutcome(view);
  // Depends on the outcome alone, so a render that leaves it unchanged, for example while a PDF is
  // generated, announces nothing again.
  useEffect(() => say(outcome), [outcome]);

  // The chain may be unknown; trim then removes a blank that the missing name could leave at the
  // edge of the heading.
  const openExplorer = (): void =>
    Navigation.goToIFRAME(navigation, {
      url,
      mainHeading: fluent(`# ${langText.Explorer}`, chain?.name).trim(),
      externalLink: true,
    });
  // At most one follow-up is offered. Its kind, track or again, is the key that picks the light
  // footer button below; without a follow-up there is no such button.
  const next = followUp(record, isOwnEnd(record.fromAddr, view));
  const track: footerButtonType = {
    text: fluent(`${langText.Track} ${langText.Swap}`),
    testId: 'receipt_track',
    // The button is shown only for the kind track, but TypeScript needs the check to narrow next
    // before it is passed on.
    action: () => next?.kind === 'track' && goToSwapStatus(next),
  };
  // Stays visible but disabled as long as useReceipt gives no sendAgain.
  const again: footerButtonType = {
    text: langText.send_again,
    testId: 'receipt_send_again',
    action: sendAgain,
    disabled: !sendAgain,
  };
  return (
    <MainContainer
      {...frame}
      headingBar={{
        ...frame.headingBar,
        ...(url && {
          rightIcon: ImageUri.openInNew,
          rightIconLarge: true,
          rightIconTestId: 'receipt_explorer',
          rightAction: openExplorer,
        }),
      }}
      loadingSoft={isLoading || isGenerating}
      content={<MainList testId="receipt" showSearch={false} list={receiptRows(view)} />}
      footerButtons={{
        light: next && { track, again }[next.kind],
        main: {
          text: fluent(`${langText.Share} ${langText.Receipt}`),
          testId: 'receipt_share',
          disabled: isGenerating,
          // The document is built at the press, from the view on screen. The promise isn't
          // awaited; isGenerating disables the button meanwhile.
          action: () => void createPDF(receiptDocument(view)),
        },
      }}
    />
  );
}
