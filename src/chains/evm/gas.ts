import { bytesToHex } from '@noble/hashes/utils';
import { getCurrentGasPrices } from '#/foundation/api/endpoints';
import { authToken, currentWallet, isStaging, supportedChain } from '#/foundation/appState';
import { getChainId } from '#/foundation/config';
import { inTime } from '#/foundation/timing/inTime';
import type { FeeLevels, UserToken } from '#/foundation/types';
import { randomBytes } from '#/platform/random';
import { isValidAddress, toAddress } from './addresses';
import { requireProvider } from './clients';
import { txData } from './contracts';
import { estimateGas } from './estimate';
import { maxFeeFor } from './fees';
import { checkedTx, type TxRequest } from './txRequest';

const gwei = 1_000_000_000n;
const usualGasLimit = 100_000n;

/** Wei per unit of gas: the node's price, else the backend's, else 1 gwei. Never 0. */
export async function getGasPrice(chainId: number): Promise<string> {
  const price = (await nodePrice(chainId)) || (await backendPrice(chainId)) || gwei;
  return price.toString();
}

async function nodePrice(chainId: number): Promise<bigint> {
  try {
    return await (await requireProvider(chainId)).getGasPrice();
  } catch {
    return 0n;
  }
}

async function backendPrice(chainId: number): Promise<bigint> {
  const prices = await inTime(getCurrentGasPrices(authToken(), supportedChain(chainId)?.chainValueForMob));
  return BigInt(Math.round(prices?.medium || 0)) * gwei;
}

/** The gas that a transaction will use; a usual limit when the node can't tell. */
export async function getGasLimit({
  chainId,
  tx: { from, ...tx },
}: {
  chainId: number;
  tx: TxRequest & { from: string };
}): Promise<string> {
  try {
    const client = await requireProvider(chainId);
    const { to, data, value } = checkedTx(tx);
    return (await estimateGas(client, { account: toAddress(from), to, data, value })).toString();
  } catch {
    return usualGasLimit.toString();
  }
}

/**
 * An address that nobody has used: the first payment of a token to an address costs more than later ones, and the fee
 * shown must cover it.
 */
const newcomer = (): string => toAddress(`0x${bytesToHex(randomBytes(20))}`);

/** The fee of a transfer at each level, in wei. It needs no key. */
export async function estFeeWei({
  selectedToken: { blockChain, isNativeToken, address },
  walletDetail = currentWallet(),
  recipient,
}: {
  selectedToken: Pick<UserToken, 'blockChain' | 'isNativeToken' | 'address'>;
  /** When absent, the fee is that of a first payment to a new address. */
  recipient?: string;
  walletDetail?: { addressEVM: string } | null;
}): Promise<Record<FeeLevels, string>> {
  const chainId = getChainId(blockChain, isStaging());
  const own = toAddress(walletDetail?.addressEVM ?? '');
  const known = recipient && isValidAddress(recipient) ? toAddress(recipient) : undefined;
  const probe = isNativeToken
    ? // A contract may use gas when it receives coins.
      { to: known ?? own, value: known ? 1n : 0n }
    : { to: toAddress(address), data: txData({ action: 'transfer', params: [known ?? newcomer(), 1000n] }) };
  const [price, limit] = await Promise.all([
    getGasPrice(chainId),
    getGasLimit({ chainId, tx: { from: own, ...probe } }),
  ]);
  return feesByLevel(BigInt(price) * BigInt(limit));
}

/** 0.8, 1 and 2 times the fee. The highest one is also the most that the payment may cost, whatever its level. */
export const feesByLevel = (fee: bigint): Record<FeeLevels, string> => ({
  low: ((fee * 8n + 5n) / 10n).toString(),
  medium: fee.toString(),
  high: maxFeeFor(fee).toString(),
});
