/** For dApps that are connected over WalletConnect: work that goes on whether or not their screen is open. */
import type { AnsweringClient } from './dapps/answers';
import { finishPayment } from './dapps/approve';
import { changeRequestState } from './dapps/requestStore';
import { requestKey } from './dapps/lib/queue';
import { signedPayments } from './dapps/payments';

/**
 * Answers the requests whose payments are signed already, maybe before a restart. Only after that may requests be
 * shown, as the rest are new. Call it for every new client, and whenever requests have come in.
 */
export async function finishDappPayments(client: AnsweringClient): Promise<void> {
  try {
    const payments = await signedPayments();
    for (const request of client.getPendingSessionRequests()) {
      const payment = payments.get(requestKey(request));
      if (payment) void finishPayment(client, request, payment);
    }
    changeRequestState(() => ({ isReady: true }));
  } catch (error) {
    console.debug('The payments for dApps could not be read', error);
  }
}
