import { useEffect, useState } from 'react';
import { useLang } from '#/foundation/services/useLang';
import { FooterButtons } from '#/ui/frame/FooterButtons';
import { PopupRollup } from '#/ui/frame/PopupRollup';
import { onAuthoriseRequest, type AuthoriseRequest } from './authorise';
import { AuthoriseSheet } from './lock/AuthoriseSheet';

/** Draws what `authorise()` asks. Stands once, beside the navigator, so that every screen can be asked over. */
export function AuthoriseHost() {
  const { langText } = useLang();
  const [request, setRequest] = useState<AuthoriseRequest>();
  useEffect(() => onAuthoriseRequest(setRequest), []);
  return (
    <PopupRollup
      closeAction={request?.cancel}
      contentScroll={request && <AuthoriseSheet request={request} />}
      contentFixed={
        <FooterButtons
          buttons={{ light: { text: langText.Cancel, testId: 'authorise_cancel', action: request?.cancel } }}
        />
      }
    />
  );
}
