import { currentWallet } from '#/foundation/appState';
import type { FeeLevels, UserToken, WalletDetail } from '#/foundation/types';
import { estimatedFees, type SVMFeeLevels } from './fees';
import { messageOf } from './kit/transactions';
import { paymentTransaction } from './payment';
import { checkRelay } from './relay';
import { readPaymentContext, type PaymentRequest } from './paymentContext';

/** Estimates the fee of a payment at each level. It needs no key, and doesn't depend on the amounts. */
export async function estFeeSVM({
  walletDetail = currentWallet(),
  ...request
}: PaymentRequest & {
  selectedToken: UserToken;
  walletDetail?: Pick<WalletDetail, 'addressSolana'> | null;
}): Promise<SVMFeeLevels> {
  const token = request.selectedToken;
  try {
    const context = await readPaymentContext(walletDetail?.addressSolana ?? '', request);
    const { node, terms, isRelayed, sol, topUp, accountRent } = context;
    const messageFee = (level: FeeLevels) => node.messageFee(messageOf(paymentTransaction(context, level)));
    // Some of these requests can be the same, and are then sent once.
    const [low, medium, high] = await Promise.all([
      messageFee('low'),
      messageFee('medium'),
      messageFee('high'),
      isRelayed && checkRelay(token),
    ]);
    return estimatedFees({
      ...terms,
      token,
      isRelayed,
      solBalance: sol,
      rent: token.isNativeToken ? topUp : accountRent,
      messageFees: { low, medium, high },
    });
  } catch (error) {
    console.debug('No fee estimate', error);
    return { low: '0', medium: '0', high: '0' };
  }
}
