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
 * The price of a request, which the server stores as an order. An order is valid only for the token, wallet and reason
 * on the screen: any change requests a new one.
 */
export function useQuote({ coinId, token, reason, isPaying }: QuoteOptions) {
  const wallet = useAppSelector(({ userWallet }) => userWallet.walletDetail);
  const walletAddr = ownAddress(wallet, token);
  const remarks = reason.trim();
  const isComplete = Boolean(token && walletAddr && coinId);
  const { answer: order, former } = useVisitAnswer(
    isComplete ? [token?.id, walletAddr, remarks].join('\n') : undefined,
    async (): Promise<ScreeningRequest | undefined> => {
      const quote = await getScreeningRequestData({
        paymentTokenId: token?.id ?? 0,
        tokenId: coinId,
        walletAddr,
        remarks,
      });
      return quote?.id ? quote : undefined;
    },
    { isLasting: true, isOn: !isPaying, settleMs },
  );
  const isSameToken = token !== undefined && former?.paymentTokenId?.id === token.id;
  return {
    /** The order to pay. Undefined as soon as anything changes. */
    order,
    /** The order whose price is shown: while the user types a reason, the last one. */
    shown: order ?? (isSameToken ? former : undefined),
  };
}
