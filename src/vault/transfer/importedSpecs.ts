import { createHandOver } from '#/foundation/handOver';
import type { WalletSpecs } from '../core/newWallet';

/** Hands the phrase to import over to the screen where its addresses are chosen. */
export const importedSpecs = createHandOver<WalletSpecs>();
