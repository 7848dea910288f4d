import { useEffect, useState, type ReactNode } from 'react';
import { View } from 'react-native';
import { covered } from '#/ui/frame/covered';
import { PopupRollup } from '#/ui/frame/PopupRollup';
import { onAuthoriseRequest, type AuthoriseRequest } from './authorise';
import { AuthoriseSheet } from './lock/AuthoriseSheet';

/** Shows the sheet that `authorise()` opens. Wraps the navigator, so that the sheet can cover every screen. */
export function AuthoriseHost({ children }: { children?: ReactNode }) {
  const [{ request, turn }, setShown] = useState<{ request?: AuthoriseRequest; turn: number }>({ turn: 0 });
  useEffect(() => onAuthoriseRequest((next) => setShown((shown) => ({ request: next, turn: shown.turn + 1 }))), []);
  return (
    <>
      <View {...covered(request !== undefined)} style={{ flex: 1 }}>
        {children}
      </View>
      <PopupRollup
        closeAction={request?.cancel}
        // A new key for each request: the previous sheet may still be closing, with its digits typed.
        contentScroll={request && <AuthoriseSheet key={turn} request={request} />}
      />
    </>
  );
}
