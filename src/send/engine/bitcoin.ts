/*
 * Plans a Bitcoin payment, checks that the balance covers it, and only then sends it. Planning and
 * sending get the same request, so both start from the same amounts, fee level and rates. A
 * refusal appears as a toast and ends the run before `btcSend` is called.
 */
import { loadChains } from '#/chains/load';
import { currentTexts } from '#/foundation/appState';
import { Decimal } from '#/foundation/format/decimal';
import { toCoin } from '#/foundation/format/units';
import { showToast } from '#/foundation/toast';
import { balanceOf, costRefusal } from '../lib/checks';
import type { Payer } from './order';

/**
 * One coin is 100,000,000 satoshis, so 1500 satoshis become 0.000015.
 */
const decimals = 8;

export const payBitcoin: Payer = async ({ token, wallet, feeLevel, fee, coinAmounts, isMax }, steps) => {
  const { btcMinCheck, btcSend, btcTx } = await loadChains();
  const request = { coinAmounts, isMax, walletDetail: wallet, feeLevel, feesRange: fee?.rates };
  const plan = await btcTx(request);

  const confirmed = new Decimal(toCoin(plan.confirmedSats, decimals));
  const balance = balanceOf(token.bal);
  // With a balance of 0.5, 0.3 confirmed gives 0.3, while 0 or 0.6 confirmed gives 0.5.
  const spendable = confirmed.gt(0) && confirmed.lt(balance) ? confirmed : balance;
  // For an amount too small to be planned, the fee that was shown counts.
  const feeInBTC = new Decimal(plan.feeSats ? toCoin(plan.feeSats, decimals) : (fee?.amount ?? 0));
  const refusal = await costRefusal(
    {
      amounts: coinAmounts.map(({ amount }) => amount),
      fee: feeInBTC,
      spendable,
      sendsAll: Boolean(isMax) && coinAmounts.length === 1,
      // `toFixed` without an argument writes plain digits; `toString` would turn 0.00000012 into
      // 1.2e-7.
      tooLittle: (amount) => btcMinCheck({ amount, feeInBTC: feeInBTC.toFixed(), balance: spendable.toFixed() }),
    },
    currentTexts(),
  );
  if (refusal) {
    showToast(refusal, 'long');
    return undefined;
  }

  const { txHash, amountSent, gasFee, sent } = await btcSend({ ...request, ...steps });
  if (!txHash || !amountSent || !sent) return undefined;
  return { txHash, amountSent, gasFee, sent, gasFeeTokenId: token.id };
};
