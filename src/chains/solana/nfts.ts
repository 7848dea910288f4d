import type { NftItem, WalletDetail } from '#/foundation/types';
import type { SendSteps } from '../results';
import { deliver } from './delivery';
import { svmHandleTxError } from './errors';
import { svmSigner } from './keys';
import { toAddress } from './kit/addresses';
import { newTokenAccount, nftTransfer, solTransfer } from './kit/instructions';
import { signedBy, transactionOf } from './kit/transactions';
import { readSituation } from './situation';

/**
 * Sends an NFT to an address or a ".sol" name, and waits until nothing can undo it. Gives the transaction's id, or nothing
 * after a failure, which is shown.
 */
export async function handleSolanaNFTsTx(
  { tokenAddress }: Pick<NftItem, 'tokenAddress'>,
  walletDetail: WalletDetail,
  quantity: string,
  recipient: string,
  { onSigned, onBroadcast }: SendSteps = {},
): Promise<string | undefined> {
  try {
    const mint = toAddress(tokenAddress);
    const [signer, { node, from, receivers, lifetime, withoutAccount, terms }] = await Promise.all([
      svmSigner(walletDetail),
      readSituation(walletDetail.addressSolana, {
        selectedToken: { address: mint },
        coinAmounts: [{ address: recipient }],
      }),
    ]);
    const [to = from] = receivers;
    const instructions = [
      ...(withoutAccount.includes(to) ? [newTokenAccount(mint, to, from)] : []),
      nftTransfer(mint, { from, to, amount: BigInt(quantity) }),
      solTransfer({ from, to: terms.feeReceiver, amount: terms.platformFee }),
    ];
    return await deliver({
      node,
      lifetime,
      address: from,
      transaction: signedBy(signer, transactionOf(from, instructions, lifetime)),
      untilFinal: true,
      onSigned,
      onBroadcast: (id) => onBroadcast?.(id, quantity),
    });
  } catch (error) {
    svmHandleTxError(error);
    return undefined;
  }
}
