import { useEffect, useState } from 'react';
import { PopupRollup } from '#/ui/frame/PopupRollup';
import { onAuthoriseRequest, type AuthoriseRequest } from './authorise';
import { AuthoriseSheet } from './lock/AuthoriseSheet';

/** Draws what `authorise()` asks. Stands once, beside the navigator, so that the user can be asked over every screen. */
export function AuthoriseHost() {
  const [request, setRequest] = useState<AuthoriseRequest>();
  useEffect(() => onAuthoriseRequest(setRequest), []);
  return <PopupRollup closeAction={request?.cancel} contentScroll={request && <AuthoriseSheet request={request} />} />;
}
