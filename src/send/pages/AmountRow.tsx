/*
 * Shows an input field for an amount within a page's range, with the token, its balance and the
 * amount's value in the user's currency. The row keeps no amount of its own: typing and the
 * maximum button both go through `choose`, and the new amount comes back as a prop.
 */
import { ImageUri } from '#/assets/pictures';
import { pictureSource } from '#/foundation/display';
import { Decimal } from '#/foundation/format/decimal';
import { numAdj } from '#/foundation/format/numbers';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import type { UserToken } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import type { ThemeColors } from '#/ui/atoms/themes';
import { TokenAmountInput } from '#/ui/inputs/TokenAmountInput';
import { isInRange } from './lib/pageRequests';

interface AmountRowProps {
  colors: ThemeColors;
  token: UserToken;
  chainIcon: string | undefined;
  /** In coin units. */
  range: readonly [least: string, most: string];
  amount: string;
  choose: (amount: string) => void;
}

/** The field in which the user chooses the amount, when the page gives a range. */
export function AmountRow({ colors, token, chainIcon, range: [least, most], amount, choose }: AmountRowProps) {
  const { langText: texts } = useLang();
  const { curSign, curRate } = useCur();
  const symbol = token.symbol.toUpperCase();
  // An empty amount or a missing price counts as 0 here. A result that isn't finite is shown as 0
  // below.
  const worth = new Decimal(amount || 0).times(token.price ?? 0).times(curRate);
  // Both limits are allowed. An empty amount is not in range, so the text is red until something
  // valid is entered.
  const isRight = isInRange({ amount: least, maximum: most }, amount);
  return (
    <TokenAmountInput
      colors={colors}
      label={fluent(`${texts.Send} # ${numAdj.c(least)} ${texts.to} ${numAdj.c(most)}`, symbol)}
      style={{ marginTop: 12 }}
      button={{
        img: pictureSource(token.logoURI) ?? ImageUri.logoPlaceholderCircle,
        imgS: pictureSource(chainIcon) ?? ImageUri.logoPlaceholderCircle,
        t1: symbol,
        t2: fluent(`${texts.Balance}: ${numAdj.c(token.bal)}`),
        t3Value: amount,
        t3ChangeText: (text) => choose(text.trim()),
        t3TestId: 'page_amount',
        inputTextColor: isRight ? colors.greenText : colors.redText,
        t4: `${curSign}${worth.isFinite() ? numAdj.c(worth.toFixed()) : '0'}`,
        // Takes the upper limit of the range, not the token's balance.
        maxAction: () => choose(most),
      }}
    />
  );
}
