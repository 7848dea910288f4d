import { useEffect, useEffectEvent, useState } from 'react';
import { WC_METADATA } from '#/foundation/constants';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { useAppSelector } from '#/foundation/store/hooks';
import type { WalletKitClient } from '#/foundation/store/sections/walletConnect';
import { stateStore } from '#/foundation/store/stateStore';
import { showToast } from '#/foundation/toast';
import { setDeepLinkCache } from '#/shell/deepLinks';
import { startWC, useWCData } from '#/shell/useWCData';
import { useTheme } from '#/ui/atoms/useTheme';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import { useCustomTokens } from '#/wallet/useCustomTokens';
import { attend } from './attend';
import { addNotice, changeDesk, useDesk } from './desk';
import { noticeDialog, proposalDialog, requestDialog, type DialogContext } from './dialogs';
import { inFront, keyOf, requestKey, type Waiting } from './lib/line';
import { readLink } from './lib/links';
import { outlineOf, type Outline } from './outline';
import { isDuplicate } from './sessions';
import { useRest } from './useRest';
import type { WalletSelectModalProps } from './WalletSelectModal';

const nothing: WalletSelectModalProps = { title: '' };

/** The wallet's side of WalletConnect, for the one screen that shows it. */
export function useWCTx() {
  const { colors } = useTheme();
  const { langText: texts } = useLang();
  const { curSign: sign, curRate: rate } = useCur();
  const focused = useFocused();
  const isUnlocked = useAppSelector(({ passcode }) => Boolean(passcode.passCodeDetail.password));
  const { walletKit: client } = useWCData();
  const isPairing = usePairing();
  const { underWay } = useDesk();

  useEffect(() => {
    if (focused && client) attend(client);
  }, [focused, client]);

  // Whatever came of the last visit is told by now.
  useEffect(() => changeDesk(() => ({ notices: [] })), []);

  const waiting = useWaiting(focused && isUnlocked ? client : null);
  const outline = useOutline(client, waiting);
  const context = client && { client, colors, texts, cur: { sign, rate } };
  return {
    txInProgress: isPairing || underWay.size > 0 || (waiting?.kind === 'request' && !outline),
    customDialogParams: (waiting && context && dialogOf(waiting, outline, context)) ?? nothing,
    /** Asks whether a dApp is to be disconnected. */
    sessionDisconnect: ({ sessionName, session }: { sessionName: string; session: { topic: string } }): void =>
      addNotice({ kind: 'disconnect', topic: session.topic, name: sessionName }),
  };
}

function dialogOf(
  waiting: Waiting,
  outline: Outline | undefined,
  context: DialogContext,
): WalletSelectModalProps | undefined {
  const shown = { isVisibleModal: true };
  if (waiting.kind === 'proposal') return { ...shown, ...proposalDialog(waiting.proposal, context) };
  if (waiting.kind !== 'request') return { ...shown, ...noticeDialog(waiting, context) };
  return outline && { ...shown, ...requestDialog(waiting.request, outline, context) };
}

/** What the user has before him. It changes only once he has answered, or when it has no more use. */
function useWaiting(client: WalletKitClient | null): Waiting | undefined {
  const { isReady, proven, notices, underWay, isAtWork, called } = useDesk();
  const [open, setOpen] = useState<string>();
  const next =
    client &&
    !isAtWork &&
    inFront([open, called], {
      notices,
      requests: isReady ? client.getPendingSessionRequests() : [],
      proposals: Object.values(client.getPendingSessionProposals()),
      proven,
      underWay,
      sessions: Object.keys(client.getActiveSessions()),
    });
  const key = next ? keyOf(next) : undefined;
  useRest(key, setOpen);
  return next && key === open ? next : undefined;
}

/** What has to be known of a request before it can be shown. */
function useOutline(client: WalletKitClient | null, waiting: Waiting | undefined): Outline | undefined {
  const { getTokenInfo } = useCustomTokens();
  const [known, setKnown] = useState<{ key: string; outline: Outline }>();
  const key = waiting && keyOf(waiting);
  const look = useEffectEvent(async (): Promise<Outline | undefined> => {
    if (!client || waiting?.kind !== 'request') return undefined;
    return outlineOf(client, waiting.request, getTokenInfo).catch((error: unknown): Outline => {
      console.debug('A request could not be read', error);
      return { refusal: 'damaged' };
    });
  });
  useEffect(() => {
    let isWanted = true;
    void look().then((outline) => {
      if (isWanted && key && outline) setKnown({ key, outline });
    });
    return () => {
      isWanted = false;
    };
  }, [key]);
  return known?.key === key ? known?.outline : undefined;
}

const linkPause = 300;

/** Takes up the links that lead to this screen, and scanned codes. True while it connects. */
function usePairing(): boolean {
  const focused = useFocused();
  const link = useAppSelector(({ links }) => links.deepLink);
  const [isPairing, setPairing] = useState(false);
  const take = useEffectEvent(async (taken: string) => {
    void setDeepLinkCache('');
    setPairing(true);
    await processLink(taken).catch((error: unknown) => {
      if (!isDuplicate(error)) console.debug('No connection came of a link', error);
    });
    setPairing(false);
  });
  useEffect(() => {
    if (!focused || !link) return undefined;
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
    changeDesk(() => ({ called: request && requestKey(request) }));
  }
}
