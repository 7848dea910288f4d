import { useAppSelector } from '#/foundation/store/hooks';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';
import { askAsMember } from './login';

/**
 * Queries the governance API whenever the screen comes to the front, once the user is logged in and all variables are
 * known. If a reload fails, the former answer stays.
 */
export function useGovernanceQuery<Data>(query: string, variables: object | undefined) {
  const isMember = useAppSelector(({ userWallet }) => Boolean(userWallet.walletDetail?.vexaToken));
  const question = isMember ? JSON.stringify(variables) : undefined;
  return useVisitAnswer(question, () => askAsMember<Data>(query, variables), { keepsFormer: true });
}
