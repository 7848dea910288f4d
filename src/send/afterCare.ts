/**
 * Follow-up work once the payments of this phone are confirmed or have failed, also those of earlier runs: records for
 * the backend, reports of paid orders, and messages to the user about failures.
 */
import { isPending, keptTxs, markTold, onKept, restoreKept, untoldFailures } from '#/chains/kept';
import { resumeKept } from '#/chains/resume';
import { currentTexts, isSignedIn } from '#/foundation/appState';
import { getCurrentRoute } from '#/foundation/currentRoute';
import { exactAmount } from '#/foundation/format/numbers';
import { isScreenSecure } from '#/foundation/secureScreens';
import { stateStore } from '#/foundation/store/stateStore';
import { createAlone } from '#/foundation/timing/alone';
import { delayCode } from '#/foundation/timing/delayCode';
import { showToast } from '#/foundation/toast';
import type { KeptTx } from '#/foundation/types';
import { reportOrders, setOrderReports, type OrderReports } from './paidOrders';
import { writeRecords } from './recordTx';

/** Called at the start. With no kept payments, it only reads one entry of the storage. */
export function startAfterCare(reports: () => Promise<OrderReports>): void {
  setOrderReports(reports);
  onKept(() => void care());
  let wasOpen = false;
  stateStore.subscribe(() => {
    const isOpen = isSignedIn();
    // Relayed payments need the user's backend token, too.
    if (isOpen && !wasOpen) void resume();
    wasOpen = isOpen;
  });
  void resume();
}

/** Resumes everything that isn't done yet: at the start, at each unlock, and when the connection is back. */
export async function resume(): Promise<void> {
  try {
    await resumeKept();
    await care();
    await reportOrders();
  } catch (error) {
    console.debug('What is on its way could not be read', error);
  }
}

const alone = createAlone();

async function care(): Promise<void> {
  await restoreKept();
  if (!isSignedIn()) return;
  await alone(tellFailures);
  await Promise.all([writeRecords(), reportNew()]);
}

let reported: readonly string[] = [];

/** Reports an order as soon as its payment is confirmed or unclear. If that fails, a later call tries again. */
async function reportNew(): Promise<void> {
  const paid = keptTxs().flatMap((tx) => (tx.purpose.order && tx.state !== 'failed' && !isPending(tx) ? [tx.id] : []));
  const isNew = paid.some((id) => !reported.includes(id));
  reported = paid;
  if (isNew) await reportOrders();
}

const moment = 500;

/**
 * Shows failures on any screen, but waits until the user is past the passcode: before, the message would be gone before
 * he could read it.
 */
async function tellFailures(): Promise<void> {
  while (untoldFailures().length > 0 && !isScreenSecure(getCurrentRoute())) await delayCode(moment);
  for (const tx of untoldFailures()) {
    showToast(failureText(tx), 'long');
    await markTold(tx.id);
  }
}

function failureText({ purpose: { payments = [] } }: KeptTx): string {
  const [first] = payments;
  const { transaction_failed } = currentTexts();
  return first
    ? `${first.row.symbol.toUpperCase()} ${exactAmount(`${first.row.amount}`)}: ${transaction_failed}`
    : transaction_failed;
}
