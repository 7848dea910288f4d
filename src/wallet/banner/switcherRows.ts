/*
 * Turns the wallets into rows for the list: first the total, then one row per wallet in the given
 * order. It only computes and changes nothing; a press goes to the choose callback with the row's
 * wallet. Wallets of a kind that isn't accepted are faded but stay in the list.
 */
import { ImageUri } from '#/assets/pictures';
import type { AddressTypes } from '#/foundation/enums';
import { numAdj } from '#/foundation/format/numbers';
import { worthText } from '#/foundation/format/worth';
import { keyKind } from '#/foundation/rules/wallets';
import type { CurData, WalletDetail } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import type { LangText } from '#/i18n/keys';
import type { ThemeColors } from '#/ui/atoms/themes';
import { choiceRow } from '#/ui/lists/choiceRow';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { isAccepted } from './kinds';

interface SwitcherProps {
  wallets: readonly WalletDetail[];
  /**
   * Compared by public key and not by object, so a newer copy of the same wallet is still marked.
   */
  current: WalletDetail | null;
  /** In USD */
  total: number | undefined;
  cur: Omit<CurData, 'iso'>;
  accepted?: AddressTypes | readonly AddressTypes[];
  choose: (wallet: WalletDetail) => void;
  colors: ThemeColors;
  langText: LangText;
}

/** The user's wallets with their balances, which are shown here even when hidden elsewhere. */
export function switcherRows(props: SwitcherProps): listButtonObj[] {
  const { wallets, current, total, cur, accepted, choose, colors, langText } = props;
  // Wallet rows leave digits out and use the formatter's default, which writes 1234.5 as $1,235.
  // The total asks for 5.
  const worth = (usd: number | undefined, digits?: number): string =>
    worthText(usd, cur, (sum) => numAdj.c(sum, digits));
  // The fields of choiceRow are spread first, so a field of the same name set below them wins.
  return [
    { t1: fluent(`${langText.Total} ${langText.Balance}`), t3: worth(total, 5), testId: 'total_balance' },
    ...wallets.map((wallet, index) => ({
      ...choiceRow(wallet.masterPubKey === current?.masterPubKey, colors),
      img: ImageUri.circleIcon,
      tintMainImg: wallet.color ?? colors.newThemeColor,
      t1: wallet.name,
      t1Large: true,
      label: keyKind(wallet),
      t3: worth(wallet.totalBalance),
      fade: !isAccepted(wallet, accepted),
      // Set on faded rows too, so that choose can explain why the wallet doesn't fit.
      action: () => choose(wallet),
      testId: `wallet_${index}`,
    })),
  ];
}
