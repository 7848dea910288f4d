/*
 * Gets the address of the provider's page that the app is to open. getURLAsync takes any provider:
 * Coinbase and Transak need a reply from the backend first, while the others go through getURL,
 * which answers at once. An empty result means that there is no page to open. For Guardarian and
 * ChangeNow the wallet's addresses are copied to the clipboard on the way, so a call is more than
 * a lookup.
 */
import { authToken, currentTexts } from '#/foundation/appState';
import { copyToClipboard } from '#/foundation/phone';
import type { BuyServices } from '#/foundation/records/swap';
import { getAddressesOnly, ownAddress } from '#/foundation/rules/wallets';
import { stateStore } from '#/foundation/store/stateStore';
import { showToast } from '#/foundation/toast';
import { createCoinbaseSession, createTransakWidgetUrl } from './endpoints';
import { changeNowPage, coinbasePage, guardarianPage, moonPayPage, uniRampPage, type Visit } from './pages';
import { TransakNetworkId } from './providerChains';
import { usualFiat } from './providers';

/** The page of a provider that needs no request to the backend. Empty if there is none. */
export function getURL(service: BuyServices, visit: Visit, isBuy: boolean): string {
  if (service === 'Guardarian') return guardarian(visit, isBuy);
  // Of the providers handled here, only Guardarian has a page for selling.
  if (!isBuy) return '';
  if (service === 'MoonPay') return moonPayPage(visit);
  if (service === 'UniRamp') return uniRampPage(visit);
  // MoonPay and UniRamp get the payout address as a parameter. ChangeNow's page doesn't, so the
  // user needs it on the clipboard.
  copyToClipboard(ownAddress(visit.wallet, visit.token));
  return changeNowPage(visit);
}

/** Guardarian asks for a payout address, so the wallet's is copied to the clipboard. */
function guardarian(visit: Visit, isBuy: boolean): string {
  // Missing until loadGuardarianCoins has filled the store. The result is then empty, nothing is
  // copied, and getURLAsync tells the user.
  const fiat = stateStore.getState().userToken.guardarianCoins?.fiatData;
  if (!fiat) return '';
  const { btc, evm, svm } = getAddressesOnly(visit.wallet);
  for (const address of [btc, evm, svm]) if (address) copyToClipboard(address);
  return guardarianPage(visit, isBuy, fiat);
}

/** The page of any provider. If it can't be loaded, the user is told, and the result is empty. */
export async function getURLAsync(service: BuyServices, visit: Visit, isBuy: boolean): Promise<string> {
  if (service === 'Coinbase') return coinbase(visit);
  if (service === 'Transak') return transak(visit);
  const url = getURL(service, visit, isBuy);
  if (!url && service === 'Guardarian') showUnavailable(service);
  return url;
}

const showUnavailable = (service: BuyServices): void => showToast(`${service} ${currentTexts().currently_unavailable}`);

async function coinbase(visit: Visit): Promise<string> {
  const { evm = '', btc = '', svm = '' } = getAddressesOnly(visit.wallet);
  const session = await createCoinbaseSession({ authToken: authToken(), evm, btc, svm });
  const token = session?.data?.token;
  if (token) return coinbasePage(token, visit);
  showToast('Coinbase: session token missing');
  return '';
}

async function transak({ token, wallet, currency }: Visit): Promise<string> {
  // The token, currency and amount are only defaults for the page. A chain that TransakNetworkId
  // lacks opens on Ethereum.
  const reply = await createTransakWidgetUrl({
    authToken: authToken(),
    ...getAddressesOnly(wallet),
    defaultCryptoCurrency: token.symbol.toUpperCase(),
    defaultFiatCurrency: currency.iso.toUpperCase(),
    defaultFiatAmount: usualFiat(currency.rate),
    defaultNetwork: TransakNetworkId[token.blockChain] ?? 'ethereum',
  });
  const url = reply?.data?.widgetUrl;
  if (!url) showUnavailable('Transak');
  return url ?? '';
}
