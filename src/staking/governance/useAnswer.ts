import { useAppSelector } from '#/foundation/store/hooks';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';
import { askAsMember } from './login';

/**
 * What the governance API answers to a query: for who has logged in, and once all variables are known. What can't be
 * loaded stays as it was.
 */
export function useAnswer<Data>(query: string, variables: object | undefined) {
  const isMember = useAppSelector(({ userWallet }) => Boolean(userWallet.walletDetail?.vexaToken));
  const question = isMember ? JSON.stringify(variables) : undefined;
  return useVisitAnswer(question, () => askAsMember<Data>(query, variables), { keepsFormer: true });
}
