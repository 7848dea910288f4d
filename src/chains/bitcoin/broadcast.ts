import { delayCode } from '#/foundation/data';
import { BTCError, type BTCErrorCode, type Carrier } from './errors';
import type { SignedPayment } from './signing';
import type { TxStatus } from './sources/shapes';

/** Before each round, in ms. Explorers hear of a transaction one after the other, and refuse who asks too often. */
const pauses = [0, 1000, 3000, 6000, 10_000];

export interface CarrierService {
  name: Carrier;
  /** Gives the id of a transaction that was taken, else words of refusal. Rejects without an answer. */
  push: (signedForm: string) => Promise<string>;
}

/**
 * Hands a transaction to one explorer after the other until one has it. True: the chain has it. False: an answer was lost,
 * so it may be under way. Rejects when it is refused. Doing it again is safe: the chain carries a transaction out once.
 */
export async function broadcast(
  { hash, signedForm }: SignedPayment,
  carriers: readonly CarrierService[],
  readStatus: (id: string) => Promise<TxStatus | null>,
): Promise<boolean> {
  // Who fell silent may have taken what the others refuse, until he judges it as well.
  const silent = new Set<Carrier>();
  let verdict: BTCError | undefined;
  for (const [round, pause] of pauses.entries()) {
    await delayCode(pause);
    let refusal = new BTCError('error');
    for (const { name, push } of carriers) {
      const reply = await push(signedForm).catch(() => undefined);
      if (reply === undefined) {
        silent.add(name);
        continue;
      }
      // "Transaction with hash … already exists." is a yes as well.
      if (reply === hash || (reply.includes(hash) && reply.includes('already'))) return true;
      refusal = new BTCError(codeOf(reply, name), reply);
      if (saysNothing.test(reply)) continue;
      silent.delete(name);
      verdict = refusal;
    }
    // "Already known" can mean this very transaction, and a lost answer can have been a yes.
    if (await readStatus(hash).catch(() => undefined)) return true;
    if (round > 0 && silent.size === 0) throw verdict ?? refusal;
  }
  if (verdict) throw verdict;
  return false;
}

/** Refusals by which nobody judged the transaction. */
const saysNothing = /too many requests|limits? reached|rate limit|already/i;

function codeOf(reply: string, name: Carrier): BTCErrorCode {
  const says = (words: string) => reply.toLowerCase().includes(words);
  if (says('dust')) return 'dust';
  if (says('already exists')) return 'duplicated';
  return says('fee') ? 'fee' : `broadcast_error_${name}`;
}
