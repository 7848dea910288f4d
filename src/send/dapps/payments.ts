/**
 * The transactions that were signed for dApps. When a dApp has not heard of its answer, its request comes up once more,
 * maybe after a restart: then the same transaction goes out again, which the chain carries out once.
 */
import { loadTexts, saveTexts } from '#/foundation/storage/cache';
import { requestKey } from './lib/line';
import type { SessionRequest } from './lib/requests';

export interface SignedPayment {
  chainId: number;
  hash: `0x${string}`;
  signedForm: `0x${string}`;
}

const place = 'dappPayment/';
/** In ms. No request lives longer than a week. */
const keptFor = 8 * 86_400_000;

interface Stored extends SignedPayment {
  until: number;
}

let kept: Promise<Map<string, SignedPayment>> | undefined;

/** By request. Rejects when they can't be read: then nobody knows which requests are new. */
export const signedPayments = (): Promise<Map<string, SignedPayment>> =>
  (kept ??= load().catch((error: unknown) => {
    kept = undefined;
    throw error;
  }));

async function load(): Promise<Map<string, SignedPayment>> {
  const payments = new Map<string, SignedPayment>();
  for (const [name, text] of await loadTexts(place)) {
    const { until, ...payment }: Stored = JSON.parse(text);
    if (until > Date.now()) payments.set(name, payment);
    else void saveTexts({ [place + name]: null });
  }
  return payments;
}

/** Rejects when it could not be stored: then nothing may be sent. */
export async function keepPayment(request: SessionRequest, payment: SignedPayment): Promise<void> {
  const stored: Stored = { ...payment, until: Date.now() + keptFor };
  const key = requestKey(request);
  if (!(await saveTexts({ [place + key]: JSON.stringify(stored) }))) throw new Error('The payment could not be stored');
  (await signedPayments()).set(key, payment);
}

/** For a transaction that the chain refused: it must never go out again. */
export async function forgetPayment(request: SessionRequest): Promise<void> {
  const key = requestKey(request);
  (await signedPayments()).delete(key);
  await saveTexts({ [place + key]: null });
}
