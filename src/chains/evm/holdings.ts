import { decodeFunctionData } from 'viem';
import { sameText } from '#/foundation/rules/wallets';
import type { KeptTx } from '#/foundation/types';
import { isPending, keptTxs } from '../kept';
import { NotEnoughError } from './amounts';
import { pollAll } from '../outbox/outbox';
import { isRecent, mayBeStale, retryWhileStale } from './staleNodes';
import { tokenABI } from './contracts';
import { readTokenBalance } from './reads';
import { readSignedTx } from './signing';

interface Need {
  chainId: number;
  owner: string;
  /** The token's address. */
  token: string;
  units: bigint;
}

/**
 * Rejects when the owner has less of a token than he is about to spend. Payments that are on their way count as spent,
 * even if the node that is asked doesn't know them yet: a transaction that is signed all the same would fail and only
 * cost its fee.
 */
export async function requireUnits({ chainId, owner, token, units }: Need): Promise<void> {
  const check = async () => {
    const leaving = keptTxs().filter((tx) => tx.chainId === chainId && sameText(tx.address, owner) && isLeaving(tx));
    const balance = await readTokenBalance({ chainId, tokenAddress: token, walletAddress: owner });
    const spent = leaving.reduce((sum, tx) => sum + (transferredUnits(tx, token) ?? 0n), 0n);
    if (balance - spent < units) throw new NotEnoughError();
  };
  // A payment that was mined since the last poll would count twice.
  pollAll();
  // The token may just have arrived from somebody else.
  await retryWhileStale(chainId, check, Date.now());
}

const isLeaving = (tx: KeptTx): boolean =>
  isPending(tx) || (tx.state === 'confirmed' && mayBeStale(tx.chainId) && isRecent(tx.confirmedAt ?? 0));

/** The amount of a token that a transaction sends. Undefined when it is anything else than a plain transfer. */
export function transferredUnits({ signedForm }: KeptTx, token: string): bigint | undefined {
  const { to, data } = readSignedTx(signedForm);
  if (!to || !data || !sameText(to, token)) return undefined;
  try {
    const call = decodeFunctionData({ abi: tokenABI, data });
    return call.functionName === 'transfer' ? call.args[1] : undefined;
  } catch {
    return undefined;
  }
}
