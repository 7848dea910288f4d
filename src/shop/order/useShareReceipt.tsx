/*
 * Builds the footer button that shares an eSIM order. On iPhones it hands over the explorer link
 * as text; elsewhere it collects order, package and bill into receipt data and turns that into a
 * PDF. The QR code drawn by the hidden element supplies the picture in the PDF, so a screen that
 * uses the button has to render that element too. While a PDF is being generated the button is
 * disabled and shows a progress text.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { KestroESIMPackage, KestroESIMProfile, KestroOrder } from '#/foundation/records/store';
import { useChain } from '#/foundation/services/useChain';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import type { footerButtonType } from '#/ui/frame/FooterButtons';
import { useFileShare } from '#/ui/receipts/useFileShare';
import { usePDF } from '#/ui/receipts/usePDF';
import { useQRCode } from '#/ui/receipts/useQRCode';
import type { Bill } from './moneyRows';
import { eSIMReceipt } from './receipt';

interface Shared {
  order: KestroOrder;
  eSIM: KestroESIMPackage | undefined;
  profile: KestroESIMProfile | undefined;
  bill: Bill;
  explorerUrl: string;
}

/** Button that shares the receipt of an eSIM, or on iPhones a link to its payment. */
export function useShareReceipt({ order, eSIM, profile, bill, explorerUrl }: Shared): {
  button: footerButtonType;
  isMaking: boolean;
  /** Render it in the screen: it draws the receipt's QR code invisibly. */
  hiddenCode: ReactNode;
} {
  const { langText } = useLang();
  const { allChainsServer } = useChain();
  const { isIOS, shareText } = useFileShare();
  const { createPDF, isGenerating } = usePDF();
  const { QRcomponent, QRuri } = useQRCode({ text: profile?.qrCode ?? '', imgSaveFileName: `eSIM_${eSIM?.id}` });

  const share = (): Promise<void> => {
    if (isIOS) return shareText(explorerUrl);
    const { orderCost = 0, processingFee } = bill.figures;
    // The order cost already contains the processing fee, so the fee moves from the amount to the
    // fees and the total stays right. With an order cost of 10, a processing fee of 1 and a
    // network fee of 0.5, the receipt gets an amount of 9 and fees of 1.5, together 10.5. An
    // unknown network fee counts as 0.
    const receipt = eSIMReceipt({
      eSIM,
      explorerUrl,
      langText,
      hash: order.txHash ?? '',
      createdAt: order.createdAt,
      chainName: allChainsServer[order.blockChain]?.name ?? '',
      qrPicture: QRuri,
      amount: orderCost - processingFee,
      fees: processingFee + (bill.networkFee ?? 0),
      cur: bill.cur,
    });
    return createPDF(receipt);
  };
  // The label follows the same platform switch as the action, because iPhones share the
  // transaction link and not a receipt.
  const name = fluent(`${langText.Share} ${isIOS ? langText.Transaction : langText.Receipt}`);
  return {
    isMaking: isGenerating,
    button: {
      text: isGenerating ? langText.in_progress : name,
      disabled: isGenerating,
      testId: 'store_order_share',
      action: () => void share(),
    },
    hiddenCode: profile?.qrCode && !isIOS && (
      <View aria-hidden style={{ position: 'absolute', opacity: 0, pointerEvents: 'none' }}>
        {QRcomponent}
      </View>
    ),
  };
}
