import { fromCoin, toCoin } from '#/foundation/format/units';

/** In satoshis. Nodes don't relay outputs below this limit: spending them would cost more than they are worth. */
export const dustLimit = 546n;

/** BTC to whole satoshis, as text. */
export const fromBTC = (amount: number | string): string => fromCoin(amount, 8);

/** Satoshis to BTC, as plain decimal text. */
export const toBTC = (sats: bigint | number | string): string => toCoin(sats, 8);
