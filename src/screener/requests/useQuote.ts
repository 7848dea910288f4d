import { ownAddress } from '#/foundation/rules/wallets';
import { useAppSelector } from '#/foundation/store/hooks';
import type { UserToken } from '#/foundation/types';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';
import type { ScreeningRequest } from '../lib/screeningRequest';
import { getScreeningRequestData } from '../useCryptoInsights';

/** Debounce: without it, each typed letter would create an order. */
const settleMs = 500;

interface QuoteOptions {
  /** The coin to screen. */
  coinId: number;
  token: UserToken | undefined;
  reason: string;
  /** The order must not change while it is being paid. */
  isPaying: boolean;
}

/**
 * The price of a request, which the server stores as an order. It is valid only for the token, wallet and reason on the
 * screen: any change requests a new one.
 */
export function useQuote({ coinId, token, reason, isPaying }: QuoteOptions) {
  const wallet = useAppSelector(({ userWallet }) => userWallet.walletDetail);
  const walletAddr = ownAddress(wallet, token);
  const remarks = reason.trim();
  const isComplete = Boolean(token && walletAddr && coinId);
  const { answer } = useVisitAnswer(
    isComplete ? [token?.id, walletAddr, remarks].join('\n') : undefined,
    async (): Promise<ScreeningRequest | undefined> => {
      const order = await getScreeningRequestData({
        paymentTokenId: token?.id ?? 0,
        tokenId: coinId,
        walletAddr,
        remarks,
      });
      return order?.id ? order : undefined;
    },
    { isLasting: true, isOn: !isPaying, settleMs },
  );
  return answer;
}
