import { getAddressType } from '#/foundation/rules/tokens';
import type { UserToken } from '#/foundation/types';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';
import { kestroAPI } from '../data/kestroAPI';

/** Whom a payment in a token goes to, for its fee: a first payment to somebody can cost more than later ones. */
export function useReceiver(token: UserToken | undefined): string | undefined {
  const { answer: wallets } = useVisitAnswer(token && 'receivers', kestroAPI.kestroWallets, { keepsFormer: true });
  return token && wallets?.[getAddressType(token).chainType];
}
