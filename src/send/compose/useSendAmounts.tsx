/*
 * Keeps the amount as one entry, a text with its unit, and derives both the coins and the money
 * from it on each render. The token, the currency or Max can therefore change without a second
 * number to keep in step. Two adjustments run while rendering: a new token converts the entry,
 * then a handed-over amount replaces it. Whether Max is on belongs to the caller, which passes
 * `isMax` and `setMax`.
 */
import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { CoinType } from '#/foundation/enums';
import { numAdj } from '#/foundation/format/numbers';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import type { UserToken } from '#/foundation/types';
import { useTheme } from '#/ui/atoms/useTheme';
import { InputWithMax } from '#/ui/inputs/InputWithMax';
import { amountsOf, nothing, otherUnit, typed, wholeBalance, type Entry } from '../lib/amounts';

interface AmountOptions {
  token: UserToken | null;
  isMax: boolean;
  setMax: (on: boolean) => void;
  /** The fee of the chosen level, in coin units of the fee token. */
  feeAmount: string | undefined;
  confirmedBTC: string;
  /** Handed over by another screen; a new object each time. */
  handedOver: { amountToSend?: string } | undefined;
}

/**
 * Used while no token is chosen, so that the calculations need no null checks.
 */
const noToken = { symbol: '', price: 0, decimals: 18, isNativeToken: false, bal: '0', blockChain: -1 };

/** The amount in coins and in money, and the field for both. */
export function useSendAmounts({ isMax, setMax, feeAmount, confirmedBTC, handedOver, ...options }: AmountOptions) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { curISO: iso, curSign: sign, curRate: rate } = useCur();
  const cur = { iso, sign, rate };
  const token = options.token ?? noToken;
  const symbol = token.symbol.toUpperCase();

  const [entry, setEntry] = useState<Entry>(nothing);
  const [isFiatChosen, setFiatChosen] = useState(false);
  // A token whose symbol equals the currency's code stays in money whatever the user toggles, as
  // both units would carry the same name.
  const isFiat = isFiatChosen || symbol === iso;

  // When the token changes, the amount keeps its value in money.
  const [former, setFormer] = useState(options.token);
  // Compares ids, so a refreshed object of the same token leaves the entry alone. `setFormer` has
  // to run in this branch, or the condition would hold again on the next pass and rendering would
  // never settle.
  if (former?.id !== options.token?.id) {
    // The old token's price is needed here, because the entry may be in its coins. If 2 coins were
    // worth 20, the entry becomes 20 in money and the new token's price turns that into its own
    // coins.
    const { fiat } = amountsOf(entry, former ?? noToken, cur);
    if (former && fiat) setEntry({ text: fiat, unit: 'fiat' });
    setFormer(options.token);
  }
  const [given, setGiven] = useState<AmountOptions['handedOver']>();
  if (handedOver !== given) {
    setGiven(handedOver);
    // Comes after the token change on purpose: when both happen in one render, the last `setEntry`
    // wins, so the handed-over amount is kept.
    if (handedOver?.amountToSend) setEntry(typed(numAdj.str(handedOver.amountToSend), 'coin', token));
  }

  const spendable = token.blockChain === CoinType.BITCOIN && Number(confirmedBTC) ? confirmedBTC : token.bal;
  // Max is worked out from the balance each time and not stored in the entry, so it follows a
  // balance that changes.
  const amounts = amountsOf(isMax ? wholeBalance(spendable) : entry, token, cur);

  const unit = isFiat ? 'fiat' : 'coin';
  // In the unit of the entry, the field shows the entry's own text instead of a recalculated
  // number. After a switch from coins to money it shows `amounts.fiat`, and the entry itself stays
  // in coins until the user types.
  const shown = isMax || entry.unit !== unit ? amounts[unit] : entry.text;
  // Mentions the spendable part only if it differs from the balance: with 0.5 in total and 0.3
  // confirmed, 0.3 appears under Max.
  const available = Number(spendable) === Number(token.bal) ? '' : `\n${langText.Available}\n${numAdj.c(spendable, 6)}`;
  return {
    /** The amount to send, in coins. Empty without an amount. */
    coinAmount: amounts.coin,
    fiatAmount: amounts.fiat,
    inputComponent: (
      <InputWithMax
        colors={colors}
        testID="send"
        styles={{ marginTop: 12, marginBottom: 16 }}
        value={shown}
        onChangeText={(text) => {
          // Without this, `isMax` would keep showing the whole balance and the typed text would
          // have no effect.
          setMax(false);
          setEntry(typed(text, unit, token));
        }}
        iconSize={22}
        leftIcon={ImageUri.refreshIcon}
        textLeft={isFiat ? `${iso} ${sign}` : symbol}
        leftAction={() => setFiatChosen(!isFiat)}
        textRight={langText.Max + available}
        rightAction={() => setMax(true)}
        bottomText={otherUnit({
          isFiat,
          amounts,
          token,
          cur,
          isMax,
          fee: feeAmount,
          afterFees: langText.after_fees,
        })}
      />
    ),
  };
}
