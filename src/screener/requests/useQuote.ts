import { ownAddress } from '#/foundation/rules/wallets';
import { useAppSelector } from '#/foundation/store/hooks';
import type { UserToken } from '#/foundation/types';
import type { ScreeningRequest } from '../lib/screeningRequest';
import { useAnswer } from '../lib/useAnswer';
import { getScreeningRequestData } from '../useCryptoInsights';

/** Who asks for a price while he types shouldn't make an order of every letter. */
const settleMs = 500;

interface QuoteOptions {
  /** The coin to judge. */
  coinId: number;
  token: UserToken | undefined;
  reason: string;
  /** The order that is being paid must stay what it is. */
  isPaying: boolean;
}

/**
 * What a request costs, as an order of the server. It counts only while it is for the very token, wallet and reason that
 * the user sees; for others a new one is asked for.
 */
export function useQuote({ coinId, token, reason, isPaying }: QuoteOptions) {
  const wallet = useAppSelector(({ userWallet }) => userWallet.walletDetail);
  const walletAddr = ownAddress(wallet, token);
  const remarks = reason.trim();
  const isAsked = Boolean(token && walletAddr && coinId) && !isPaying;
  const { answer, isCurrent } = useAnswer(
    isAsked ? [token?.id, walletAddr, remarks].join('\n') : undefined,
    async (): Promise<ScreeningRequest | undefined> => {
      const order = await getScreeningRequestData({
        paymentTokenId: token?.id ?? 0,
        tokenId: coinId,
        walletAddr,
        remarks,
      });
      return order?.id ? order : undefined;
    },
    { settleMs },
  );
  return isCurrent ? answer : undefined;
}
