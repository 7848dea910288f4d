/** The backend's endpoints for providers' pages. */
import { zemraAPIFetch } from '#/foundation/api/client';
import { given, type Caller } from '#/foundation/api/request';
import type { FamilyAddresses } from '#/foundation/types';

/** The user can't choose another provider while he waits for a page. */
const pagePatienceMs = 10_000;

/**
 * The addresses go into the parameters as they are, without `given`, so an empty one isn't
 * filtered out here.
 */
export const createCoinbaseSession = ({ authToken, isStaging, evm, btc, svm }: Caller & FamilyAddresses) =>
  zemraAPIFetch<{ token?: string }>({
    url: '/coinbase/session/token',
    patienceMs: pagePatienceMs,
    authToken,
    isStaging,
    raw: true,
    params: { evm, btc, svm },
  });

/**
 * `authToken` and `isStaging` are taken out first, so that `fields` holds nothing but query
 * parameters. The amount bypasses `given`, which drops empty values, and becomes text: 0 is sent
 * as '0', while undefined stays undefined.
 */
export const createTransakWidgetUrl = ({
  authToken,
  isStaging,
  defaultFiatAmount,
  ...fields
}: Caller &
  FamilyAddresses & {
    defaultCryptoCurrency?: string;
    defaultFiatCurrency?: string;
    defaultFiatAmount?: number | string;
    defaultNetwork?: string;
    networks?: string;
  }) =>
  zemraAPIFetch<{ widgetUrl?: string }>({
    url: '/transak/widget/url',
    patienceMs: pagePatienceMs,
    authToken,
    isStaging,
    raw: true,
    params: { ...given(fields), defaultFiatAmount: defaultFiatAmount?.toString() },
  });
