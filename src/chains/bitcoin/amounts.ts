import { fromCoin, toCoin } from '#/foundation/format/units';

/** Satoshis. Nodes do not pass on outputs that are worth less than it costs to spend them. */
export const dustLimit = 546n;

/** BTC to whole satoshis, as text. */
export const fromBTC = (amount: number | string): string => fromCoin(amount, 8);

/** Satoshis to BTC, as plain decimal text. */
export const toBTC = (sats: bigint | number | string): string => toCoin(sats, 8);
