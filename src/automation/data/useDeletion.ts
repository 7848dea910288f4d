import { useState } from 'react';
import { currentTexts } from '#/foundation/appState';
import { useAlone } from '#/foundation/timing/alone';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';

/** As long as the server has a portfolio, it trades with the user's keys: he must know. */
export function tellNotDeleted(): void {
  const { Delete, Failed } = currentTexts();
  showToast(fluent(`${Delete} ${Failed}`), 'long');
}

/** Deletes on the second press. */
export function useDeletion(remove: () => Promise<boolean>, done: () => void) {
  const { alone, isBusy } = useAlone();
  const [isAsked, setAsked] = useState(false);
  return {
    isAsked,
    ask: () => setAsked(!isAsked),
    isDeleting: isBusy,
    confirm: () =>
      void alone(async () => {
        if (!(await remove())) tellNotDeleted();
        done();
      }),
  };
}
