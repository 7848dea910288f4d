import { openLink } from '#/platform/links';
import { getTransactionVisitedUrl } from './config';
import { settings } from './settings/settings';

/** Opens an address outside the app: only web, mail and our own schemes. Errors are only logged. */
export function goToBrowser(url: string | null | undefined): void {
  if (!url) return;
  openLink(url).catch((error: unknown) => console.debug('goToBrowser failed to open', error));
}

export const goToExplorer = (...transaction: Parameters<typeof getTransactionVisitedUrl>): void =>
  goToBrowser(getTransactionVisitedUrl(...transaction));

/** Opens the exchange's own page of a swap. */
export function goToSwapStatus({ swapId, protocol }: { swapId: string; protocol: string }): void {
  const id = encodeURIComponent(swapId);
  const { CHANGE_NOW_SITE, LETS_EXCHANGE_SITE } = settings();
  if (protocol === 'change now') goToBrowser(`${CHANGE_NOW_SITE}/exchange/txs/${id}`);
  if (protocol === 'letsexchange') goToBrowser(`${LETS_EXCHANGE_SITE}/?transactionId=${id}`);
}
