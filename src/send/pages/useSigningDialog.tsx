/*
 * Shows a page's open signing request as a dialog, and signs the message when the user agrees. The
 * dialog appears once `useRest` has passed the request's key to `show`, and hides while the queue
 * is busy. Whether signing succeeds or fails, the page gets a reply and the request is settled, so
 * a failed one isn't offered again.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { loadChains } from '#/chains/load';
import { hostOf } from '#/foundation/origin';
import { useLang } from '#/foundation/services/useLang';
import { useStaging } from '#/foundation/services/useStaging';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import { showToast } from '#/foundation/toast';
import type { WalletDetail } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import { useTheme } from '#/ui/atoms/useTheme';
import { BaseRollup } from '#/ui/dialogs/BaseRollup';
import type { MainContainerParm } from '#/ui/frame/MainContainer';
import { Facts } from '../dapps/Facts';
import { visible } from '../dapps/lib/messageText';
import { useRest } from '../dapps/useRest';
import type { PageDialog } from './dialog';
import type { PageRequest, Signing } from './lib/pageRequests';

/** Asks the user to sign a message for a page, and signs it. */
export function useSigningDialog(
  request: PageRequest<Signing> | undefined,
  { serviceName, walletBanner, isBusy, setBusy, answer, settle, refuse, reply }: PageDialog,
): MainContainerParm['popupRollup'] {
  const { colors } = useTheme();
  const { langText: texts } = useLang();
  const { isStaging } = useStaging();
  const { walletDetail } = useUserWallet();
  const [shown, show] = useState<string>();
  const key = request && `${request.id}`;
  useRest(key, show);
  // The check of `request` matters for the last comparison too: without a request, `shown` and
  // `key` can both be undefined and would count as equal.
  if (!request || !walletDetail || isBusy || shown !== key) return undefined;

  const sign = async (): Promise<void> => {
    // Hides the dialog, and keeps the request in the queue if the page goes away meanwhile.
    // Nothing here sets it back to false, because settling opens the next request with `isBusy`
    // false.
    setBusy(true);
    // The signature is the same on every chain.
    const signedHash = await signText(request.message, isStaging ? 97 : 56, walletDetail).catch(() => undefined);
    // An error while loading, getting the wallet or signing has become undefined above, so it
    // takes the same path as an empty signature.
    if (signedHash) {
      reply(request, { type: 'completed', signedHash, walletAddress: walletDetail.addressEVM });
      showToast(fluent(`${texts.Message} ${texts.Signed} ${texts.Successfully}`));
    } else {
      reply(request, { type: 'invalid', error: fluent(`${texts.Sign} ${texts.Request} ${texts.Invalid}`) });
      showToast(fluent(`${texts.Signing} ${texts.Failed}`));
    }
    settle(request);
  };
  // The text goes both to the page, as the error of a `canceled` reply, and to the user as a
  // toast.
  const cancel = () => refuse(request, fluent(`${texts.Signing} ${texts.Request} ${texts.Canceled}`));
  return BaseRollup({
    colors,
    isVisibleModal: true,
    type: 'info',
    closeAction: cancel,
    title: fluent(`${texts.Signing} ${texts.Request}`),
    description: fluent(`# ${texts.Requested} ${texts.Signing} ${texts.Message}:`, serviceName),
    customElement: (
      <>
        <Facts
          colors={colors}
          testID="page_message"
          facts={[
            { label: texts.Website, value: hostOf(request.origin) },
            { label: texts.Message, value: visible(request.message), look: 'text' },
          ]}
        />
        <View style={{ width: '100%', marginTop: 12, alignItems: 'center' }}>{walletBanner}</View>
      </>
    ),
    positive: texts.Sign,
    // Signing goes through `answer`, which skips it if the request has been settled by the time
    // the work starts.
    onPressPositive: () => answer(request, sign),
    negative: texts.Cancel,
    onPressNegative: cancel,
  });
}

/**
 * Signs the message exactly as the page sent it, although the dialog shows it through `visible`:
 * the signature has to match the page's own text. Errors are left to the caller, which turns them
 * into a failed signing.
 */
async function signText(message: string, chainId: number, walletDetail: WalletDetail): Promise<string | undefined> {
  const { getWallet, signData } = await loadChains();
  const { wallet } = await getWallet(chainId, walletDetail);
  return signData({ wallet, message });
}
