import { useEffect, useMemo, useState } from 'react';
import { CoinType } from '#/foundation/enums';
import { ownAddress } from '#/foundation/rules/wallets';
import { useCur } from '#/foundation/services/useCur';
import { useAppSelector } from '#/foundation/store/hooks';
import { useLatest } from '#/foundation/timing/latest';
import type { FeeLevels, UserToken, UserTokenObj, WalletDetail } from '#/foundation/types';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import { feeOptions, type Fees } from '../lib/feeOptions';
import { estimate, type Estimate, type PaymentDraft } from './estimate';
import type { Fee } from './payment';

/** In ms, the debounce time: changes in quick succession cause one estimate. */
const pauseMs = 300;

interface Request {
  token: UserToken | null | undefined;
  wallet: WalletDetail | null;
  skip: boolean | undefined;
  defaultLevel: FeeLevels;
  isGaslessFlow: boolean | undefined;
  draft: PaymentDraft | undefined;
}

interface Question {
  subject: string;
  allTokens: UserTokenObj;
  isGaslessFlow: boolean | undefined;
}

/** Keeps the fee estimate of a payment up to date while the screen is in front. */
export function useFees({ token, wallet, skip, defaultLevel, isGaslessFlow, draft = {} }: Request) {
  const { payee, isMax } = draft;
  const amount = token?.blockChain === CoinType.BITCOIN ? draft.amount : undefined;
  const focused = useFocused();
  // A new token list means a new balance and new prices.
  const allTokens = useAppSelector(({ userToken }) => userToken.allTokens);
  const { curSign: sign, curRate: rate, curISO: iso } = useCur();
  const [feeLevel, setFeeLevel] = useState(defaultLevel);
  const [latest, setLatest] = useState<Estimate & { subject: string }>();
  const ask = useLatest();

  const subject = [
    token?.id,
    token?.blockChain,
    wallet?.masterPubKey,
    ownAddress(wallet, token),
    payee,
    amount,
    isGaslessFlow,
    isMax,
  ].join(' ');
  const isRunning = Boolean(token && wallet && focused && !skip);
  // The question that the last estimate answered.
  const [answered, setAnswered] = useState<Question>();
  const isAnswered =
    answered?.subject === subject && answered.allTokens === allTokens && answered.isGaslessFlow === isGaslessFlow;
  useEffect(() => {
    // An estimate that still runs is for an earlier question.
    const isWanted = ask();
    if (!isRunning || !token || !wallet) return undefined;
    const run = async () => {
      const result = await estimate({ token, wallet, isGaslessFlow, payee, amount, isMax }).catch((error: unknown) => {
        console.debug('No fee estimate', error);
        return undefined;
      });
      if (!isWanted()) return;
      if (result) setLatest({ ...result, subject });
      setAnswered({ subject, allTokens, isGaslessFlow });
    };
    const timer = setTimeout(() => void run(), pauseMs);
    return () => clearTimeout(timer);
    // Token and wallet are new objects after each balance update; `subject` tells whether they are different ones.
    // oxlint-disable-next-line react/exhaustive-deps
  }, [ask, subject, isRunning, allTokens, isGaslessFlow]);

  // A stale estimate for another token or wallet doesn't count.
  const current = latest?.subject === subject ? latest : undefined;
  const options = useMemo(
    () => current && feeOptions(current.fees, current.token, { iso, sign, rate }),
    [current, iso, sign, rate],
  );
  const feeSelection = options?.[feeLevel];
  const fee: Fee | undefined = current &&
    feeSelection && {
      amount: feeSelection.amount,
      maxFee: current.fees.high,
      token: current.token,
      rates: current.rates,
    };
  return {
    /** Undefined until the first estimate. */
    feeSelection,
    feeToken: current?.token,
    /** The spendable balance in BTC; "0" while unknown, and for other coins. */
    confirmedBTC: current?.confirmedBTC ?? '0',
    hasOptions: options !== undefined,
    feeLevel,
    setFeeLevel,
    isLoadingTx: isRunning && !isAnswered,
    fee,
    /** Takes over the present fees when a payment found that they have risen. */
    renewFees: (fees: Fees) => setLatest((known) => (known?.subject === subject ? { ...known, fees } : known)),
  };
}
