/** Builds the rows of a payment's receipt, and its PDF. */
import type { ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { hexToRgbaColor, shortenText } from '#/foundation/display';
import { CoinType } from '#/foundation/enums';
import { exactAmount, numAdj } from '#/foundation/format/numbers';
import { timeAdj } from '#/foundation/format/time';
import { toCoin } from '#/foundation/format/units';
import { worthText } from '#/foundation/format/worth';
import { sameText } from '#/foundation/rules/wallets';
import type {
  ContactEntry,
  CurData,
  FamilyAddresses,
  HistoryItem,
  SupportedChain,
  UserToken,
} from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import type { LangText } from '#/i18n/keys';
import type { ThemeColors } from '#/ui/atoms/themes';
import { coinPictures } from '#/ui/lists/coinPictures';
import { forwardArrow } from '#/ui/lists/forwardArrow';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import type { ReceiptData } from '#/ui/receipts/receiptPage';
import { avatarOf } from '../people/contactPicture';
import { outcomeOf, ownAddressIn } from './records';

export interface ReceiptView {
  record: HistoryItem;
  wallet: FamilyAddresses;
  walletName: string;
  walletColor: string | null | undefined;
  contactOf: (address: string) => ContactEntry | undefined;
  chain: SupportedChain | undefined;
  token: Pick<UserToken, 'price' | 'logoURI'> | undefined;
  /** In USD; undefined while the token is being looked up, 0 when it has no price. */
  price: number | undefined;
  /** In the display currency; empty when unknown. */
  fee: string;
  swapStatus: string | undefined;
  explorerUrl: string;
  cur: Pick<CurData, 'sign' | 'rate'>;
  langText: LangText;
  colors: ThemeColors;
  openContact: (contact: ContactEntry) => void;
  saveContact: (address: string) => void;
}

export const isOwnEnd = (address: string, { wallet, record }: Pick<ReceiptView, 'wallet' | 'record'>): boolean =>
  sameText(address, ownAddressIn(wallet, record));

interface FeeSources {
  /** Solana's fixed fee, in USD. */
  platformFee: number | undefined;
  nativePrice: number | undefined;
  /** Decimals of the fee's token, if the record lacks them. */
  feeDecimals: number | undefined;
  cur: Pick<CurData, 'sign' | 'rate'>;
}

export function feeText(record: HistoryItem, { platformFee, nativePrice, feeDecimals, cur }: FeeSources): string {
  const decimals = record.gasFeeTokenId?.decimals ?? feeDecimals;
  const coins = record.gasFee && decimals !== undefined ? Number(toCoin(record.gasFee, decimals)) : 0;
  const usd = record.blockChain === CoinType.SOLANA ? platformFee : coins * (nativePrice ?? 0);
  return usd && cur.rate ? cur.sign + numAdj.c(usd * cur.rate) : '';
}

/** An icon at the end of a row, aligned with the texts. */
const endIcon = (icon: ImageSourcePropType, tintRightIcon: string, iconSize: number): listButtonObj => ({
  icon,
  tintRightIcon,
  iconSize,
  iconFullSize: true,
});

/** A heading with a line above it. */
const section = (t1: string): listButtonObj => ({
  t1,
  t1Heading: true,
  heightFlexible: true,
  borderTop: true,
  style: { width: 'auto', marginTop: 4, marginHorizontal: 12, paddingHorizontal: 0, paddingTop: 10, paddingBottom: 0 },
});

/** The sender or recipient: the user's wallet, a contact, or an unknown address that can be saved as a contact. */
function endRow(address: string, unnamed: string, view: ReceiptView): listButtonObj {
  const { colors, langText } = view;
  const isOwn = isOwnEnd(address, view);
  const contact = isOwn ? undefined : view.contactOf(address);
  const avatar = avatarOf(contact);
  const ownColour = isOwn ? view.walletColor : undefined;
  const arrow = forwardArrow(colors);
  // Leaves room for long translations of "Save" beside the address.
  const shown = langText.Save.length > 7 ? 9 : 12;
  return {
    ...(avatar
      ? { img: avatar }
      : {
          img: ImageUri.walletsIconActive,
          imgNotRound: true,
          tintMainImg: ownColour ?? colors.primaryText,
          imgCustomStyle: {
            borderRadius: 16,
            backgroundColor: ownColour ? hexToRgbaColor(ownColour, 0.2) : colors.newThemeBG,
          },
        }),
    t1: isOwn ? view.walletName : contact?.n || unnamed,
    t2: shortenText(address, shown, shown),
    ...(contact?.n && { ...arrow, action: () => view.openContact(contact) }),
    ...(!isOwn && !contact?.n && { ...arrow, t3: langText.Save, action: () => view.saveContact(address) }),
  };
}

const amountText = ({ symbol, amount, unit = '' }: HistoryItem): string =>
  `${symbol} ${exactAmount(numAdj.str(amount))}${unit}`;

/** How many letters of title, status and chain fit in one line. */
const room = 25;

/** The amount is never shortened. If it is long, the chain and then the status move to lines of their own. */
function amountRows({ record, chain, token, price, cur, langText, colors }: ReceiptView): listButtonObj[] {
  const looks = {
    Confirmed: { t3: langText.Confirmed, ...endIcon(ImageUri.successCircleIcon, colors.greenText, 24) },
    Pending: { t3: langText.Pending, ...endIcon(ImageUri.pendingIcon, colors.orangeText, 24) },
    Failed: { t3: langText.Error, ...endIcon(ImageUri.errorIcon, colors.redText, 24) },
  };
  const status = looks[outcomeOf(record)];
  const t1 = amountText(record);
  const name = chain?.name ?? '';
  // Measures the longest status, so that the layout stays when the payment is confirmed.
  const { Confirmed, Pending } = langText;
  const letters = t1.length + Math.max(status.t3.length, Confirmed.length, Pending.length);
  const amount: listButtonObj = {
    ...coinPictures(record.tokenIcon || token?.logoURI, chain?.icon, colors),
    t1,
    t2: worthText(price === undefined ? undefined : Number(record.amount) * price, cur),
    // The chip's letters are smaller.
    ...(letters + name.length / 1.5 > room ? { subT2: name } : { label: name }),
  };
  return letters > room
    ? [amount, { t1: langText.Status, ...status }]
    : [{ ...amount, ...status, t4: langText.Status }];
}

/** The status, for screen readers. */
export function spokenOutcome({ record, langText }: Pick<ReceiptView, 'record' | 'langText'>): string {
  const { Confirmed, Pending, Error: Failed } = langText;
  return `${amountText(record)}, ${{ Confirmed, Pending, Failed }[outcomeOf(record)]}`;
}

export function receiptRows(view: ReceiptView): listButtonObj[] {
  const { record, fee, swapStatus, langText, colors } = view;
  const { From, To, Wallet, Swap, Status } = langText;
  return [
    {
      img: ImageUri.linkIcon,
      imgNotRound: true,
      tintMainImg: colors.primaryText,
      imgCustomStyle: { borderRadius: 8, backgroundColor: colors.newThemeBG },
      t1: shortenText(record.txHash, 8, 8),
      t2: langText.Hash,
      t3: timeAdj.time24(record.createdAt),
      t4: timeAdj.dayMonthYear(record.createdAt),
    },
    ...(swapStatus ? [{ t1: fluent(`${Swap} ${Status}`), t3: swapStatus }] : []),
    section(langText.sent_from),
    endRow(record.fromAddr, fluent(`${From} ${Wallet}`), view),
    section(langText.sent_to),
    endRow(record.toAddr, fluent(`${To} ${Wallet}`), view),
    section(langText.Amount),
    ...amountRows(view),
    ...(fee ? [section(langText.Fee), { t1: langText.transaction_fee, t3: fee }] : []),
  ];
}

/** The receipt's PDF, with nothing shortened. */
export function receiptDocument({ record, chain, fee, explorerUrl, langText }: ReceiptView): {
  fileName: string;
  data: ReceiptData;
} {
  const { txHash, symbol, fromAddr, toAddr, createdAt } = record;
  return {
    fileName: `${symbol}_${langText.Transaction}_${shortenText(txHash, 5)}`,
    data: {
      headingText: langText.transaction_receipt,
      orderTimeStamp: timeAdj.time24(createdAt),
      blockchain: chain?.name ?? '',
      infoTxt: [
        { t1: langText.transaction_id, t2: txHash, t2Link: explorerUrl },
        { t1: langText.Amount, t2: amountText(record) },
      ],
      contentTxts: [
        { t1: langText.sent_from, t2: fromAddr },
        { t1: langText.sent_to, t2: toAddr },
        ...(fee ? [{ t1: langText.Fee, t2: fee }] : []),
      ],
    },
  };
}

/** Types of payments that can be sent again. All others paid for an order, which would have to be placed again. */
const repeatable = ['SENT', 'TRANSFER', 'ZAKAT'];

/** The first button: track a swap on the exchange's page, or send the payment again. */
export function followUp(
  { protocol = '', swapId, letsExcSwapId, type }: HistoryItem,
  isSender: boolean,
): { kind: 'track'; protocol: string; swapId: string } | { kind: 'again' } | undefined {
  const tracked = letsExcSwapId || (protocol === 'change now' ? swapId : undefined);
  if (tracked && ['letsexchange', 'change now'].includes(protocol)) return { kind: 'track', protocol, swapId: tracked };
  const isPlain = !protocol && !swapId && !letsExcSwapId && repeatable.includes(type || 'TRANSFER');
  return isSender && isPlain ? { kind: 'again' } : undefined;
}
