import { vi } from 'vitest';
import type { Account } from './readyWallet';

let turnOff = (): void => undefined;

/**
 * The app on a phone, which can be ended at any moment: starting it again finds what was stored by then, and nothing else.
 * One of them runs at a time.
 */
export async function startPhone(account: Account) {
  turnOff();
  vi.resetModules();
  // The store takes what the newest page of a browser writes.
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
  const [{ timing }, { keptTxs }, { rowsOf }, { onToast }, { setCurrentRoute }, { setIsStaging }] = await Promise.all([
    import('#/chains/outbox/timing'),
    import('#/chains/kept'),
    import('#/wallet/activity/sentPayments'),
    import('#/foundation/toast'),
    import('#/foundation/currentRoute'),
    import('#/foundation/services/useStaging'),
  ]);
  turnOff = () => {
    vi.stubGlobal('window', { addEventListener: () => undefined });
    lose();
    vi.unstubAllGlobals();
    // The other environment has nothing to do.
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
    /** What is on its way, and what came of it. */
    keptTxs,
    /** What the history says of the payments to somebody. */
    news: (payee: string) =>
      keptTxs()
        .flatMap(rowsOf)
        .flatMap(({ toAddr, status }) => (toAddr === payee ? [status] : [])),
    /** Pays as the send screen does. */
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
