/*
 * Checks the printed page as a string: its escaping, which addresses become links and how many
 * pictures it has. The data hold HTML signs and a script address, so a page that inserted them
 * unchanged would fail.
 */
import { expect, it } from 'vitest';
import { en } from '#/i18n/en';
import { receiptPage, type ReceiptData } from './receiptPage';

const data: ReceiptData = {
  headingText: 'Receipt of <b>',
  blockchain: 'Polygon & co',
  orderTimeStamp: '22-12-2026, 19:42',
  infoTxt: [
    { t1: 'Hash', t2: '0x7d4e', t2Link: 'https://explorer.test/tx/0x7d4e?a=1&b="2"' },
    { t1: 'Bad', t2: 'link', t2Link: 'javascript:alert(1)' },
  ],
  contentTxts: [{ t1: 'Amount', t2: '</span><script>alert("1")</script>' }],
};
const around = {
  langText: en,
  isRTL: false,
  isIOS: false,
  coin: 'data:image/png;base64,coin',
  now: new Date(2026, 0, 5, 9, 5).getTime(),
};

it('escapes all texts', () => {
  const page = receiptPage(data, around);
  expect(page).toContain('Receipt of &lt;b&gt;');
  expect(page).toContain('Polygon &amp; co');
  expect(page).toContain('&lt;/span&gt;&lt;script&gt;alert(&quot;1&quot;)&lt;/script&gt;');
  expect(page).not.toContain('<script');
  expect(page).toContain('05-01-2026');
  expect(page).toContain('Time: 9:05');
});

it('links to web addresses only', () => {
  const page = receiptPage(data, around);
  expect(page).toContain('href="https://explorer.test/tx/0x7d4e?a=1&amp;b=&quot;2&quot;"');
  // The script address gives no link, as its row falls back to plain text. So do both store lines
  // while they have no address.
  expect(page.match(/href=/g)).toHaveLength(1);
  expect(receiptPage(data, { ...around, androidStoreUrl: 'https://store.test' }).match(/href=/g)).toHaveLength(2);
  // On iOS, the address itself is shown.
  expect(receiptPage(data, { ...around, isIOS: true })).toContain('>https://explorer.test/tx/0x7d4e?');
});

it('has a picture only if there is one', () => {
  // The coin is on every page, so a single picture means that there is no QR code.
  expect(receiptPage(data, around).match(/<img/g)).toHaveLength(1);
  expect(receiptPage({ ...data, qrCodeUri: 'data:image/png;base64,qr' }, around)).toContain('width="150" height="150"');
});
