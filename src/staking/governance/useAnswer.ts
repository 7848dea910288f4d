import { useEffect, useEffectEvent, useState } from 'react';
import { useLatest } from '#/foundation/services/latest';
import { useAppSelector } from '#/foundation/store/hooks';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import { askAsMember } from './login';

/**
 * What the governance API answers to a query, asked when the screen comes to the front: for who has logged in, and once
 * all variables are known. What can't be loaded stays as it was.
 */
export function useAnswer<Data>(query: string, variables: object | undefined) {
  const focused = useFocused();
  const isMember = useAppSelector(({ userWallet }) => Boolean(userWallet.walletDetail?.vexaToken));
  const [known, setKnown] = useState<{ asked: string; data: Data }>();
  const ask = useLatest();

  const asked = JSON.stringify(variables);
  const load = async (): Promise<void> => {
    const isWanted = ask();
    const data = await askAsMember<Data>(query, variables);
    if (data && isWanted()) setKnown({ asked, data });
  };
  const show = useEffectEvent(() => void load());
  const isReady = asked !== undefined && focused && isMember;
  useEffect(() => {
    const timer = isReady ? setTimeout(() => show()) : undefined;
    return () => clearTimeout(timer);
  }, [isReady, asked]);
  return { answer: known?.asked === asked ? known?.data : undefined, load };
}
