/*
 * Checks whether a payout can be requested, sends the request and works out from the reloaded
 * balance what became of it. Success is put into `result` for a dialog, and everything else ends
 * in a toast.
 */
import { useRef, useState } from 'react';
import { useLang } from '#/foundation/services/useLang';
import { useStaging } from '#/foundation/services/useStaging';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import { useAlone } from '#/foundation/timing/alone';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { requestReferralEarningWithdrawal } from '../data/endpoints';
import { useReferralStats } from '../data/useReferralStats';
import { useRewardText } from '../data/useRewardText';

/** USD. */
const minimum = 10;
const noticeMs = 1000;

/** Requests a payout of all claimable rewards. The backend pays some time later. */
export function useWithdrawal() {
  const { langText } = useLang();
  const { money } = useRewardText();
  const { isStaging } = useStaging();
  const { authToken, walletDetail } = useUserWallet();
  const { withdrawableAmount, loading, reload } = useReferralStats();
  const { alone, isBusy } = useAlone();
  // A ref, so that the next press sees it at once, without waiting for a render. It is never set
  // back, so an accepted request blocks further ones for as long as the screen stays mounted.
  const isAccepted = useRef(false);
  const [result, setResult] = useState<{ title: string; text: string }>();

  // The caller has made sure that at least the minimum was there. Say it was 25 and the answer got
  // lost: 0 left means accepted, 25 left means failed, and if the reload fails too, the outcome
  // stays open.
  const request = async (evm: string): Promise<void> => {
    const isAgreed = await requestReferralEarningWithdrawal({ authToken, isStaging, evm });
    const left = await reload();
    // The answer may have been lost. Then the amount that is left shows whether the request was accepted.
    if (isAgreed || (left !== undefined && left < minimum)) {
      isAccepted.current = true;
      setResult({ title: langText.withdrawal_request_success, text: langText.withdrawal_request_success_message });
    } else if (left === undefined) showToast(langText.try_again_later, 'long');
    else setTimeout(() => showToast(fluent(`${langText.Request} ${langText.Failed}`), 'long'), noticeMs);
  };

  const handleWithdrawalRequest = () =>
    alone(async () => {
      if (isAccepted.current) return;
      const evm = walletDetail?.addressEVM;
      if (!evm) {
        // Without a kind, the text would start with a space, hence the `trim`.
        const kind = walletDetail?.isPrivateKey ?? '';
        showToast(fluent(`${kind} ${langText.Wallet} ${langText.not_supported}`.trim()));
      } else if (withdrawableAmount === undefined) {
        // Only loads the amount. The user has to press again to send the request.
        showToast(langText.try_again_later);
        await reload();
      } else if (withdrawableAmount < minimum) showToast(`${langText.minimum_withdrawal_amount} ${money(minimum)}`);
      else await request(evm);
    });

  return {
    withdrawableAmount,
    loading,
    isBusy,
    handleWithdrawalRequest,
    result,
    closeResult: () => setResult(undefined),
  };
}
