import { decodeFunctionData, parseTransaction, type Hex } from 'viem';
import { sameText } from '#/foundation/rules/wallets';
import type { KeptTx } from '#/foundation/types';
import { keptTxs } from '../kept';
import { NotEnoughError } from './amounts';
import { pollAll } from '../outbox/outbox';
import { isRecent, mayBeStale, retryWhileStale } from './staleNodes';
import { tokenABI } from './contracts';
import { readTokenBalance } from './reads';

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
    if (balance - leaving.reduce((sum, tx) => sum + unitsOf(tx, token), 0n) < units) throw new NotEnoughError();
  };
  // A payment that was mined since the last poll would count twice.
  pollAll();
  // The token may just have arrived from somebody else.
  await retryWhileStale(chainId, check, Date.now());
}

const isLeaving = ({ state, chainId, confirmedAt = 0 }: KeptTx): boolean =>
  state === 'open' || (state === 'confirmed' && mayBeStale(chainId) && isRecent(confirmedAt));

/** The amount of a token that a plain transfer sends. */
function unitsOf({ signedForm }: KeptTx, token: string): bigint {
  if (!signedForm) return 0n;
  const { to, data } = parseTransaction(signedForm as Hex);
  if (!to || !data || !sameText(to, token)) return 0n;
  try {
    const call = decodeFunctionData({ abi: tokenABI, data });
    return call.functionName === 'transfer' ? call.args[1] : 0n;
  } catch {
    return 0n;
  }
}
