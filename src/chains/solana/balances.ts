import { isAddress, toAddress, tokenAccount } from './kit/addresses';
import { solanaNode } from './kit/node';

/** The backend's placeholder address for SOL contains "dead". A real address may contain it by chance. */
const isSol = (tokenAddress: string): boolean => tokenAddress.includes('dead') && !isAddress(tokenAddress);

/** In lamports, in the order of the addresses. Rejects when they can't be read. */
export const readSOLBalances = async (addresses: readonly string[], testnet?: boolean): Promise<bigint[]> =>
  (await solanaNode(testnet).accounts(addresses.map(toAddress))).map((account) => account?.lamports ?? 0n);

/**
 * Balances in base units by token address, all with one request. Tokens for which the wallet has no account are
 * missing. Rejects when the balances can't be read.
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
