/** DApps that are connected over WalletConnect: what must go on whether or not their screen is open. */
import type { AnsweringClient } from './dapps/answers';
import { finishPayment } from './dapps/approve';
import { changeDesk } from './dapps/desk';
import { requestKey } from './dapps/lib/line';
import { signedPayments } from './dapps/payments';

/**
 * Sees to the payments whose dApps still wait for an answer, maybe since before a restart. Only then may requests be
 * offered: those that are left are new. Call it for every new client, and whenever requests have come in.
 */
export async function finishDappPayments(client: AnsweringClient): Promise<void> {
  try {
    const payments = await signedPayments();
    for (const request of client.getPendingSessionRequests()) {
      const payment = payments.get(requestKey(request));
      if (payment) void finishPayment(client, request, payment);
    }
    changeDesk(() => ({ isReady: true }));
  } catch (error) {
    console.debug('The payments for dApps could not be read', error);
  }
}
