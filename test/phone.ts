import { vi } from 'vitest';
import type { KeptTx } from '#/foundation/types';
import type { Account } from './readyWallet';

let turnOff = (): void => undefined;

/**
 * Runs the app like on a phone that can be killed at any moment: after a restart only the stored data is left. One runs
 * at a time.
 */
export async function startPhone(account: Account) {
  turnOff();
  vi.resetModules();
  // The browser's storage accepts writes from the newest page only, which this fakes.
  let lose = (): void => undefined;
  vi.stubGlobal('navigator', { locks: { request: () => ({ catch: (lost: () => void) => void (lose = lost) }) } });
  await import('#/platform/store');
  vi.unstubAllGlobals();

  const [{ unlock, heldToken }, { sendPayment }, { estimate }, { startAfterCare, resume }] = await Promise.all([
    import('./readyWallet'),
    import('#/send/sendPayment'),
    import('#/send/engine/estimate'),
    import('#/send/afterCare'),
  ]);
  const [{ timing }, { keptTxs }, { inTurn }, { rowsOf }, { onToast }, { setCurrentRoute }, { setIsStaging }] =
    await Promise.all([
      import('#/chains/outbox/timing'),
      import('#/chains/kept'),
      import('#/foundation/timing/inTurn'),
      import('#/wallet/activity/sentPayments'),
      import('#/foundation/toast'),
      import('#/foundation/currentRoute'),
      import('#/foundation/services/useStaging'),
    ]);
  turnOff = () => {
    vi.stubGlobal('window', { addEventListener: () => undefined });
    lose();
    vi.unstubAllGlobals();
    // Staging has no pending payments, so the old instance does nothing.
    setIsStaging(true);
  };

  Object.assign(timing, {
    longestPoll: 500,
    explorerPoll: 200,
    blockPoll: 500,
    rebroadcast: 500,
    rejection: 1000,
    patience: 1000,
  });
  const toasts: string[] = [];
  onToast(({ text }) => toasts.push(text));
  await unlock(account);
  setCurrentRoute('wallet');
  startAfterCare(async () => ({}));

  const { wallet } = account;
  return {
    toasts,
    resume,
    /** All kept transactions, pending and finished. */
    keptTxs,
    /** Waits for broadcasts that are still running. A phone that was turned off begins no new ones. */
    broadcastsEnd: (txs: readonly KeptTx[]) =>
      Promise.all(txs.map(({ id }) => inTurn(`broadcast ${id}`, async () => undefined))),
    /** The history's status of each payment to this address. */
    news: (payee: string) =>
      keptTxs()
        .flatMap(rowsOf)
        .flatMap(({ toAddr, status }) => (toAddr === payee ? [status] : [])),
    /** Sends a payment like the send screen. */
    async pay(name: string, amount: string, payee: string) {
      const token = heldToken(name);
      const found = await estimate({ token, wallet });
      if (!found) throw new Error('No estimate');
      const fee = { amount: String(Number(found.fees.medium) / 10 ** found.token.decimals), token: found.token };
      return sendPayment({
        token,
        wallet,
        coinAmounts: [{ address: payee, amount }],
        fee: { ...fee, rates: found.rates },
      });
    },
  };
}

export type Phone = Awaited<ReturnType<typeof startPhone>>;

/** Replaces the stored transactions between two runs of the app. */
export async function storeTxs(txs?: readonly KeptTx[]): Promise<void> {
  const { saveData } = await import('#/foundation/storage/cache');
  await saveData('keptTxs', txs);
}

/** Restarts the app with other stored transactions. */
export async function restartWith(account: Account, txs: readonly KeptTx[]): Promise<Phone> {
  await storeTxs();
  await startPhone(account);
  await storeTxs(txs);
  return startPhone(account);
}
