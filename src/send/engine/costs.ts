/** Checks whether a payment can cover its fee. Only for Bitcoin and Solana: EVM nodes reject a payment that can't. */
import { loadChains } from '#/chains/load';
import { currentTexts } from '#/foundation/appState';
import { ChainType } from '#/foundation/enums';
import { Decimal } from '#/foundation/format/decimal';
import { toCoin } from '#/foundation/format/units';
import { getAddressType } from '#/foundation/rules/tokens';
import { fluent } from '#/i18n/fluent';
import { balanceOf, costRefusal } from '../lib/checks';
import type { ConfirmedPayment } from './payment';

/** Why a payment can't be made at its fee; undefined when it can. */
export async function refusalAtCost(payment: ConfirmedPayment): Promise<string | undefined> {
  const { chainType } = getAddressType(payment.token);
  if (chainType === ChainType.EVM) return undefined;
  return chainType === ChainType.BTC ? bitcoinRefusal(payment) : solanaRefusal(payment);
}

const sendsAll = ({ isMax, coinAmounts }: ConfirmedPayment): boolean => Boolean(isMax) && coinAmounts.length === 1;

const decimals = 8;

async function bitcoinRefusal(payment: ConfirmedPayment): Promise<string | undefined> {
  const { token, wallet, feeLevel, fee, coinAmounts, isMax } = payment;
  const { btcMinCheck, btcTx } = await loadChains();
  const plan = await btcTx({ coinAmounts, isMax, walletDetail: wallet, feeLevel, feesRange: fee?.rates });
  const confirmed = new Decimal(toCoin(plan.confirmedSats, decimals));
  const balance = balanceOf(token.bal);
  const spendable = confirmed.gt(0) && confirmed.lt(balance) ? confirmed : balance;
  // For an amount too small to prepare a payment, use the fee that was shown.
  const feeInBTC = new Decimal(plan.feeSats ? toCoin(plan.feeSats, decimals) : (fee?.amount ?? 0));
  return costRefusal(
    {
      amounts: coinAmounts.map(({ amount }) => amount),
      fee: feeInBTC,
      spendable,
      sendsAll: sendsAll(payment),
      tooLittle: (amount) => btcMinCheck({ amount, feeInBTC: feeInBTC.toFixed(), balance: spendable.toFixed() }),
    },
    currentTexts(),
  );
}

async function solanaRefusal(payment: ConfirmedPayment): Promise<string | undefined> {
  const { token, fee, coinAmounts } = payment;
  const langText = currentTexts();
  // Without an estimate it is unknown in which token the fee is paid.
  if (!fee || !Number(fee.amount)) return fluent(`${langText.Transaction} ${langText.Setup} ${langText.Error}`);
  // Whether there is enough SOL for a fee in SOL is checked when the payment is prepared.
  const feeInToken = new Decimal(fee.token.id === token.id ? fee.amount : 0);
  const spendable = balanceOf(token.bal);
  const { svmMinCheck } = await loadChains();
  return costRefusal(
    {
      amounts: coinAmounts.map(({ amount }) => amount),
      fee: feeInToken,
      spendable,
      sendsAll: sendsAll(payment),
      tooLittle: (amount) =>
        svmMinCheck({
          amount: Number(amount),
          feeInTokenAmount: feeInToken.toNumber(),
          balance: spendable.toNumber(),
          symbol: token.symbol,
          splPrice: token.price ?? 0,
        }),
    },
    langText,
  );
}
