import { useCallback, useEffect, useState } from 'react';
import { useLatest } from '#/foundation/services/latest';
import { useStaging } from '#/foundation/services/useStaging';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import { useFocused } from '#/ui/navigation/ScreenNavigation';

type Request<Answer> = (caller: { authToken: string | null; isStaging?: boolean }) => Promise<Answer | undefined>;

/**
 * What the backend has to say about this account. Asked whenever the screen comes to the front, as its figures may have
 * changed behind it. An answer that doesn't come leaves nothing: figures of earlier could be taken for today's.
 */
export function useOwnAnswer<Answer>(request: Request<Answer>) {
  const { authToken } = useUserWallet();
  const { isStaging } = useStaging();
  const focused = useFocused();
  const ask = useLatest();
  const [answer, setAnswer] = useState<Answer>();
  const [loading, setLoading] = useState(true);

  const load = useCallback(async (): Promise<Answer | undefined> => {
    const isWanted = ask();
    setLoading(true);
    const fresh = await request({ authToken, isStaging });
    if (isWanted()) {
      setAnswer(fresh);
      setLoading(false);
    }
    return fresh;
  }, [ask, request, authToken, isStaging]);

  useEffect(() => {
    if (!focused) return undefined;
    const timer = setTimeout(() => void load(), 50);
    return () => clearTimeout(timer);
  }, [focused, load]);
  return { answer, loading, load };
}
