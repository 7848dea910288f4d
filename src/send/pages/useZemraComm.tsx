/*
 * Shows a web page in a web view and turns its messages into requests, of which one at a time is
 * open to the user. A message passes the origin check, is read, gets a number and enters the
 * queue; the payment or signing dialog then handles the open request through the functions in
 * `dialog`. When the page moves to another origin, its requests are dropped unless one is being
 * carried out. The place, the counter and the last settled id are refs, because callbacks that
 * outlive a render need their current values.
 */
import { useRef, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { loadChains } from '#/chains/load';
import { originOf } from '#/foundation/origin';
import { useLang } from '#/foundation/services/useLang';
import { stateStore } from '#/foundation/store/stateStore';
import { createAlone } from '#/foundation/timing/alone';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { useTheme } from '#/ui/atoms/useTheme';
import { ShowIframe } from '#/ui/web/ShowIframe';
import { usePageBack } from '#/ui/web/usePageBack';
import { useWalletBanner } from '#/wallet/useWalletBanner';
import type { PageDialog } from './dialog';
import { abandon, arrive, emptyQueue, proceed, readPageRequest, setBusy } from './lib/pageRequests';
import { ZEMRA_COMMUNICATION_JS, type MiniAppReply } from './lib/pageScript';
import { hasMoved, mayAsk, moveTo, type Place } from './lib/place';
import { usePaymentDialog } from './usePaymentDialog';
import { useSigningDialog } from './useSigningDialog';

interface Service {
  /** The address to load. */
  appURL: string;
  /** Every change reloads the page. */
  visit?: number;
  /** Every message of the page must carry this id. */
  serviceId: string;
  /**
   * The dialogs name this as the one who asks; the website they list comes from the request's
   * origin.
   */
  serviceName: string;
  /** Accepts requests from any page that is shown, not only from the one that was opened. */
  isTestBrowser?: boolean;
}

/** A web page that can request payments and signatures. */
export function useZemraComm({ appURL, visit, serviceId, serviceName, isTestBrowser = false }: Service) {
  const { height } = useWindowDimensions();
  const { colors } = useTheme();
  const { langText } = useLang();
  const pageBack = usePageBack();
  const [currentPageURL, setPageURL] = useState(appURL);
  const [pageLoading, setPageLoading] = useState(false);
  const [queue, setQueue] = useState(emptyQueue);
  const [isHeld, hold] = useState(false);
  // With an empty `opened`, `mayAsk` doesn't compare a request with the home origin. `isLoaded` is
  // kept here too, so that `moved` can tell a redirect during loading from the page that finally
  // loaded.
  const place = useRef<Place & { isLoaded: boolean }>({ opened: isTestBrowser ? '' : appURL, isLoaded: false });
  const count = useRef(0);
  const [alone] = useState(createAlone);
  // Request ids start at 1, so 0 matches none of them.
  const settled = useRef(0);

  // An error is only logged, and without a web view nothing is posted. The callers go on to settle
  // the request after a reply, and a page that can't be reached must not stop that.
  const post = (origin: string, answer: Omit<MiniAppReply, 'serviceId'>): void => {
    try {
      pageBack.refWeb.current?.post(JSON.stringify({ serviceId, ...answer }), origin);
    } catch (error) {
      console.debug('A page got no answer', error);
    }
  };

  const receiveData = async (text: string, from: string): Promise<void> => {
    const origin = originOf(from);
    const { isValidAddress } = await loadChains();
    // Checked after the wait, since the page may have moved while the chain code was loading.
    if (!mayAsk(place.current, origin)) return;
    const read = readPageRequest(text, { serviceId, isValidAddress, allChains: stateStore.getState().chain.allChains });
    // An invalid request is answered at once and never enters the queue, so the user sees no
    // dialog for it.
    if (read?.kind === 'invalid') {
      const { Transaction, Sign, Request, Invalid } = langText;
      const subject = read.request === 'tx_request' ? Transaction : Sign;
      post(origin, { request: read.request, type: 'invalid', error: fluent(`${subject} ${Request} ${Invalid}`) });
    } else if (read) {
      // Counted outside the updater, which React may run more than once. If request 1 is an open
      // payment and payments 2 and 3 arrive, 3 takes the place of 2 in the queue.
      const id = ++count.current;
      setQueue((before) => arrive(before, { ...read, id, origin }));
    }
  };

  const moved = (url: string): void => {
    const { isLoaded } = place.current;
    const next = moveTo(place.current, url, isLoaded);
    // The comparison needs the old place, so it has to come before the assignment below.
    if (hasMoved(place.current, next)) setQueue(abandon);
    place.current = { ...next, isLoaded };
    // Browsers hide the addresses of other sites, and an empty view has none.
    if (next.shown) setPageURL(url);
  };

  const { walletBanner, walletRollup } = useWalletBanner({ disableLink: true });
  // The check is made when the work starts, not when the button is pressed, so it also sees a
  // request that was settled in between.
  const answer: PageDialog['answer'] = ({ id }, work) =>
    void alone(async () => {
      if (settled.current !== id) await work();
    });
  // Opens the next request only if this one is still open. If the page was left during payment 4,
  // ending the busy state may already have opened request 5, and settling 4 must not remove that.
  const settle: PageDialog['settle'] = ({ id }) => {
    settled.current = id;
    setQueue((before) => (before.open?.id === id ? proceed(before) : before));
  };
  const reply: PageDialog['reply'] = ({ kind, origin }, told) =>
    post(origin, { request: kind === 'payment' ? 'tx_request' : 'sign_request', ...told });
  const dialog: PageDialog = {
    serviceId,
    serviceName,
    walletBanner,
    isBusy: queue.isBusy,
    hold,
    setBusy: (isBusy) => setQueue((before) => setBusy(before, isBusy)),
    answer,
    settle,
    // Settling marks the id, so a second press on cancel finds the request settled and sends no
    // second reply.
    refuse: (request, error) =>
      answer(request, async () => {
        reply(request, { type: 'canceled', error });
        showToast(error);
        settle(request);
      }),
    reply,
  };
  const { open } = queue;
  // Both hooks run on every render, as React requires; the one whose kind isn't open gets
  // undefined.
  const payment = usePaymentDialog(open?.kind === 'payment' ? open : undefined, dialog);
  const signing = useSigningDialog(open?.kind === 'signing' ? open : undefined, dialog);

  return {
    popupRollup: walletRollup ?? payment ?? signing,
    currentPageURL,
    pageLoading,
    txLoading: queue.isBusy,
    /** A payment is being sent, but no node has it yet: the user must not leave. */
    isHeld,
    zemraIframe: (
      <View style={{ width: '90%', height: Math.min(525, height * 0.6) }}>
        <ShowIframe
          key={visit}
          url={appURL || 'about:blank'}
          {...pageBack}
          script={ZEMRA_COMMUNICATION_JS}
          handleWebViewMessage={(text, from) => void receiveData(text, from)}
          setURL={moved}
          setLoading={(isLoading) => {
            // Written straight to the ref, so that `moved` sees it even before the next render.
            place.current.isLoaded = !isLoading;
            setPageLoading(isLoading);
          }}
          containerStyle={{ borderColor: colors.listBorder }}
        />
      </View>
    ),
  };
}
