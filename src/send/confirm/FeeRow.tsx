/*
 * Shows the fee in coins and in money as one row, which becomes a button when the fee can be paid
 * in either of two tokens. The choice itself lives with the caller: the row reads `paysInSOL` and
 * reports a press through `switchFeeToken`.
 */
import { CoinType } from '#/foundation/enums';
import { unknown } from '#/foundation/format/worth';
import { useLang } from '#/foundation/services/useLang';
import type { UserToken } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import type { ThemeColors } from '#/ui/atoms/themes';
import { ListButton } from '#/ui/lists/ListButton';
import type { FeeOptionsObj } from '../lib/feeOptions';

interface FeeRowProps {
  colors: ThemeColors;
  token: UserToken;
  /**
   * While this is undefined, both values show as `unknown`.
   */
  fee: FeeOptionsObj | undefined;
  paysInSOL: boolean;
  switchFeeToken: () => void;
}

/** The fee of the payment. On Solana, the fee of a token payment can be paid in SOL or in the token. */
export function FeeRow({ colors, token, fee, paysInSOL, switchFeeToken }: FeeRowProps) {
  const { langText } = useLang();
  const isSolana = token.blockChain === CoinType.SOLANA;
  const hasChoice = isSolana && !token.isNativeToken;
  // Names the token to switch to, not the current one: while SOL pays, a token `abc` gives `ABC`,
  // and otherwise it is `SOL`.
  const otherToken = paysInSOL ? token.symbol.toUpperCase() : 'SOL';
  return (
    <ListButton
      colors={colors}
      testId="send_fee"
      t1={isSolana ? langText.Fees : langText.transaction_fee}
      t2={fluent(`${langText.Estimated} ${langText.Value}`)}
      t3={fee?.amountTxt ?? unknown}
      t4={fee?.valueTxt ?? unknown}
      label={hasChoice ? fluent(`${langText.switch_to} # ${langText.Fees}`, otherToken) : undefined}
      action={hasChoice ? switchFeeToken : undefined}
      style={{ width: '90%', minHeight: 0, paddingHorizontal: 0, paddingVertical: 0 }}
    />
  );
}
