/*
 * Keeps the chosen verdict of a coin list, and describes the button and the menu for choosing it.
 * Both are plain objects for the list to draw. The choice is stored as a position among the
 * options, and the status for the server is derived from it on each render.
 */
import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { useTheme } from '#/ui/atoms/useTheme';
import type { TopModal } from '#/ui/lists/MainListType';
import type { TopIcon } from '#/ui/lists/TopIcons';
import { getStatusColor, getStatusConstantFromLabel, getStatusOptions } from '../lib/portfolioDisplay';

/** Filters a list of coins by verdict. */
export function useStatusFilter() {
  const { colors } = useTheme();
  const { langText } = useLang();
  const [isOpen, setOpen] = useState(false);
  // A position and not a label, so the choice doesn't depend on the language of the labels.
  const [option, choose] = useState(0);
  const options = getStatusOptions(langText);
  const label = options[option] ?? '';

  const topIconRight: TopIcon = {
    icon: ImageUri.filterIcon,
    iconText: label,
    action: () => setOpen(!isOpen),
    testId: 'token_status_dropdown',
  };
  const topModalRight: TopModal = {
    open: isOpen,
    close: () => setOpen(false),
    modalData: options.map((t1, index) => {
      // Without a status, as for the option that means all, the entry has no dot.
      const status = getStatusConstantFromLabel(t1, langText);
      return {
        t1,
        noTextBold: true,
        iconSize: 16,
        dot: status ? getStatusColor(status, colors) : undefined,
        selected: index === option,
        // Choosing also closes the menu.
        action: () => {
          choose(index);
          setOpen(false);
        },
      };
    }),
  };
  /** Empty: all. */
  const status = getStatusConstantFromLabel(label, langText);
  return { status, topIconRight, topModalRight };
}
