/*
 * Sends an NFT in one transaction that pays the platform fee too, so both happen or neither does.
 * The callback given to submitSolana reads the key and the chain's state side by side, then builds
 * and signs. The id that comes back is awaited and turned into a hash, and an error at any of
 * these steps ends in the catch.
 */
import type { NftItem, WalletDetail } from '#/foundation/types';
import { hashOf } from '../kept';
import { waitForTx } from '../outbox/outbox';
import { svmHandleTxError } from './errors';
import { svmSigner } from './keys';
import { toAddress } from './kit/addresses';
import { newTokenAccount, nftTransfer, solTransfer } from './kit/instructions';
import { signedBy, transactionOf } from './kit/transactions';
import { submitSolana } from './submit';
import { readPaymentContext } from './paymentContext';

/**
 * Sends an NFT to an address or a ".sol" name. Returns the transaction's id, maybe while it is still on its way.
 * Undefined after a failure, which is shown.
 */
export async function handleSolanaNFTsTx(
  { tokenAddress }: Pick<NftItem, 'tokenAddress'>,
  walletDetail: WalletDetail,
  quantity: string,
  recipient: string,
): Promise<string | undefined> {
  try {
    const mint = toAddress(tokenAddress);
    const { id } = await submitSolana(walletDetail.addressSolana, async () => {
      const [signer, { from, receivers, lifetime, withoutAccount, terms }] = await Promise.all([
        svmSigner(walletDetail),
        readPaymentContext(walletDetail.addressSolana, {
          selectedToken: { address: mint },
          coinAmounts: [{ address: recipient }],
        }),
      ]);
      const [to = from] = receivers;
      // The recipient's token account must exist before the transfer into it, so opening it comes
      // first, at the sender's expense.
      const instructions = [
        ...(withoutAccount.includes(to) ? [newTokenAccount(mint, to, from)] : []),
        nftTransfer(mint, { from, to, amount: BigInt(quantity) }),
        solTransfer({ from, to: terms.feeReceiver, amount: terms.platformFee }),
      ];
      // The sender is the fee payer here, whatever the context says in isRelayed.
      return { transaction: signedBy(signer, transactionOf(from, instructions, lifetime)), lifetime, purpose: 'none' };
    });
    return hashOf(await waitForTx(id, {}));
  } catch (error) {
    svmHandleTxError(error);
    return undefined;
  }
}
