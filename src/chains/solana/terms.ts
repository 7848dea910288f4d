import { CoinType } from '#/foundation/enums';
import { stateStore } from '#/foundation/store/stateStore';
import { lamportsFor } from './fees';
import { toAddress } from './kit/addresses';

/** The current wallet's SOL token, with its price. */
export const solToken = () => stateStore.getState().userToken.allTokens[`SOL${CoinType.SOLANA}`];

/** The platform's terms for a payment on Solana, from its settings and the present price of SOL. */
export function paymentTerms() {
  const { solConfig } = stateStore.getState().setting.serverSettings;
  if (!solConfig?.feeReceiver) throw new Error('The settings for Solana are missing. Please try again later.');
  const sol = solToken();
  const solPrice = sol?.price ?? 0;
  return {
    solToken: sol,
    /** In USD; 0 while unknown. */
    solPrice,
    /** In lamports; 0 while SOL has no price. */
    platformFee: lamportsFor(solConfig.platformFee, solPrice),
    /** In lamports. An estimate uses it instead of `platformFee` when the fee is paid in the token. */
    relayerFee: lamportsFor(solConfig.gasRelayerFee, solPrice),
    /** The account that receives the platform's fees. */
    feeReceiver: toAddress(solConfig.feeReceiver),
    /** The relayer's account, which pays the network fee for senders without SOL. */
    feePayer: solConfig.feePayer,
  };
}
