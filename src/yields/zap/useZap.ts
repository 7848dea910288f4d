/*
 * Drives the confirm button of a vault order. The hook reads the zapper's allowance for each new
 * order and derives from it whether the next press approves or zaps. Both steps share one press
 * handler, which first checks the wallet, obtains a payer and asks for authorisation. A granted
 * approval raises the stored allowance, so the following press sends the order and then leaves the
 * screen.
 */
import { useEffect, useState } from 'react';
import type { Payer } from '#/chains/evm/payer';
import { payOnce } from '#/chains/payOnce';
import { currentWallet } from '#/foundation/appState';
import { sameText } from '#/foundation/rules/wallets';
import { useLang } from '#/foundation/services/useLang';
import { useAlone } from '#/foundation/timing/alone';
import { showToast } from '#/foundation/toast';
import type { WalletDetail } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { authorise } from '#/vault/authorise';
import { useUserTokensData } from '#/wallet/useUserTokensData';
import { approve, readAllowance } from './approval';
import type { ZapOrder } from './order';
import { zaps } from './zaps';

/** Carries out an order in two steps, each with its own press: first the approval for the zapper, then the zap. */
export function useZap(order: ZapOrder | undefined, navigation: StackNavigation) {
  const { langText } = useLang();
  const { getAssetsEnabled } = useUserTokensData();
  const { alone, isBusy } = useAlone();
  const [isProved, setProved] = useState(false);
  const [isWorking, setWorking] = useState(false);
  // Until the first read ends, a positive amount counts as needing approval. A press in that time
  // goes to `allow`, which reads again before it asks for an approval.
  const [allowance, setAllowance] = useState('0');
  useEffect(() => {
    if (order) void readAllowance(order).then((allowed = '0') => setAllowance(allowed));
  }, [order]);

  // Compares whole base units: an allowance of '1500' covers an order of 1500, '1499' does not.
  // Without an order the amount is 0, which is covered.
  const covers = (allowed: string) => BigInt(allowed) >= BigInt(order?.decimalAmount ?? 0);
  const needsApproval = !covers(allowance);
  const openOverview = () => Navigation.goToOmbrelo(navigation);

  /** If the approval was refused, the user is told. */
  const isGranted = async (own: ZapOrder, payer: Payer): Promise<boolean> => {
    const answer = await approve(own, payer);
    if (answer === 'refused') showToast('Error while approving');
    return answer === 'granted';
  };
  const allow = async (own: ZapOrder, payer: Payer) => {
    // The allowance may suffice by now.
    const allowed = await readAllowance(own);
    if (allowed !== undefined && covers(allowed)) return setAllowance(allowed);
    if (!(await isGranted(own, payer))) return;
    // Equals the order's amount, so `needsApproval` turns false without another read and the next
    // press zaps.
    setAllowance(own.decimalAmount);
    showToast('Approved successfully');
  };
  const zap = async (own: ZapOrder, payer: Payer, wallet: WalletDetail) => {
    // An earlier order that was still pending may have used up the allowance.
    if (!(await isGranted(own, payer))) return;
    const sent = await zaps(own, payer);
    // After a failure the screen stays open, so the user can press again.
    if (!sent) return;
    void getAssetsEnabled({ thisWalletDetail: wallet });
    const { Deposit, Withdraw, Successful, funds_sent_note } = langText;
    if (sent.isConfirmed) showToast(fluent(`${own.vaultAction === 'deposit' ? Deposit : Withdraw} ${Successful}`));
    else showToast(funds_sent_note, 'long');
    openOverview();
  };
  const press = (): Promise<void> =>
    alone(async () => {
      const wallet = currentWallet();
      // The order was made for another wallet.
      if (!order || !wallet || !sameText(wallet.addressEVM, order.token.owner)) return openOverview();
      await payOnce({ app: 'vaults', chainId: order.entry.trade.chainId, wallet }, async (payer) => {
        // Asked once while the hook stays mounted: the zap that follows an approval skips it.
        if (!isProved && !(await authorise())) return;
        setProved(true);
        setWorking(true);
        try {
          await (needsApproval ? allow : zap)(order, payer, wallet);
        } finally {
          setWorking(false);
        }
      });
    });
  return { needsApproval, isBusy, isWorking, press };
}
