import { encodeFunctionData } from 'viem';
import { currentWallet } from '#/foundation/appState';
import { getMultiCallAddress } from '#/foundation/config';
import { toCoin } from '#/foundation/format/units';
import { nativeTokenOf } from '#/foundation/services/nativeToken';
import { inTime } from '#/foundation/timing/inTime';
import type { CoinAmount, UserToken, WalletDetail } from '#/foundation/types';
import { sumOf, type SendSteps, type Sent } from '../results';
import { resolveENS, toAddress } from './addresses';
import { baseUnits, maxAmount, NotEnoughError } from './amounts';
import { requireProvider } from './clients';
import { aggregatorABI, txData } from './contracts';
import { evmError, ReturnedError } from './errors';
import { estimateGas } from './estimate';
import { FeeRoseError } from './fees';
import { estFeeWei, feesByLevel, getGasPrice } from './gas';
import { requireUnits } from './holdings';
import { readNativeBalance } from './reads';
import { sendTransaction } from './transactions';
import type { CheckedTx } from './txRequest';

export interface EVMOrder {
  chainId: number;
  selectedToken: UserToken;
  coinAmounts: readonly CoinAmount[];
  /** Send the whole balance; for one recipient only. */
  isMax?: boolean;
  /** The fee of the chosen level, in native coin units. It is kept back when the whole balance is sent. */
  feeAmount?: string;
  /** The most that a payment may cost, in wei: see `TxSteps`. */
  maxFee?: string;
  /** The current wallet when absent. */
  walletDetail?: WalletDetail | null;
}

/** The gas that a plain transfer of coins uses. */
const transferGas = 21_000n;

/** One transaction, and the recipients that it pays. */
interface Payment {
  tx: CheckedTx;
  parts: readonly CoinAmount[];
}

/**
 * Pays one or several recipients in a chain's own coin or in a token. A failure is shown, never thrown. When one of
 * several payments fails, those before it stay sent.
 */
export async function sendEVM({
  walletDetail = currentWallet(),
  purposeOf,
  onBroadcast,
  until,
  patience,
  ...request
}: EVMOrder & SendSteps): Promise<Sent> {
  const order = { ...request, walletDetail };
  const sent: CoinAmount[] = [];
  let txHash: string | undefined;
  let gasFee: bigint | undefined = 0n;
  try {
    const payments = await paymentsOf(order);
    for (const { tx, parts } of payments) {
      const purpose = purposeOf?.(parts);
      const isLast = tx === payments.at(-1)?.tx;
      const { hash, receipt } = await sendTransaction({
        chainId: order.chainId,
        wallet: walletDetail,
        tx,
        // The order counts as paid with the last payment.
        purpose: { ...purpose, ...(!isLast && { order: undefined }) },
        onBroadcast: (id) => onBroadcast?.(id, sumOf(parts)),
        until,
        patience,
        maxFee: maxFeeOf(tx, order),
      });
      txHash ??= hash;
      gasFee = receipt && gasFee !== undefined ? gasFee + receipt.gasUsed * receipt.effectiveGasPrice : undefined;
      sent.push(...parts);
    }
  } catch (error) {
    await showFailure(order.selectedToken, error);
    if (!txHash && error instanceof FeeRoseError) return { newFees: risenFees(error, order) };
    if (!txHash && error instanceof ReturnedError) return { mayRepeat: true };
  }
  if (!txHash) return {};
  return { txHash, amountSent: sumOf(sent), gasFee: gasFee?.toString(), isConfirmed: gasFee !== undefined };
}

/** The limit is for one payment. When several are joined, it grows with the gas that they use. */
function maxFeeOf({ gas = transferGas }: CheckedTx, { maxFee }: EVMOrder): bigint | 'not shown' {
  return maxFee === undefined ? 'not shown' : (BigInt(maxFee) * gas) / transferGas;
}

/** Like the fee that was shown, for one payment. */
const risenFees = (rise: FeeRoseError, { maxFee = '0' }: EVMOrder) =>
  feesByLevel((rise.fee * BigInt(maxFee)) / rise.maxFee);

