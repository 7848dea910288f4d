/*
 * Stands in for the services through which users buy coins with money. The app first asks for a
 * widget address, which carries the order in its query. The widget page reads that query again on
 * each request: GET shows the offer, POST pays the coins out. No order is stored in between, so
 * the query must survive from one step to the next. The lists of coins and currencies for the
 * other provider are independent of this.
 */
import { randomUUID } from 'node:crypto';
import { GuardarianChainId, TransakNetworkId } from '../../src/swap/ramp/providerChains.ts';
import type { Handler } from '../httpServer.ts';
import type { Surroundings } from '../surroundings.ts';
import { type KnownToken, knownTokens } from './catalogue.ts';
import { listedChains } from './listedChains.ts';
import { coins, isMetal } from '../market/coins.ts';
import type { Deployment } from './deployment.ts';
import { escapeHtml, facts, htmlPage } from '../html.ts';
import { payOut, toUnits } from './payOut.ts';
import { fiatCurrencies, priceAt, rateOf } from '../market/prices.ts';
import type { Topic } from './topic.ts';

/** On-ramp: what the maker's backend does for two of the providers that sell coins for money. */
export function rampTopic({ world, isStaging }: Deployment): Topic {
  return {
    own: {
      'GET /coinbase/session/token': () => ({ token: randomUUID() }),
      'GET /transak/widget/url': (params) => {
        const names = ['evm', 'btc', 'svm', 'defaultCryptoCurrency', 'defaultNetwork'];
        // Only parameters that were sent are passed on, so the page can tell a missing one from
        // one that is there.
        const given = [...names, 'defaultFiatCurrency', 'defaultFiatAmount'].filter((name) => params.has(name));
        const query = new URLSearchParams(given.map((name) => [name, params.text(name)]));
        if (isStaging) query.set('environment', 'STAGING');
        return { widgetUrl: `${world.url}/pages/transak?${query}` };
      },
    },
  };
}

/**
 * Chains without an id at the provider are undefined here and are dropped.
 */
const networks = (names: readonly (string | undefined)[]) => names.flatMap((network) => (network ? { network } : []));

/** Mock of Guardarian's list of coins. It has neither the maker's own coin nor metals. */
export const guardarianLists: Handler = (_request, path) => {
  const crypto = coins
    .filter((coin) => coin.symbol !== 'KOVA' && !isMetal(coin))
    .map(({ symbol, name, chains }) => ({
      ticker: symbol,
      name,
      networks: networks(chains.map((chain) => GuardarianChainId[chain])),
    }));
  // A currency has no chain, so its own ticker serves as its network.
  const fiat = fiatCurrencies.map((ticker) => ({ ticker, name: ticker, networks: networks([ticker]) }));
  if (path === '/v1/currencies/crypto') return Response.json(crypto);
  if (path === '/v1/currencies/fiat') return Response.json(fiat);
  return new Response('Not found', { status: 404 });
};

/** Sends events to the app that shows the page. */
const script = `<script>
  const app = window.ReactNativeWebView ?? { postMessage: (text) => parent.postMessage(text, '*') };
  const report = (event_id) => app.postMessage(JSON.stringify({ event_id }));
  addEventListener('load', () => report('TRANSAK_WIDGET_INITIALISED'));
</script>`;
/**
 * Relies on report from the script above, which is in place by the time someone clicks.
 */
const closeButton = `<button onclick="report('TRANSAK_WIDGET_CLOSE')">Close</button>`;

/** Mock of Transak's widget. It takes no card, but pays the coins out on the local chains. */
export function transakPage(world: Surroundings): Handler {
  // Both lists are built once, when the handler is created; each request then picks one.
  const [tokens, testTokens] = [false, true].map((isStaging) => knownTokens(listedChains(isStaging)));

  return async ({ method, url }, _path, query) => {
    const text = (name: string) => query.get(name) ?? '';
    // The mere presence of the environment parameter selects the test tokens, whatever its value.
    const token = (query.has('environment') ? testTokens : tokens)?.find(
      ({ symbol, stands, chain }) =>
        stands &&
        symbol === text('defaultCryptoCurrency') &&
        TransakNetworkId[chain.coinType] === text('defaultNetwork'),
    );
    // The chain's family, evm, btc or svm, is also the name of the parameter that holds the
    // address.
    const address = token && text(token.chain.family);
    if (!token || !address) return shopPage(`${facts([...query])}<p>This coin is not sold here.</p>${closeButton}`);

    // With a coin at 2000 dollars and 0.9 euros to the dollar, the price is 1800, so 90 euros buy
    // 0.05000. A currency without a rate is treated as dollars.
    const price = priceOf(token, text('defaultFiatCurrency'), world.clock.now());
    const amount = (Number(text('defaultFiatAmount')) / price).toPrecision(4);
    const order = `${text('defaultFiatCurrency')} ${text('defaultFiatAmount')}`;
    if (method !== 'POST') {
      // The form posts to the same address with the same query, from which the POST works out the
      // order again. As the price is read anew, the amount paid can differ from the one on the
      // button.
      const { pathname, search } = new URL(url);
      const action = escapeHtml(pathname + search);
      return shopPage(
        `${facts([...query])}<form method="post" action="${action}">
          <button>Buy ${escapeHtml(`${amount} ${token.symbol} for ${order}`)}</button></form>${closeButton}`,
      );
    }
    // The page reports the payment only after it has gone through; if it fails, the error passes
    // to the caller.
    await payOut(world, token, address, toUnits(token, Number(amount)));
    return shopPage(
      `<p>Paid out: ${escapeHtml(`${amount} ${token.symbol}`)}</p>${facts([['To', address]])}${closeButton}`,
    );
  };
}

const shopPage = (body: string): Response => htmlPage('Transak', `<h1>Transak</h1>${body}${script}`);

/** Price of one coin in a currency. */
const priceOf = (token: KnownToken, currency: string, now: number): number =>
  priceAt(token.coin, now) * (rateOf(currency, now)?.priceInUsd ?? 1);
