/*
 * Builds the data and the file name of an eSIM receipt from a finished payment. Amounts come in as
 * USD and are converted to the display currency, and the time is shifted so that the page shows
 * UTC in whatever time zone the phone is. Parts without data are left empty or out, so a receipt
 * can be made without the eSIM's details or a QR picture.
 */
import { getFormattedAddress } from '#/foundation/display';
import { numAdj } from '#/foundation/format/numbers';
import { timeAdj } from '#/foundation/format/time';
import type { KestroESIMPackage } from '#/foundation/records/store';
import { storeCountryISO } from '#/foundation/services/countryTexts';
import type { CurData } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import type { LangText } from '#/i18n/keys';
import type { ReceiptData } from '#/ui/receipts/receiptPage';

interface Paid {
  eSIM: KestroESIMPackage | undefined;
  hash: string;
  explorerUrl: string;
  createdAt: string;
  chainName: string;
  /** A PNG in Base64; empty when there is none. */
  qrPicture: string;
  /** USD */
  amount: number;
  fees: number;
  cur: CurData;
  langText: LangText;
}

/** Shifts a time so that formatting it in the phone's time zone shows UTC. */
function atGreenwich(time: string): number {
  // The offset is in minutes and negative east of Greenwich. In UTC+2, 12:00 UTC would be
  // formatted as 14:00; adding -120 minutes makes it 12:00. The result is no longer the real
  // moment, so use it for display only.
  const date = new Date(time);
  return date.getTime() + date.getTimezoneOffset() * timeAdj.oneMin;
}

/** Receipt of an eSIM, which the buyer can save or share. */
export function eSIMReceipt(paid: Paid): { data: ReceiptData; fileName: string } {
  const { eSIM, hash, cur, langText, qrPicture } = paid;
  const time = atGreenwich(paid.createdAt);
  // Takes USD: 20 at a rate of 0.9 becomes 18 in the display currency.
  const money = (usd: number) => `${cur.iso} ${numAdj.c(usd * cur.rate)}`;
  // Only a loaded country record can give a code. For anything else the text is empty, and the
  // country row is dropped below.
  const country = typeof eSIM?.countryId === 'object' ? storeCountryISO(eSIM.countryId) : '';
  return {
    fileName: `KOVA_${langText.Order}_${getFormattedAddress(hash)}`,
    data: {
      headingText: fluent(`KOVA Store ${langText.Receipt}`),
      qrCodeUri: qrPicture && `data:image/png;base64,${qrPicture}`,
      orderTimeStamp: `${timeAdj.dayMonthYear(time)} - ${timeAdj.time12(time)} (UTC)`,
      blockchain: paid.chainName,
      infoTxt: [
        { t1: 'eSIM', t2: eSIM?.name ?? '' },
        { t1: langText.transaction_id, t2: hash, t2Link: paid.explorerUrl },
      ],
      contentTxts: [
        ...(country ? [{ t1: langText.Country, t2: country }] : []),
        { t1: langText.Amount, t2: money(paid.amount) },
        { t1: langText.Fees, t2: money(paid.fees) },
      ],
    },
  };
}