async function paymentsOf(order: EVMOrder): Promise<Payment[]> {
  const { chainId, selectedToken, coinAmounts, isMax } = order;
  const [only, ...others] = coinAmounts;
  if (!only) throw new Error('There is no recipient');
  if (others.length === 0) {
    const provider = await requireProvider(chainId);
    const address = await resolveENS({ chainId, provider, address: only.address });
    const amount = isMax ? await wholeBalance(order, address) : only.amount;
    const payment = transferOf(selectedToken, { address, amount });
    // Some tokens don't revert when the balance is too small: they return false, and the chain counts the transfer as a
    // success.
    if (!selectedToken.isNativeToken) await checkBalance(order, [payment]);
    return [payment];
  }
  const payments = coinAmounts.map((part) => transferOf(selectedToken, part));
  await checkBalance(order, payments);
  // Only this multicall contract can pay several at once, and only coins: it would have to own tokens.
  const canJoin = getMultiCallAddress(chainId) === '0xcA11bde05977b3631167028862bE2a173976CA11';
  return selectedToken.isNativeToken && canJoin ? [await joined(order, payments)] : payments;
}

async function wholeBalance({ selectedToken, walletDetail, feeAmount }: EVMOrder, recipient: string): Promise<string> {
  if (!selectedToken.isNativeToken) return selectedToken.bal ?? '';
  const { medium } = await estFeeWei({ selectedToken, walletDetail, recipient });
  return maxAmount(selectedToken, { chosen: feeAmount, now: toCoin(medium) });
}

function transferOf({ isNativeToken, address, decimals }: UserToken, part: CoinAmount): Payment {
  const to = toAddress(part.address);
  const units = baseUnits(part.amount, decimals);
  const tx = isNativeToken
    ? { to, value: units }
    : { to: toAddress(address), value: 0n, data: txData({ action: 'transfer', params: [to, units] }) };
  return { tx, parts: [{ address: part.address, amount: toCoin(units, decimals) }] };
}

/** Rejects unless the balance covers all payments. */
async function checkBalance(
  { chainId, selectedToken, walletDetail }: EVMOrder,
  payments: readonly Payment[],
): Promise<void> {
  const { isNativeToken, address: token, decimals } = selectedToken;
  const owner = walletDetail?.addressEVM ?? '';
  const units = baseUnits(sumOf(payments.flatMap(({ parts }) => parts)), decimals);
  if (!isNativeToken) return requireUnits({ chainId, owner, token, units });
  const [balance, fees] = await Promise.all([
    readNativeBalance({ chainId, walletAddress: owner }),
    transferFees(chainId, payments.length),
  ]);
  if (balance < units + fees) throw new NotEnoughError();
}

const transferFees = async (chainId: number, payments: number): Promise<bigint> =>
  transferGas * BigInt(payments) * BigInt(await getGasPrice(chainId));

async function joined({ chainId, walletDetail }: EVMOrder, payments: readonly Payment[]): Promise<Payment> {
  const calls = payments.map(({ tx: { to = '0x', value } }) => ({
    target: to,
    allowFailure: false,
    value,
    callData: '0x' as const,
  }));
  const tx = {
    to: toAddress(getMultiCallAddress(chainId) ?? ''),
    value: calls.reduce((sum, { value }) => sum + value, 0n),
    data: encodeFunctionData({ abi: aggregatorABI, functionName: 'aggregate3Value', args: [calls] }),
  };
  const client = await requireProvider(chainId);
  const gas = await estimateGas(client, { account: toAddress(walletDetail?.addressEVM ?? ''), ...tx });
  return { tx: { ...tx, gas: (gas * 12n) / 10n }, parts: payments.flatMap(({ parts }) => parts) };
}

async function showFailure(token: UserToken, error: unknown): Promise<void> {
  const native = await inTime(nativeTokenOf(token.blockChain));
  evmError({ error, nativeSy: error instanceof NotEnoughError ? token.symbol : native?.symbol });
}
