import { isAddress, toAddress, tokenAccount } from './kit/addresses';
import { solanaNode } from './kit/node';

/** The backend gives SOL such an address. A true one may hold the word by chance. */
const isSol = (tokenAddress: string): boolean => tokenAddress.includes('dead') && !isAddress(tokenAddress);

/** Lamports, in the order of the addresses. Rejects when they can't be read. */
export const readSOLBalances = async (addresses: readonly string[], testnet?: boolean): Promise<bigint[]> =>
  (await solanaNode(testnet).accounts(addresses.map(toAddress))).map((account) => account?.lamports ?? 0n);

/**
 * Base units by token address, all with one request. A token for which the wallet has no account is missing. Rejects when
 * they can't be read.
 */
export async function readSVMBalances({
  tokenAddresses,
  walletAddress,
}: {
  tokenAddresses: readonly string[];
  walletAddress: string;
}): Promise<Record<string, string>> {
  const owner = toAddress(walletAddress);
  const accounts = await solanaNode().accounts(
    tokenAddresses.map((token) => (isSol(token) ? owner : tokenAccount(owner, toAddress(token)))),
  );
  const balances: Record<string, string> = {};
  for (const [index, token] of tokenAddresses.entries()) {
    const units = isSol(token) ? (accounts[index]?.lamports ?? 0n) : accounts[index]?.token?.units;
    if (units !== undefined) balances[token] = units.toString();
  }
  return balances;
}
