/*
 * Fixes how the screen around each provider's page looks. The record must have a key for each of
 * the BuyServices, so a provider added there without an entry here fails to compile.
 */
import type { BuyServices } from '#/foundation/records/swap';
import type { RouteParams } from '#/ui/navigation/screens';

type Look = Pick<RouteParams['IFRAME_SCREEN'], 'width' | 'style' | 'hideFooterNav' | 'hideHeading'>;

/** Size and bars for each provider's page. */
export const looks: Readonly<Record<BuyServices, Look>> = {
  ChangeNow: { width: '95%', style: { borderRadius: 0, borderColor: 'transparent' } },
  Transak: { hideFooterNav: true },
  UniRamp: { style: { minHeight: 780, maxHeight: 780 }, hideFooterNav: true, hideHeading: true },
  Guardarian: { style: { borderRadius: 32, minHeight: 780 }, hideFooterNav: true },
  Coinbase: { style: { minHeight: 780 }, hideFooterNav: true },
  MoonPay: {},
};
