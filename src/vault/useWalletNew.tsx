import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { ModalType } from '#/foundation/enums';
import { useLang } from '#/foundation/services/useLang';
import type { WalletDetail } from '#/foundation/types';
import { useTheme } from '#/ui/atoms/useTheme';
import { BaseModal } from '#/ui/dialogs/BaseModal';
import type { WalletSpecs } from './core/newWallet';
import { createWallet, failureDialog } from './lifecycle/createWallet';

/**
 * Creates and imports wallets. `createWallet` returns the wallet to continue with; undefined when the user has to stay
 * on the screen, and has been told why. Render `errorModal` with it.
 */
export function useWalletNew() {
  const { colors } = useTheme();
  const { langText } = useLang();
  const [dialog, setDialog] = useState<{ title: string; description: string }>();
  const close = () => setDialog(undefined);

  return {
    createWallet: async (specs: WalletSpecs): Promise<WalletDetail | undefined> => {
      try {
        return await createWallet(specs);
      } catch (error) {
        setDialog(failureDialog(error, langText));
        return undefined;
      }
    },
    errorModal: (
      <BaseModal
        colors={colors}
        isVisibleModal={dialog !== undefined}
        type={ModalType.error}
        icon={ImageUri.errorModalIcon}
        title={dialog?.title}
        description={dialog?.description}
        closeIcon
        closeAction={close}
        positive={langText.Close}
        onPressPositive={close}
        onPressPositiveTestId="wallet_error_close"
      />
    ),
  };
}
