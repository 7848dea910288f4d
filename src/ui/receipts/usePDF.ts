/*
 * Turns receipt data into a PDF and passes it on to be saved and shared. The coin is loaded first,
 * then the page is built with the current language and store addresses, and the platform converts
 * it. One busy flag covers both phases, making and sharing, though each has its own state.
 */
import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { isRTL } from '#/foundation/constants';
import { useLang } from '#/foundation/services/useLang';
import { useAppSelector } from '#/foundation/store/hooks';
import { isIOS } from '#/platform/device';
import { htmlToPdf, pictureData } from '#/platform/pdf';
import { safeFileName } from './fileName';
import { receiptPage, type ReceiptData } from './receiptPage';
import { useFileShare } from './useFileShare';

/** Creates receipts as PDF, saves them and offers to share them. */
export function usePDF() {
  const { langText } = useLang();
  const iosStoreUrl = useAppSelector(({ setting }) => setting.serverSettings.iosStoreUrl);
  const androidStoreUrl = useAppSelector(({ setting }) => setting.serverSettings.androidStoreUrl);
  const { isSharing, shareFile } = useFileShare();
  const [isMaking, setMaking] = useState(false);

  // The coin is inserted as data, so the page is complete before it is converted. A failure in any
  // step here rejects, and createPDF handles it.
  const makePDF = async (data: ReceiptData, fileName: string) => {
    const coin = await pictureData(ImageUri.kovaNewCoin);
    const around = { langText, isRTL, isIOS, coin, iosStoreUrl, androidStoreUrl, now: Date.now() };
    return htmlToPdf(receiptPage(data, around), safeFileName(fileName));
  };

  /** `fileName` has no extension. */
  const createPDF = async ({ data, fileName = 'transaction' }: { data: ReceiptData; fileName?: string }) => {
    setMaking(true);
    // After a failure, file is undefined, as the handler returns nothing. The busy state still
    // ends, and nothing is saved or shared.
    const file = await makePDF(data, fileName).catch((error: unknown) => console.log('Could not make the PDF', error));
    setMaking(false);
    if (file) await shareFile(file);
  };

  return { isGenerating: isMaking || isSharing, createPDF };
}
