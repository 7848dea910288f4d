/** Builds Solana payments: the amounts, and the transaction for them. */
import { Decimal } from '#/foundation/format/decimal';
import type { CoinAmount, FeeLevels, UserToken } from '#/foundation/types';
import { notEnoughError } from './errors';
import { solDecimals, workLimit, workPrices } from './fees';
import { toAddress, type Address } from './kit/addresses';
import { newTokenAccount, solTransfer, tokenTransfer, workBudget } from './kit/instructions';
import { transactionOf, type Instruction, type Transaction } from './kit/transactions';
import type { PaymentContext } from './paymentContext';

export interface Sums {
  /** In lamports or base units of the token, in the order of the receivers. An estimate needs none. */
  amounts?: readonly bigint[];
  /** The relayer's charge, in base units of the token. */
  charge?: bigint;
}

/** The unsigned transaction of a payment. */
export function paymentTransaction(context: PaymentContext, level: FeeLevels, sums: Sums = {}): Transaction {
  const { mint, from, terms, lifetime, isRelayed } = context;
  const payer = isRelayed ? toAddress(terms.feePayer) : from;
  const instructions = mint ? tokenPayment(context, mint, payer, level, sums) : solPayment(context, sums);
  return transactionOf(payer, instructions, lifetime);
}

const solPayment = (context: PaymentContext, { amounts }: Sums): Instruction[] => [
  ...transfers(context, amounts).map(solTransfer),
  platformTransfer(context),
];

function tokenPayment(
  context: PaymentContext,
  mint: Address,
  payer: Address,
  level: FeeLevels,
  { amounts, charge = 0n }: Sums,
): Instruction[] {
  const { from, receivers, isRelayed, terms } = context;
  const missing = missingAccounts(context);
  const limit = workLimit(receivers.length, missing.size);
  /** Opens an account once, before its first use. */
  const open = (owner: Address) => (missing.delete(owner) ? [newTokenAccount(mint, owner, payer)] : []);
  return [
    ...(isRelayed ? open(terms.feeReceiver) : []),
    ...transfers(context, amounts).flatMap((transfer) => [...open(transfer.to), tokenTransfer(mint, transfer)]),
    isRelayed ? tokenTransfer(mint, { from, to: terms.feeReceiver, amount: charge }) : platformTransfer(context),
    ...workBudget(workPrices[level], limit),
  ];
}

const transfers = ({ from, receivers }: PaymentContext, amounts: readonly bigint[] = []) =>
  receivers.map((to, index) => ({ from, to, amount: amounts[index] ?? 0n }));

const platformTransfer = ({ from, terms, topUp }: PaymentContext): Instruction =>
  solTransfer({ from, to: terms.feeReceiver, amount: terms.platformFee + topUp });

/** The owners whose token accounts the payment has to open. */
function missingAccounts({ receivers, withoutAccount, isRelayed, terms }: PaymentContext): Set<Address> {
  const owners = isRelayed ? [...receivers, terms.feeReceiver] : receivers;
  return new Set(owners.filter((owner) => withoutAccount.includes(owner)));
}

interface Asked {
  selectedToken: UserToken;
  coinAmounts: readonly CoinAmount[];
  isMax?: boolean;
}

/** The amounts asked for, or the whole balance. Throws when the balance doesn't cover them. */
export function amountsToSend(
  { selectedToken, coinAmounts, isMax }: Asked,
  context: PaymentContext,
  { messageFee, charge }: { messageFee: bigint; charge: bigint },
): bigint[] {
  const { mint, sol, units, isRelayed, terms, topUp, rent } = context;
  const solLeft = sol - messageFee - terms.platformFee - topUp;
  const isShortOfSol = !isRelayed && solLeft < rent * BigInt(missingAccounts(context).size);
  if (mint && isShortOfSol) throw notEnoughError('SOL');

  const spendable = mint ? units - charge : solLeft;
  const decimals = mint ? selectedToken.decimals : solDecimals;
  const amounts =
    isMax && coinAmounts.length === 1 ? [spendable] : coinAmounts.map((part) => exactUnits(part, decimals));
  const sum = amounts.reduce((total, amount) => total + amount, 0n);
  if (sum <= 0n || sum > spendable) throw notEnoughError(selectedToken.symbol);
  return amounts;
}

function exactUnits({ amount }: CoinAmount, decimals: number): bigint {
  const units = new Decimal(amount).shiftedBy(decimals);
  // Rounding would change the amount.
  if (!units.isInteger() || units.lte(0)) throw new Error(`Not an amount that can be sent: ${amount}`);
  return BigInt(units.toFixed());
}
