/*
 * Turns the two sides of an order into list rows, one set for an order before payment and a single
 * row for a paid one. Both builders take the same view and format coins and worth through the same
 * two helpers, so an order reads alike in either place.
 */
import { ImageUri } from '#/assets/pictures';
import { pictureSource } from '#/foundation/display';
import { numAdj } from '#/foundation/format/numbers';
import type { OrEmpty } from '#/foundation/store/section';
import type { CurData, SupportedChain, UserToken } from '#/foundation/types';
import type { LangText } from '#/i18n/keys';
import type { listButtonObj } from '#/ui/lists/listButtonObj';

interface Part {
  token: OrEmpty<UserToken> | null;
  chain: SupportedChain | undefined;
  /**
   * Has to agree with `text`: the worth is worked out from this number, while the coins are shown
   * from the text.
   */
  amount: number;
  /** The amount as displayed. */
  text: string;
}

interface OrderView {
  from: Part;
  to: Part;
  cur: Pick<CurData, 'iso' | 'rate'>;
  langText: LangText;
}

const coins = ({ token, text }: Part): string => `${token?.symbol?.toUpperCase() ?? ''} ${text}`;

/**
 * Amount times price times currency rate: 2 coins at a price of 10 and a rate of 0.5 are worth 10.
 * A missing token or price counts as 0, which avoids NaN.
 */
const worth = ({ token, amount }: Part, { iso, rate }: OrderView['cur']): string =>
  `≈ ${iso} ${numAdj.c(amount * (token?.price ?? 0) * rate)}`;

/** The rows of an order before it is paid. */
export function orderRows({ from, to, cur, langText }: OrderView, time: string, status: string): listButtonObj[] {
  const row = (title: string, part: Part): listButtonObj => ({
    img: pictureSource(part.token?.logoURI) ?? ImageUri.logoPlaceholderCircle,
    imgS: pictureSource(part.chain?.icon),
    t1: title,
    t2: part.chain?.name.toUpperCase(),
    t3: coins(part),
    t4: worth(part, cur),
  });
  return [
    row(langText.From, from),
    row(langText.To, to),
    { t1: 'Provider', t2: langText.time_estimate, t3: 'LetsExchange', t4: time },
    { t1: langText.Status, t3: status },
  ];
}

/** The row of a paid order. A tap opens the payment. */
export const paidRow = ({ from, to, cur, langText }: OrderView, open: () => void): listButtonObj => ({
  label: from.chain?.name.toUpperCase(),
  t1: coins(from),
  t2: `${langText.Input} ${worth(from, cur)}`,
  t3: coins(to),
  t4: `${langText.Output} ${worth(to, cur)}`,
  icon: ImageUri.searchExploreGlobe,
  action: open,
});
