/*
 * Sends an order through one of two zap functions, chosen by the vault's type, and turns a failure
 * into a toast and an undefined result. The order's action selects both the contract method and
 * the wording.
 */
import type { Payer } from '#/chains/evm/payer';
import { loadChains } from '#/chains/load';
import { showToast } from '#/foundation/toast';
import { zapDualSided } from './dualSided';
import { writeOptions } from '#/chains/payOnce';
import { zapperOf, type Zap, type ZapOrder } from './order';

const words = {
  deposit: {
    action: 'zapIn',
    poor: 'Insufficient native token balance to deposit',
    failed: 'Something went wrong while depositing',
  },
  withdraw: {
    action: 'zapOut',
    poor: 'Insufficient native token balance to withdraw',
    failed: 'Something went wrong while withdrawing',
  },
} as const;

const zapSingle: Zap = async (order, contractSigned, { toAddress, vaultContracts }) => {
  const { token, entry, vaultAction, decimalAmount } = order;
  const zapper = contractSigned(zapperOf(order), vaultContracts.zapperStargateABI);
  const { action } = words[vaultAction];
  // Both methods take the token, the vault and the amount in this order. For `zapOut` the amount
  // counts vault shares.
  return zapper.write(action, [toAddress(token.id), toAddress(entry.vault.id), BigInt(decimalAmount)], writeOptions);
};

/** Sends an order to the zapper. Undefined if it failed; the user has been told then. */
export async function zaps(order: ZapOrder, { contractSigned }: Payer): Promise<{ isConfirmed: boolean } | undefined> {
  const chains = await loadChains();
  const { vault } = order.entry;
  try {
    const zap = vault.__typename === 'VaultStargate' ? zapSingle : zapDualSided;
    const { receipt } = await zap(order, contractSigned, chains);
    // Without a receipt the order was sent but isn't confirmed yet; `useZap` then shows another
    // note.
    return { isConfirmed: receipt !== undefined };
  } catch (error) {
    const { action, poor, failed } = words[order.vaultAction];
    console.debug(action, error);
    // `ownWords` comes first. Otherwise "Insufficient funds for gas", in upper or lower case,
    // gives `poor`, and other errors give `failed`.
    showToast(chains.ownWords(error) ?? (/insufficient funds/i.test(chains.errorWording(error)) ? poor : failed));
    return undefined;
  }
}
