import type { AddressTypes } from '#/foundation/enums';
import { keyKind } from '#/foundation/rules/wallets';
import type { WalletDetail } from '#/foundation/types';

type Kinds = AddressTypes | readonly AddressTypes[];

/** Whether a wallet serves a screen that takes only some kinds. */
export function isAccepted(wallet: Pick<WalletDetail, 'isPrivateKey'>, accepted: Kinds = []): boolean {
  const kind = keyKind(wallet);
  return !kind || accepted.length === 0 || [accepted].flat().includes(kind);
}
