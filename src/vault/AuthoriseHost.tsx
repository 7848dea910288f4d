import { useEffect, useState } from 'react';
import { PopupRollup } from '#/ui/frame/PopupRollup';
import { onAuthoriseRequest, type AuthoriseRequest } from './authorise';
import { AuthoriseSheet } from './lock/AuthoriseSheet';

/** Draws what `authorise()` asks. Stands once, beside the navigator, so that the user can be asked over every screen. */
export function AuthoriseHost() {
  const [{ request, turn }, setShown] = useState<{ request?: AuthoriseRequest; turn: number }>({ turn: 0 });
  useEffect(() => onAuthoriseRequest((next) => setShown((shown) => ({ request: next, turn: shown.turn + 1 }))), []);
  return (
    <PopupRollup
      closeAction={request?.cancel}
      // The last sheet may still be on its way out, with its boxes full.
      contentScroll={request && <AuthoriseSheet key={turn} request={request} />}
    />
  );
}
