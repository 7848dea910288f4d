import { currentWallet, isStaging } from '#/foundation/appState';
import { getChainId } from '#/foundation/config';
import { CoinType } from '#/foundation/enums';
import { inTurn } from '#/foundation/timing/inTurn';
import { hashOf } from '../kept';
import type { Sent, SendSteps } from '../results';
import { waitForTx, rebroadcastEarlier, submit } from '../outbox/outbox';
import { toBTC } from './amounts';
import { btcError, BTCError } from './errors';
import { btcTx, outpoint, type BTCOrder } from './order';
import { signWith } from './signing';

/**
 * Pays one or several recipients in one transaction, and waits until an explorer has it: blocks are too rare to wait
 * for. A failure is shown, never thrown.
 */
export async function btcSend({
  walletDetail = currentWallet(),
  purposeOf,
  onBroadcast,
  patience,
  isWanted = () => true,
  ...order
}: BTCOrder & Omit<SendSteps, 'until'>): Promise<Sent> {
  const testnet = isStaging();
  try {
    if (!walletDetail) throw new Error('There is no wallet');
    const { addressBTC: address } = walletDetail;
    const chainId = getChainId(CoinType.BITCOIN, testnet);
    // In turn: two payments at the same moment would select the same coins.
    const signed = await inTurn(`bitcoin ${address}`, async () => {
      // The new payment may need the change of an earlier one. If that can't be sent, other coins may do.
      await rebroadcastEarlier(chainId, address).catch(() => undefined);
      const plan = await btcTx({ ...order, walletDetail }, testnet);
      if (!isWanted()) return undefined;
      if (plan.error) throw new BTCError(plan.error);
      const { hash, signedForm } = await signWith(walletDetail, plan, testnet);
      const sum = toBTC(plan.amountSentSATs);
      const parts = order.coinAmounts.map((part, _, { length }) => (length > 1 ? part : { ...part, amount: sum }));
      await submit({
        id: hash,
        chainId,
        address,
        signedForm,
        uses: plan.inputs.map(outpoint),
        since: 0,
        fee: plan.feeSats.toString(),
        purpose: purposeOf?.(parts) ?? {},
      });
      return { id: hash, amountSent: sum };
    });
    if (!signed) return {};
    const { id, amountSent } = signed;
    const told = (hash: string) => onBroadcast?.(hash, amountSent);
    const tx = await waitForTx(id, { onBroadcast: told, until: 'sent', patience });
    return { txHash: hashOf(tx), amountSent, gasFee: tx.fee, isConfirmed: tx.state === 'confirmed' };
  } catch (error) {
    // Other errors come from code that handled the key, so their messages are not shown.
    btcError(error instanceof BTCError ? error : 'signing_failed');
    return {};
  }
}
