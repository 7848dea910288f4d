import { useState } from 'react';
import { currentTexts } from '#/foundation/appState';
import { useAlone } from '#/foundation/timing/alone';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';

/** Tells the user that deleting failed: the server may still trade with his keys. */
export function tellNotDeleted(): void {
  const { Delete, Failed } = currentTexts();
  showToast(fluent(`${Delete} ${Failed}`), 'long');
}

/** Deletes after a confirmation: the first press only asks. */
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
