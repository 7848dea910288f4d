import { invalidAddress } from '#/chains/invalidAddress';
import { getAddressType } from '#/foundation/rules/tokens';
import { showToast } from '#/foundation/toast';
import type { UserToken } from '#/foundation/types';
import { isTokenItself, refusalOf, spendableOf } from '../lib/checks';
import { tellFailure } from './tellFailure';

export interface Checked {
  amountToSend: string | number | undefined;
  recipientAddress: string | undefined;
  /** Tells the user why the payment can't be sent. */
  showError?: boolean;
  /** When absent, the address is checked here. */
  addressInvalid?: boolean;
}

/** Whether an amount can be sent to an address, fee aside. */
export async function checkSend(
  token: UserToken,
  confirmedBTC: string,
  { amountToSend, recipientAddress, showError, ...known }: Checked,
): Promise<boolean> {
  try {
    const { chainType } = getAddressType(token);
    const isAddressInvalid =
      isTokenItself(token, recipientAddress) ||
      (known.addressInvalid ?? (await invalidAddress({ recipientAddress, chainType })));
    const refusal =
      refusalOf(token, amountToSend, spendableOf(token, confirmedBTC)) ??
      (isAddressInvalid ? 'Wallet address is invalid' : undefined);
    if (showError) showToast(refusal, isAddressInvalid ? 'short' : 'long');
    return refusal === undefined;
  } catch (error) {
    if (showError) await tellFailure(error);
    return false;
  }
}
