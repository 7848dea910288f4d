/** The wallet's reply, sent once for each request that it handled. */
export interface MiniAppReply {
  serviceId: string;
  request: 'tx_request' | 'sign_request';
  type: 'completed' | 'canceled' | 'invalid' | 'failed';
  error?: string;
  txHash?: string;
  walletAddress?: string;
  signedHash?: string;
}

/**
 * Runs in a web page after each load, and passes its requests on to the app unchanged. Other pages, such as frames, can
 * post to this window as well, so only messages of the page's own origin count. Our replies arrive in the same window;
 * they ask for nothing, so the app ignores them. Android can run the script more than once in a page, so it first asks
 * whether a listener exists: otherwise each request would come twice. The web view requires `true` at the end.
 */
export const ZEMRA_COMMUNICATION_JS = `(function () {
  var ask = 'zemra-listens';
  if (!window.dispatchEvent(new Event(ask, { cancelable: true }))) return;
  window.addEventListener(ask, function (event) { event.preventDefault(); });
  window.addEventListener('message', function (event) {
    if (typeof event.data !== 'string' || event.origin !== window.location.origin) return;
    try {
      var message = JSON.parse(event.data);
      if (message && message.serviceId) window.ReactNativeWebView.postMessage(event.data);
    } catch (notForUs) {}
  });
})();
true;`;
