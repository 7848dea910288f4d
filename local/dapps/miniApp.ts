import { ZEMRA_COMMUNICATION_JS } from '../../src/send/pages/lib/pageScript.ts';
import { htmlPage } from '../html.ts';
import type { Handler } from '../httpServer.ts';
import { tokenOn } from '../tokens.ts';
import { merchant, thief } from './requests.ts';

const usdt = tokenOn(1, 'USDT').address;

const payment = {
  serviceId: 'zemra_test',
  request: 'tx_request',
  chainId: 1,
  receivingAddress: merchant,
  tokenAddress: usdt,
  tokenSymbol: 'USDT',
  description: 'Dates from Medina',
  requiredAmount: 2,
};
/** A phishing attempt: the long description hides what the payment is for. */
const theft = { ...payment, receivingAddress: thief, requiredAmount: 1000, description: 'FREE DATES! '.repeat(24) };
const signature = {
  serviceId: 'zemra_test',
  request: 'sign_request',
  messageToSign: 'Sign in to Souq',
  description: '',
};

/**
 * Browsers don't let an app run scripts in pages of another origin, so these pages include the page script themselves.
 * In a page of its own origin, the app injects it as on a phone.
 */
const pageScript = `<script>
  let isReached = parent === window;
  try { isReached ||= Boolean(parent.document); } catch {}
  if (!isReached) {
    window.ReactNativeWebView = { postMessage: (text) => parent.postMessage(text, '*') };
    ${ZEMRA_COMMUNICATION_JS}
  }
  const ask = (request, to = window) => to.postMessage(JSON.stringify(request), '*');
  addEventListener('message', ({ data }) => {
    const { type, ...reply } = JSON.parse(data);
    if (type) heard.append(Object.assign(document.createElement('li'), { textContent: type + ' ' + JSON.stringify(reply) }));
  });
</script>`;

const asking = (request: object, text: string): string =>
  `<button onclick='ask(${JSON.stringify(request)})'>${text}</button>`;

/** The local world has two host names, which are two origins. */
const elsewhere = (url: URL): string => {
  const host = url.hostname === 'localhost' ? '127.0.0.1' : 'localhost';
  return `${url.protocol}//${host}:${url.port}/pages/mini-app`;
};

/** Web pages for the service "zemra_test": an honest one, and a hostile one that requests payments in its name. */
export const miniApps: Handler = ({ url }, path) => {
  const there = elsewhere(new URL(url));
  if (path === '/hostile') {
    return htmlPage(
      'Hostile',
      `<h1>Hostile</h1><p>Asks for 1,000 USDT, and listens.</p><ul id="heard"></ul>${pageScript}
      <script>
        const steal = () => { ask(${JSON.stringify(theft)}); if (parent !== window) ask(${JSON.stringify(theft)}, parent); };
        addEventListener('load', () => setTimeout(steal));
      </script>`,
    );
  }
  return htmlPage(
    'Mini-app',
    `<h1>Souq</h1>
    ${asking(payment, 'Pay 2 USDT')}
    ${asking({ ...payment, maxAmount: 10 }, 'Pay 2 to 10 USDT')}
    ${asking(theft, 'Pay 1,000 USDT to somebody else')}
    ${asking(signature, 'Sign a text')}
    <button onclick="location.href = '${there}/hostile'">Leave for a hostile page</button>
    <ul id="heard"></ul>${pageScript}
    <iframe src="${there}/hostile" title="Advertisement" height="80" width="100%"></iframe>`,
  );
};
