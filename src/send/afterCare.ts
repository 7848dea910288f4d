/**
 * Sees to what depends on the payments of this phone once their chains have decided, also on those of earlier runs: the
 * backend's records, the servers that wait for a paid order, and the user, who hears of what failed.
 */
import { keptTxs, markTold, onKept, restoreKept, untoldFailures } from '#/chains/kept';
import { resumeKept } from '#/chains/resume';
import { authToken, currentTexts, unlockedPasscode } from '#/foundation/appState';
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

/** For the start. With nothing kept it costs the reading of one entry. */
export function startAfterCare(reports: () => Promise<OrderReports>): void {
  setOrderReports(reports);
  onKept(() => void care());
  let wasOpen = false;
  stateStore.subscribe(() => {
    const isOpen = isUnlocked();
    // What waits for the relayer needs the user's account as well.
    if (isOpen && !wasOpen) void resume();
    wasOpen = isOpen;
  });
  void resume();
}

/** Goes on with everything that is not done yet: for the start, each unlock, and when the connection is back. */
export async function resume(): Promise<void> {
  try {
    await resumeKept();
    await care();
    await reportOrders();
  } catch (error) {
    console.debug('What is on its way could not be read', error);
  }
}

const isUnlocked = () => Boolean(unlockedPasscode() && authToken());

const alone = createAlone();

async function care(): Promise<void> {
  await restoreKept();
  if (!isUnlocked()) return;
  await alone(tellFailures);
  await Promise.all([writeRecords(), reportNew()]);
}

let reported: readonly string[] = [];

/** An order is reported as soon as its chain has the payment. If that fails, the next occasion will do. */
async function reportNew(): Promise<void> {
  const paid = keptTxs().flatMap(({ id, state, purpose }) => (purpose.order && state === 'confirmed' ? [id] : []));
  const isNew = paid.some((id) => !reported.includes(id));
  reported = paid;
  if (isNew) await reportOrders();
}

const moment = 500;

/** Wherever the user is; but what is said on the way into the app is gone before he can read it. */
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
