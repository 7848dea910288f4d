import { ImageUri } from '#/assets/pictures';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { drawn, leads, type RowStyle } from './itemRows';

/** The rows below the total, with a line above the first. */
export const belowTotal = ([first, ...others]: readonly listButtonObj[]): readonly listButtonObj[] =>
  first ? [{ ...first, borderTop: true }, ...others] : [];

/** Row that opens the terms of a card. After the payment, the card's number is there, too. */
export const termsRow = (open: () => void, style: RowStyle, isPaid = false): listButtonObj => ({
  ...drawn(isPaid ? ImageUri.kestroGift : ImageUri.docsIcon, style),
  t1: isPaid ? style.langText.Redeem : style.langText.Terms,
  t2: style.langText.terms_conditions,
  testId: 'store_order_terms',
  ...leads(open, style),
});

export const promoRow = (code: string | undefined, open: () => void, style: RowStyle): listButtonObj => ({
  ...drawn(ImageUri.percentIcon, style),
  t1: style.langText.Promo,
  t2: style.langText.promotion_discount,
  t3: code || style.langText.add_code,
  testId: 'store_order_promo',
  ...leads(open, style),
});

export const faqRow = (open: () => void, style: RowStyle): listButtonObj => ({
  ...drawn(ImageUri.infoIcon, style),
  t1: style.langText.FAQs,
  t2: style.langText.frequently_asked_questions,
  testId: 'store_order_faqs',
  ...leads(open, style),
});

/** Network fees on Ethereum can be higher than the value of a card. */
export const ethereumRow = (style: RowStyle): listButtonObj => ({
  ...drawn(ImageUri.infoIcon, style),
  t2: style.langText.alternatives_to_ethereum,
});
