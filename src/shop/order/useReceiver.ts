import { getAddressType } from '#/foundation/rules/tokens';
import type { UserToken } from '#/foundation/types';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';
import { kestroAPI } from '../data/kestroAPI';

/** The store's address for a payment in a token. The fee depends on it: a first payment to an address can cost more. */
export function useReceiver(token: UserToken | undefined): string | undefined {
  const { answer: wallets } = useVisitAnswer(token && 'receivers', kestroAPI.kestroWallets, { keepsFormer: true });
  return token && wallets?.[getAddressType(token).chainType];
}
