import { getChainId, getMultiCallAddress } from '#/foundation/config';
import { CoinType } from '#/foundation/enums';
import { fromCoin } from '#/foundation/format/units';
import { currentWallet, isStaging } from '../appState';
import { btcPaths } from '../bitcoin/paths';
import { aggregatorABI, tokenABI } from '../evm/contracts';
import { getNativeBalance, getTokenBalance, multiCall } from '../evm/reads';
import { getSVMTokenBalance } from '../solana/balances';

/** Base units by token address, written as it was asked for. What could not be read may be missing. */
export type BalanceMap = Record<string, string>;

/** The backend gives native coins such an address. */
const isNative = (tokenAddress: string): boolean => tokenAddress.includes('dead');

/** What the current wallet holds of some tokens of one chain, as the chain itself says. */
export async function tokenBalance({
  blockChainId,
  chainId = getChainId(blockChainId, isStaging()),
  tokenAddresses,
}: {
  /** Coin type */
  blockChainId?: number;
  chainId?: number;
  tokenAddresses: readonly string[];
}): Promise<BalanceMap> {
  const wallet = currentWallet();
  const [first] = tokenAddresses;
  if (!wallet || first === undefined) return {};
  if (blockChainId === CoinType.BITCOIN) {
    const [balance] = await btcPaths.balances([wallet.addressBTC], isStaging());
    return { [first]: fromCoin(balance, 8) };
  }
  if (blockChainId === CoinType.SOLANA) return solanaBalances(wallet.addressSolana, tokenAddresses);
  return evmBalances(chainId, wallet.addressEVM, tokenAddresses);
}

async function solanaBalances(walletAddress: string, tokenAddresses: readonly string[]): Promise<BalanceMap> {
  const balances: BalanceMap = {};
  // One after the other: free nodes refuse several requests at once.
  for (const tokenAddress of tokenAddresses) {
    const balance = await getSVMTokenBalance({ tokenAddress, walletAddress });
    if (balance !== undefined) balances[tokenAddress] = balance;
  }
  return balances;
}

async function evmBalances(
  chainId: number,
  walletAddress: string,
  tokenAddresses: readonly string[],
): Promise<BalanceMap> {
  const [first = '', ...others] = tokenAddresses;
  if (others.length === 0) {
    const read = isNative(first) ? getNativeBalance : getTokenBalance;
    return { [first]: await read({ chainId, walletAddress, tokenAddress: first }) };
  }
  const aggregator = getMultiCallAddress(chainId) ?? '';
  const balances = await multiCall({
    chainId,
    abi: [...aggregatorABI, ...tokenABI],
    calls: tokenAddresses.map((address) =>
      isNative(address)
        ? { address: aggregator, name: 'getEthBalance', params: [walletAddress] }
        : { address, name: 'balanceOf', params: [walletAddress] },
    ),
  });
  return Object.fromEntries(balances.map((balance, index) => [tokenAddresses[index], balance]));
}
