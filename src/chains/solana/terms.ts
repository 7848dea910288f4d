import { CoinType } from '#/foundation/enums';
import { stateStore } from '#/foundation/store/stateStore';
import { lamportsFor } from './fees';
import { toAddress } from './kit/addresses';

/** SOL as the current wallet has it, with its price. */
export const solToken = () => stateStore.getState().userToken.allTokens[`SOL${CoinType.SOLANA}`];

/** What the platform asks for a payment on Solana, as its settings and the price of SOL are now. */
export function paymentTerms() {
  const { solConfig } = stateStore.getState().setting.serverSettings;
  if (!solConfig?.feeReceiver) throw new Error('The settings for Solana are missing. Please try again later.');
  const sol = solToken();
  const solPrice = sol?.price ?? 0;
  return {
    solToken: sol,
    /** USD; 0 while it is not known. */
    solPrice,
    /** Lamports. Nothing is asked for while SOL has no price. */
    platformFee: lamportsFor(solConfig.platformFee, solPrice),
    /** Lamports; what an estimate counts in place of the above when the fee is paid in the token. */
    relayerFee: lamportsFor(solConfig.gasRelayerFee, solPrice),
    /** Gets the fees. */
    feeReceiver: toAddress(solConfig.feeReceiver),
    /** The relayer's account, which pays the network for those who have no SOL. */
    feePayer: solConfig.feePayer,
  };
}
