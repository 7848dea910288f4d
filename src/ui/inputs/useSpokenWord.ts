import { useState } from 'react';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import type { LangText } from '#/i18n/keys';
import { useFocused } from '../navigation/ScreenNavigation';
import { useSpoken } from './useSpoken';

/** Whether a caption says more than that the app is loading, or what the button will do. */
const isReason = (word: string, { Confirm, Loading, Updating, Quote, in_progress }: LangText): boolean =>
  word.startsWith(in_progress) ||
  !(word.endsWith('...') || [Confirm, Loading, fluent(`${Updating} ${Quote}`)].includes(word));

/**
 * A disabled button's caption tells why it is disabled: "Low ETH Balance". This announces a new caption to users of
 * screen readers, whose focus is still in the amount field. The button's usual caption, such as "Buy Now", isn't
 * announced.
 */
export function useSpokenWord(word: string | undefined, isDisabled: boolean): void {
  const { langText } = useLang();
  const isInFront = useFocused();
  const [usual, setUsual] = useState(word);
  if (!isDisabled && word !== usual) setUsual(word);
  const isNews = isInFront && isDisabled && word !== undefined && word !== usual;
  useSpoken(isNews && isReason(word, langText) ? word : undefined);
}
