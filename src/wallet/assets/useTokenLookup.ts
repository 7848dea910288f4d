/*
 * Finds the token for a typed address once typing has paused, and reports it as found, pending or
 * invalid. Each answer is stored with the query it belongs to, so the results returned are derived
 * by comparing that query with the current one, without a reset on every keystroke.
 */
import { useEffect, useState } from 'react';
import { useLang } from '#/foundation/services/useLang';
import { useLatest } from '#/foundation/timing/latest';
import { showToast } from '#/foundation/toast';
import type { UserToken } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import { useCustomTokens } from '../useCustomTokens';

/** Debounce: no error about a half-typed address. */
const typingMs = 500;

/** Looks up the token of an address when the user stops typing. Stale answers are dropped. */
export function useTokenLookup(tokenAddress: string, blockChain: number) {
  const { langText } = useLang();
  const { getTokenInfo } = useCustomTokens();
  const ask = useLatest();
  const [answer, setAnswer] = useState<{ of: string; token: UserToken | null | undefined }>();
  const of = `${blockChain} ${tokenAddress}`;
  const { Token, Address, Invalid, no_internet_note } = langText;
  const unknown = fluent(`${Token} ${Address} ${Invalid}`);

  useEffect(() => {
    // Called before the check for an empty address, so clearing the field also makes a running
    // request stale.
    const isWanted = ask();
    if (!tokenAddress) return undefined;
    const look = async () => {
      // A thrown error counts as a failed request (undefined), which shows the connection note;
      // null means that no such token exists.
      const token = await getTokenInfo({ tokenAddress, blockChain }).catch(() => undefined);
      if (!isWanted()) return;
      setAnswer({ of, token });
      if (!token) showToast(token === null ? unknown : no_internet_note, 'long');
    };
    const timer = setTimeout(() => void look(), typingMs);
    // Stops only a lookup that hasn't started. One already under way is dropped by isWanted.
    return () => clearTimeout(timer);
  }, [ask, getTokenInfo, of, tokenAddress, blockChain, unknown, no_internet_note]);

  // False from the first changed character, so isLooking covers the debounce as well as the
  // request.
  const isAnswered = answer?.of === of;
  return {
    token: (isAnswered && answer.token) || undefined,
    isLooking: tokenAddress !== '' && !isAnswered,
    isInvalid: isAnswered && answer.token === null,
  };
}
