import type { Caller } from '#/foundation/api/request';
import { useStaging } from '#/foundation/services/useStaging';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';

/** Loads data about the user's account whenever the screen comes to the front. */
export function useOwnAnswer<Answer>(request: (caller: Caller) => Promise<Answer | undefined>) {
  const { authToken } = useUserWallet();
  const { isStaging } = useStaging();
  return useVisitAnswer(`${authToken} ${isStaging}`, () => request({ authToken, isStaging }));
}
