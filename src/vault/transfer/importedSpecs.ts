import { createHandOver } from '#/foundation/handOver';
import type { WalletSpecs } from '../core/newWallet';

/** A phrase to be imported, on its way to the choice of its addresses. */
export const importedSpecs = createHandOver<WalletSpecs>();
