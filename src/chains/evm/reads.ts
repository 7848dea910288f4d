/**
 * Balances and contract reads on EVM chains. The `read` functions reject when no node answers; the `get` functions
 * return "0" or an empty list then, for callers to whom it makes no difference.
 */
import {
  decodeFunctionResult,
  type Abi,
  type ContractFunctionParameters,
  type Hex,
  type MulticallParameters,
  type MulticallReturnType,
} from 'viem';
import { currentWallet } from '#/foundation/appState';
import { getMultiCallAddress } from '#/foundation/config';
import { toAddress } from './addresses';
import { requireProvider } from './clients';
import { aggregatorABI, tokenABI, txData } from './contracts';
import { hasNoAnswer } from './errors';

const ownAddress = (): string => currentWallet()?.addressEVM ?? '';

export async function readNativeBalance({ chainId, walletAddress = ownAddress() }: Holder): Promise<bigint> {
  return (await requireProvider(chainId)).getBalance({ address: toAddress(walletAddress) });
}

export async function readTokenBalance({
  chainId,
  tokenAddress,
  walletAddress = ownAddress(),
}: Holder & { tokenAddress: string }): Promise<bigint> {
  const client = await requireProvider(chainId);
  return client.readContract({
    address: toAddress(tokenAddress),
    abi: tokenABI,
    functionName: 'balanceOf',
    args: [toAddress(walletAddress)],
  });
}

interface Holder {
  chainId: number;
  /** The current wallet's when absent. */
  walletAddress?: string;
}

/** A native balance in wei. "0" also when it can't be read. */
export const getNativeBalance = (of: Holder): Promise<string> => textOrZero(readNativeBalance(of));
/** The same for a token, in base units. */
export const getTokenBalance = (of: Holder & { tokenAddress: string }): Promise<string> =>
  textOrZero(readTokenBalance(of));

const textOrZero = (balance: Promise<bigint>): Promise<string> => balance.then(String, () => '0');

export interface ContractCall {
  address: string;
  name: string;
  params?: readonly unknown[];
}

interface Calls {
  chainId: number;
  abi: Abi;
  calls: readonly ContractCall[];
}

/** Many reads in one request. Returns the first value of each, in order. Rejects when one of them fails. */
export async function readMany({ chainId, abi, calls }: Calls): Promise<string[]> {
  const client = await requireProvider(chainId);
  const [, results] = await client.readContract({
    address: toAddress(getMultiCallAddress(chainId) ?? ''),
    abi: aggregatorABI,
    functionName: 'aggregate',
    args: [
      calls.map(({ address, name, params = [] }) => ({
        target: toAddress(address),
        callData: txData({ action: name, params, abi }),
      })),
    ],
  });
  return results.map((data, index) => firstValue(abi, calls[index]?.name ?? '', data));
}

function firstValue(abi: Abi, functionName: string, data: Hex): string {
  const result = decodeFunctionResult({ abi, functionName, data });
  return String(Array.isArray(result) ? result[0] : result);
}

const multicall3 = '0xcA11bde05977b3631167028862bE2a173976CA11';

/** A contract read whose types are known only at run time. */
export type ContractRead = ContractFunctionParameters;

/**
 * Many reads of any contracts in one request. Returns the whole result of each, or its own failure. Rejects when no
 * node answers.
 */
export async function readEach<const Reads extends readonly unknown[]>(
  chainId: number,
  reads: MulticallParameters<Reads>['contracts'],
): Promise<MulticallReturnType<Reads>> {
  const client = await requireProvider(chainId);
  // By default the library splits them into several requests.
  const results = await client.multicall<Reads, true>({
    contracts: reads,
    multicallAddress: multicall3,
    batchSize: 0,
  });
  // The library reports a node that doesn't answer as one failure for each read.
  const [first]: readonly { error?: Error }[] = results;
  if (first?.error && hasNoAnswer(first.error)) throw first.error;
  return results;
}

/** `readMany`, with an empty list for any failure. */
export const multiCall = (request: Calls): Promise<string[]> => readMany(request).catch(() => []);

/** Wei, in the order of the addresses; empty when they can't be read. */
export function getNativeBalancesArray({
  chainId,
  addresses,
}: {
  chainId: number;
  addresses: readonly string[];
}): Promise<string[]> {
  const aggregator = getMultiCallAddress(chainId) ?? '';
  const calls = addresses.map((address) => ({ address: aggregator, name: 'getEthBalance', params: [address] }));
  return multiCall({ chainId, abi: aggregatorABI, calls });
}

/** Base units, in the order of the tokens; "0" for one that can't be read. */
export async function getTokenBalanceArray({
  chainId,
  tokenAddresses,
  walletAddress = ownAddress(),
}: Holder & { tokenAddresses: readonly string[] }): Promise<string[]> {
  const calls = tokenAddresses.map((address) => ({ address, name: 'balanceOf', params: [walletAddress] }));
  try {
    return await readMany({ chainId, abi: tokenABI, calls });
  } catch (error) {
    if (hasNoAnswer(error)) return tokenAddresses.map(() => '0');
    // One failing token makes the whole request fail.
    return Promise.all(tokenAddresses.map((tokenAddress) => getTokenBalance({ chainId, tokenAddress, walletAddress })));
  }
}
