/** What the wallet answers, once for each request that it handled. */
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
 * Runs in a web page after each load and hands its requests to the app, letter by letter. Other pages can post to this
 * window too, from frames for example: nobody else speaks in its name. Our replies pass through the same window and come
 * back; they ask for nothing, so that ends there. Android can run this more than once in a page: who listens already says
 * so, or a request would come up twice. The web view wants `true` at the end.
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
