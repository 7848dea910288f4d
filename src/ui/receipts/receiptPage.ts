/*
 * Builds a receipt as one HTML string, ready to be turned into a PDF. Small helpers return Html
 * pieces, which the page's template joins unchanged, while each plain string inserted on the way
 * is escaped. Texts from outside must therefore stay strings until they reach a template, and must
 * not go through raw. The styles are part of the page, so it needs no other file.
 */
import { formatTime } from '#/foundation/display';
import { timeAdj } from '#/foundation/format/time';
import type { LangText } from '#/i18n/keys';
import { html, raw, type Html } from './html';

export interface ReceiptData {
  headingText: string;
  /** A PNG picture as a data URL, beside the heading. */
  qrCodeUri?: string;
  blockchain: string;
  /** The time of the order or transaction, as a text. */
  orderTimeStamp: string;
  /**
   * The rows of the info section: t1 is the label and t2 the text below it. With a web address in
   * t2Link the text becomes a link, otherwise it is shown alone.
   */
  infoTxt: readonly { t1: string; t2: string; t2Link?: string }[];
  contentTxts: readonly { t1: string; t2: string }[];
}

export interface ReceiptSurroundings {
  langText: LangText;
  isRTL: boolean;
  /** PDF viewers on iOS don't open links, so the address is shown below the text. */
  isIOS: boolean;
  /** The coin as a data URL. */
  coin: string;
  /**
   * Without a store address, the line about that store is still printed, but as plain text.
   */
  iosStoreUrl?: string;
  androidStoreUrl?: string;
  /**
   * The moment of printing in milliseconds, shown in the head. The order's own time is
   * orderTimeStamp.
   */
  now: number;
}

const styles = `
  body { margin: 10px; font-family: Arial, sans-serif; color: #000; background: #fff }
  h1, h2, h3 { margin: 0 }
  h3 { font-size: 18px }
  .row { display: flex; align-items: center; justify-content: space-between }
  .head { margin-bottom: 8px; padding: 8px; border: 2px solid #000 }
  .brand { display: flex; align-items: center; gap: 10px }
  .item { display: flex; gap: 8px; margin: 8px 0 }
  .item span { font-weight: normal }
  .long { margin: 10px 0 }
  .section { padding: 8px 15px; border: 1px solid #000 }
  .rule { flex: 1; border: 1px solid #000 }
  .link { display: inline-block; margin: 0 5px; font-size: 16px; color: #000; text-decoration: none }
  .framed { padding: 2px 5px; border: 1px solid #000 }
  .address { font-size: 12px; color: #0066cc; word-break: break-all }
`;

/**
 * The height is turned into a string, as templates take no numbers.
 */
const gap = (height: number): Html => html`<div style="height: ${String(height)}px"></div>`;

/**
 * The value finds its own direction with dir="auto", so a Latin name reads correctly in a page
 * that runs from right to left.
 */
const shortItem = (label: string, value: string): Html =>
  html`<h3 class="item">${label}<span dir="auto">${value}</span></h3>`;

const section = (name: string): Html =>
  html`<div class="row">
    <h3 class="section">${name}</h3>
    <div class="rule"></div>
  </div>`;

/**
 * Escaping keeps an address inside its attribute but doesn't change its scheme, so
 * "javascript:alert(1)" would still be a working link. Only http and https pass, in upper or lower
 * case.
 */
const isWebAddress = (address: string): boolean => /^https?:\/\//i.test(address);

/**
 * Chooses one of three forms: plain text without a web address, a link, or on iOS a frame with the
 * address written out. The address keeps dir="ltr" there, since its parts would change places in a
 * page from right to left.
 */
function linkBox(text: string, address: string | undefined, isIOS: boolean): Html {
  if (!address || !isWebAddress(address)) return html`<span class="link" dir="auto">${text}</span>`;
  if (!isIOS) return html`<a class="link framed" dir="auto" href="${address}">${text}</a>`;
  return html`<div class="link framed" dir="auto">
    ${text}
    <div class="address" dir="ltr">${address}</div>
  </div>`;
}

/** The HTML page that is printed as a receipt. */
export function receiptPage(data: ReceiptData, around: ReceiptSurroundings): string {
  const { langText, isIOS, coin, now } = around;
  const { access_zovoziz, native_download_ios, native_download_android } = langText;
  // Stays empty without a picture, so that no broken image is printed beside the heading.
  const qrCode = data.qrCodeUri && html`<img src="${data.qrCodeUri}" width="150" height="150" />`;
  return html`<!DOCTYPE html>
    <html dir="${around.isRTL ? 'rtl' : 'ltr'}">
      <head>
        <meta charset="utf-8" />
        <style>${raw(styles)}</style>
      </head>
      <body>
        <div class="row head">
          <div class="brand">
            <img src="${coin}" width="50" height="50" />
            <h2>Zemra Wallet</h2>
          </div>
          <div>
            <h3>Date: ${timeAdj.dayMonthYear(now)}</h3>
            <h3>Time: ${formatTime(now)}</h3>
          </div>
        </div>
        ${gap(10)}
        <div class="row">
          <h1>${data.headingText}</h1>
          ${qrCode || undefined}
        </div>
        ${shortItem(langText.Blockchain, data.blockchain)} ${shortItem(langText.Timestamp, data.orderTimeStamp)}
        ${section('Info')}
        ${data.infoTxt.map(
          ({ t1, t2, t2Link }) =>
            html`<h3 class="long">${t1}</h3>
              ${linkBox(t2, t2Link, isIOS)}`,
        )}
        ${gap(15)} ${section('CONTENTS')} ${data.contentTxts.map(({ t1, t2 }) => shortItem(t1, t2))} ${gap(35)}
        <p>&gt;&gt; ${access_zovoziz}</p>
        ${linkBox(`>> ${native_download_ios}`, around.iosStoreUrl, isIOS)} ${gap(8)}
        ${linkBox(`>> ${native_download_android}`, around.androidStoreUrl, isIOS)}
      </body>
    </html>`.source;
}
