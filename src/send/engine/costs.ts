/** Whether a payment can bear its fee. Only Bitcoin and Solana are asked: an EVM node refuses by itself what is too dear. */
import { loadChains } from '#/chains/load';
import { currentTexts } from '#/foundation/appState';
import { ChainType } from '#/foundation/enums';
import { Decimal } from '#/foundation/format/decimal';
import { toCoin } from '#/foundation/format/units';
import { getAddressType } from '#/foundation/rules/tokens';
import { fluent } from '#/i18n/fluent';
import { balanceOf, costRefusal } from '../lib/checks';
import type { ConfirmedPayment } from './payment';

/** Why it can't be paid; nothing when it can. */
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
  // For an amount too small to be planned, the fee that was shown counts.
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
  // Without an estimate nobody knows in what the fee is paid.
  if (!fee || !Number(fee.amount)) return fluent(`${langText.Transaction} ${langText.Setup} ${langText.Error}`);
  // Whether the wallet has enough SOL for a fee in SOL, the payment itself finds out on the chain.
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
