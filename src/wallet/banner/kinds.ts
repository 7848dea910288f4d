import type { AddressTypes } from '#/foundation/enums';
import type { WalletDetail } from '#/foundation/types';

type Kinds = AddressTypes | readonly AddressTypes[];

/** The chain family of a wallet that was made of one key; a phrase has all of them. */
export const kindOf = ({ isPrivateKey }: Pick<WalletDetail, 'isPrivateKey'>): AddressTypes | undefined =>
  isPrivateKey === true ? 'EVM' : isPrivateKey || undefined;

/** Whether a wallet serves a screen that takes only some kinds. */
export function isAccepted(wallet: Pick<WalletDetail, 'isPrivateKey'>, accepted: Kinds = []): boolean {
  const kind = kindOf(wallet);
  return !kind || accepted.length === 0 || [accepted].flat().includes(kind);
}
