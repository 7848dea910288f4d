/*
 * Picks the one WalletConnect dialog that the screen shows and builds its props. useWaiting
 * chooses among the notices in the request store and the client's pending requests and proposals,
 * useOutline loads the details if the choice is a request, and dialogOf turns both into props. The
 * client's lists are not React state: after a change in them, changeRequestState has to be called
 * so that this hook runs again and reads them afresh.
 */
import { useEffect, useState } from 'react';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { useAppSelector } from '#/foundation/store/hooks';
import type { WalletKitClient } from '#/foundation/store/sections/walletConnect';
import { useWCData } from '#/shell/useWCData';
import { useTheme } from '#/ui/atoms/useTheme';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import { listenTo } from './listen';
import { addNotice, changeRequestState, useRequestState } from './requestStore';
import { noticeDialog, proposalDialog, requestDialog, type DialogContext } from './dialogs';
import { inFront, keyOf, type Waiting } from './lib/queue';
import { requestNotes } from './lib/requestNotes';
import type { Outline } from './outline';
import { useOutline } from './useOutline';
import { usePairing } from './usePairing';
import { useRest } from './useRest';
import type { WalletSelectModalProps } from './WalletSelectModal';

/**
 * With no isVisibleModal set, this stands for "no dialog". Being a constant, it stays the same
 * object from one render to the next.
 */
const nothing: WalletSelectModalProps = { title: '' };

/** The requests and sessions of WalletConnect, for the one screen that shows them. */
export function useWCTx() {
  const { colors } = useTheme();
  const { langText, getLangSy } = useLang();
  // Where both have the same key, the text from requestNotes wins.
  const texts = { ...langText, ...requestNotes[getLangSy()] };
  const { curSign: sign, curRate: rate } = useCur();
  const focused = useFocused();
  const isUnlocked = useAppSelector(({ passcode }) => Boolean(passcode.passCodeDetail.password));
  const { walletKit: client } = useWCData();
  const isPairing = usePairing();
  const { underWay } = useRequestState();

  // This runs again each time the screen gets the focus. listenTo adds its listeners once per
  // client, but it learns the sessions and calls finishDappPayments every time.
  useEffect(() => {
    if (focused && client) listenTo(client);
  }, [focused, client]);

  // Notices of the last visit are outdated.
  useEffect(() => changeRequestState(() => ({ notices: [] })), []);

  // Without focus or while locked, null goes in and nothing is waiting, so no dialog opens and no
  // outline is loaded.
  const waiting = useWaiting(focused && isUnlocked ? client : null);
  const outline = useOutline(client, waiting);
  const context = client && { client, colors, texts, cur: { sign, rate } };
  // A request without its outline counts as in progress and has no dialog yet. Proposals and
  // notices need no outline and can appear at once.
  return {
    txInProgress: isPairing || underWay.size > 0 || (waiting?.kind === 'request' && !outline),
    customDialogParams: (waiting && context && dialogOf(waiting, outline, context)) ?? nothing,
    /** Asks the user whether to disconnect a dApp. */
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
  // Whatever is neither a proposal nor a request is a notice, so a new kind of Waiting would end
  // up here.
  if (waiting.kind !== 'request') return { ...shown, ...noticeDialog(waiting, context) };
  return outline && { ...shown, ...requestDialog(waiting.request, outline, context) };
}

/** The request, proposal or notice on the screen. It stays until the user has answered it or it is outdated. */
function useWaiting(client: WalletKitClient | null): Waiting | undefined {
  const { isReady, proven, notices, underWay, isAtWork, called } = useRequestState();
  const [open, setOpen] = useState<string>();
  // While confirmed work is being carried out, nothing is next. Requests are also held back until
  // isReady, whereas notices and proposals don't wait for it.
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
  // useRest passes the key to setOpen only after the pause, and until then key and open differ, so
  // nothing shows. If dialog A goes away and B is next, B appears 500 ms later; if B arrives 200
  // ms after A has gone, it waits the remaining 300 ms.
  const key = next ? keyOf(next) : undefined;
  useRest(key, setOpen);
  return next && key === open ? next : undefined;
}
