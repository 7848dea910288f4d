import { isHex, type Address, type Hex } from 'viem';
import { toAddress } from './addresses';

/** A transaction as features and dApps describe it. The chain's node fills in what is left out. */
export interface TxRequest {
  /** Without it, a contract is created. */
  to?: string;
  /** "0x" and hex digits. */
  data?: string;
  /** Wei: a number, or its decimal or "0x" text. */
  value?: bigint | string;
  /** The limit. With it, nobody tries the transaction out before it is signed. */
  gas?: bigint | string;
  /** The least limit: for whoever knows that the node's estimate may be too small. */
  leastGas?: bigint | string;
  gasPrice?: bigint | string;
}

export interface CheckedTx {
  to?: Address;
  data?: Hex;
  value: bigint;
  gas?: bigint;
  leastGas?: bigint;
  gasPrice?: bigint;
}

/** Throws for anything that the chain would understand otherwise than it was meant. */
export function checkedTx({ to, data, value, gas, leastGas, gasPrice }: TxRequest): CheckedTx {
  return {
    to: to === undefined ? undefined : toAddress(to),
    data: callData(data),
    value: BigInt(value ?? 0),
    gas: gas === undefined ? undefined : BigInt(gas),
    leastGas: leastGas === undefined ? undefined : BigInt(leastGas),
    gasPrice: gasPrice === undefined ? undefined : BigInt(gasPrice),
  };
}

function callData(data: string | undefined): Hex | undefined {
  if (!data) return undefined;
  if (!isHex(data)) throw new Error('The call data is damaged');
  return data;
}
