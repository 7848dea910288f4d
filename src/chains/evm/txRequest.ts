import { isHex, type Address, type Hex } from 'viem';
import { toAddress } from './addresses';

/** A transaction as features and dApps describe it. Missing fields are filled in before signing. */
export interface TxRequest {
  /** When absent, the transaction creates a contract. */
  to?: string;
  /** "0x" and hex digits. */
  data?: string;
  /** In wei: a number, or decimal or "0x" text. */
  value?: bigint | string;
  /** The gas limit. When given, there is no gas estimate before signing. */
  gas?: bigint | string;
  /** The lowest gas limit, for callers who know that the node's estimate may be too small. */
  minGas?: bigint | string;
  gasPrice?: bigint | string;
}

export interface CheckedTx {
  to?: Address;
  data?: Hex;
  value: bigint;
  gas?: bigint;
  minGas?: bigint;
  gasPrice?: bigint;
}

/** Throws for a value that the chain would understand differently than it was meant. */
export function checkedTx({ to, data, value, gas, minGas, gasPrice }: TxRequest): CheckedTx {
  return {
    to: to === undefined ? undefined : toAddress(to),
    data: callData(data),
    value: BigInt(value ?? 0),
    gas: gas === undefined ? undefined : BigInt(gas),
    minGas: minGas === undefined ? undefined : BigInt(minGas),
    gasPrice: gasPrice === undefined ? undefined : BigInt(gasPrice),
  };
}

function callData(data: string | undefined): Hex | undefined {
  if (!data) return undefined;
  if (!isHex(data)) throw new Error('The call data is damaged');
  return data;
}
