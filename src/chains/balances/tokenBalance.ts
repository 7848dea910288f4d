import { currentWallet, isStaging } from '#/foundation/appState';
import { getChainId, getMultiCallAddress } from '#/foundation/config';
import { CoinType } from '#/foundation/enums';
import { readBalance } from '../bitcoin/reads';
import { aggregatorABI, tokenABI } from '../evm/contracts';
import { getNativeBalance, getTokenBalance, multiCall } from '../evm/reads';
import { readSVMBalances } from '../solana/balances';

/** Base units by token address, in the spelling of the request. A balance that can't be read is missing, or "0". */
export type BalanceMap = Record<string, string>;

/** The backend's placeholder address for a native coin contains "dead". */
const isNative = (tokenAddress: string): boolean => tokenAddress.includes('dead');

/** The current wallet's balances of some tokens on one chain, read from the chain. */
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
    return { [first]: await readBalance(wallet.addressBTC).then(String, () => '0') };
  }
  if (blockChainId === CoinType.SOLANA) {
    return readSVMBalances({ tokenAddresses, walletAddress: wallet.addressSolana }).catch(() => ({}));
  }
  return evmBalances(chainId, wallet.addressEVM, tokenAddresses);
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
