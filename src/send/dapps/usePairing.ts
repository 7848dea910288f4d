/*
 * Takes deep links while the screen has focus and acts on them: a pairing link connects a dApp,
 * and a request link marks the pending request that the dialogs should turn to. processLink waits
 * for WalletConnect to start before it uses the client. A proposal that follows from pairing
 * doesn't come back here, but arrives through the listeners that listenTo sets up.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { WC_METADATA } from '#/foundation/constants';
import { useAppSelector } from '#/foundation/store/hooks';
import { stateStore } from '#/foundation/store/stateStore';
import { showToast } from '#/foundation/toast';
import { setDeepLinkCache } from '#/shell/deepLinks';
import { startWC } from '#/shell/useWCData';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import { changeRequestState } from './requestStore';
import { requestKey } from './lib/queue';
import { readLink } from './lib/links';
import { isDuplicate } from './sessions';

/** In ms. */
const linkPause = 300;

/** Handles links to this screen and scanned codes. Returns true while it connects. */
export function usePairing(): boolean {
  const focused = useFocused();
  const link = useAppSelector(({ links }) => links.deepLink);
  const [isPairing, setPairing] = useState(false);
  const take = useEffectEvent(async (taken: string) => {
    // The link is cleared before the work starts, so that it isn't taken again when the screen
    // regains focus.
    void setDeepLinkCache('');
    setPairing(true);
    // Errors end here, so that the pairing state is reset after a failure, too.
    await processLink(taken).catch((error: unknown) => {
      if (!isDuplicate(error)) console.debug('No connection came of a link', error);
    });
    setPairing(false);
  });
  useEffect(() => {
    if (!focused || !link) return undefined;
    // If the focus or the link changes within the pause, the timer is cancelled. The link has not
    // been cleared by then, so it is taken on return.
    const timer = setTimeout(() => void take(link), linkPause);
    return () => clearTimeout(timer);
  }, [focused, link]);
  return isPairing;
}

async function processLink(link: string): Promise<void> {
  const { native, universal } = WC_METADATA.redirect;
  const wanted = readLink(link, [native, universal]);
  if (wanted.kind === 'invalid') showToast('Invalid WalletConnect Link');
  if (wanted.kind === 'outdated') showToast('Wallet Connect v1 is not supported');
  if (wanted.kind !== 'pairing' && wanted.kind !== 'request') return;

  await startWC();
  // Read this only after startWC: getState returns a snapshot, which would lack a client that is
  // set later.
  const { walletConnect, lang } = stateStore.getState();
  const client = walletConnect.walletKit;
  const { something_went_wrong_please, walletconnect_connecting_note } = lang.langData.langText;
  if (!client) {
    showToast(something_went_wrong_please);
  } else if (wanted.kind === 'pairing') {
    showToast(walletconnect_connecting_note);
    await client.pair({ uri: wanted.uri });
  } else {
    const request = client.getPendingSessionRequests().find(({ id }) => id === wanted.id);
    // If the request is no longer pending, this sets undefined and so also drops an earlier call.
    changeRequestState(() => ({ called: request && requestKey(request) }));
  }
}
