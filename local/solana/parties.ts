/** Receiver of the platform's fees on Solana, and the fee payer of relayed transactions. */
export const solanaFees = {
  payer: 'GmaDrppBC7P5ARKV8g3djiwP89vz1jLK23V2GBjuAEGB',
  receiver: '2KW2XRd9kwqet15Aha2oK3tYvd3nWbTFH1MBiRAv1BE1',
} as const;

/** The key of `solanaFees.payer`. */
export const PAYER_KEY = new Uint8Array(32).fill(7);
/** Key of the world's own funds, which may also mint every token. */
export const PURSE_KEY = new Uint8Array(32).fill(9);
