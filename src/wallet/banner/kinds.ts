import type { AddressTypes } from '#/foundation/enums';
import { keyKind } from '#/foundation/rules/wallets';
import type { WalletDetail } from '#/foundation/types';

type Kinds = AddressTypes | readonly AddressTypes[];

/** Whether a screen that accepts only some kinds of wallets accepts this one. */
export function isAccepted(wallet: Pick<WalletDetail, 'isPrivateKey'>, accepted: Kinds = []): boolean {
  const kind = keyKind(wallet);
  return !kind || accepted.length === 0 || [accepted].flat().includes(kind);
}
