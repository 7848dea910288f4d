import { currentWallet, isStaging } from '#/foundation/appState';
import { getChainId } from '#/foundation/config';
import { CoinType } from '#/foundation/enums';
import { inTurn } from '#/foundation/inTurn';
import { changeKept, keepTx } from '../kept';
import { tell, type SendSteps, type SentPart } from '../results';
import { isTaproot } from './addresses';
import { toBTC } from './amounts';
import { broadcast } from './broadcast';
import { btcError, BTCError } from './errors';
import { btcTx, markSpent, type BTCOrder } from './order';
import { readStatus } from './reads';
import { signWith, type SignedPayment } from './signing';
import { blockcypher } from './sources/blockcypher';
import { blockstream, mempool } from './sources/esplora';

/** Empty when nothing was sent. */
export interface BTCSent {
  txHash?: string;
  /** The sum for all recipients, in BTC. */
  amountSent?: string;
  /** Satoshis */
  gasFee?: string;
  sent?: readonly SentPart[];
}

/** Pays one or several recipients in one transaction. A failure is shown, never thrown. */
export async function btcSend({
  walletDetail = currentWallet(),
  purpose = {},
  onSigned,
  onBroadcast,
  ...order
}: BTCOrder & SendSteps): Promise<BTCSent> {
  const testnet = isStaging();
  try {
    if (!walletDetail) throw new Error('There is no wallet');
    // Two payments at the same moment would choose the same coins.
    return await inTurn(`bitcoin ${walletDetail.addressBTC}`, async () => {
      const plan = await btcTx({ ...order, walletDetail }, testnet);
      if (plan.error) throw new BTCError(plan.error);
      const signed = await signWith(walletDetail, plan, testnet);
      const { hash: id, signedForm } = signed;
      const { addressBTC: address } = walletDetail;
      await onSigned?.(id, signedForm);
      await keepTx({ id, chainId: getChainId(CoinType.BITCOIN, testnet), address, signedForm, purpose });
      const isHeard = await handOver(signed, address, testnet).catch(async (error: unknown) => {
        await changeKept(id, () => undefined);
        throw error;
      });
      if (isHeard) await changeKept(id, (tx) => (purpose.order ? { ...tx, state: 'confirmed' } : undefined));
      markSpent(plan.inputs);

      const txHash = signed.hash;
      const amountSent = toBTC(plan.amountSentSATs);
      if (isHeard) tell(onBroadcast, txHash, amountSent);
      const sent = order.coinAmounts.map(({ address, amount }, _, { length }) => ({
        address,
        amount: length > 1 ? amount : amountSent,
        txHash,
      }));
      return { txHash, amountSent, gasFee: plan.feeSats.toString(), sent };
    });
  } catch (error) {
    // What else fails had the key in hand: its words are not for anyone.
    btcError(error instanceof BTCError ? error : 'signing_failed');
    return {};
  }
}

/**
 * Sends a payment that was signed before, after a restart for example. However often that happens, the chain carries it
 * out once. False: nobody answers. Rejects when it is refused.
 */
export const btcSendSigned = (signed: SignedPayment): Promise<boolean> => handOver(signed, '', isStaging());

function handOver(signed: SignedPayment, sender: string, testnet: boolean): Promise<boolean> {
  // BlockCypher knows no taproot.
  const carriers = isTaproot(sender)
    ? [mempool(testnet), blockstream(testnet)]
    : [blockcypher(testnet), blockstream(testnet), mempool(testnet)];
  return broadcast(signed, carriers, (id) => readStatus(id, testnet));
}
