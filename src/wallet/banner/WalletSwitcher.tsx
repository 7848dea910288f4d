/*
 * Shows the wallets as a list and switches to the one that is pressed. The rows come from
 * switcherRows, which gets the wallets, the total, the currency and the choose callback from here.
 * A press comes back through choose, which checks the wallet's kind again before anything changes.
 */
import { useMemo } from 'react';
import { ImageUri } from '#/assets/pictures';
import type { AddressTypes } from '#/foundation/enums';
import { keyKind } from '#/foundation/rules/wallets';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { showToast } from '#/foundation/toast';
import type { WalletDetail } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainList } from '#/ui/lists/MainList';
import { useUserWalletAll } from '#/vault/useUserWalletAll';
import { isAccepted } from './kinds';
import { switcherRows } from './switcherRows';
import { useFigures } from './useFigures';

interface WalletSwitcherProps {
  /**
   * Left out, it accepts every wallet.
   */
  accepted?: AddressTypes | readonly AddressTypes[];
  close: () => void;
}

/**
 * The search appears above this number, so from the ninth wallet on.
 */
const manyWallets = 8;

/** The list in which the user chooses the current wallet. */
export function WalletSwitcher({ accepted, close }: WalletSwitcherProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { curSign: sign, curRate: rate } = useCur();
  const { allWallets, walletDetail: current, switchWallet } = useUserWalletAll();
  const { total } = useFigures(true);

  // A wallet that doesn't fit the screen gives a message and returns early. The list stays open,
  // and the user can pick another.
  const choose = (wallet: WalletDetail) => {
    if (!isAccepted(wallet, accepted)) {
      showToast(fluent(`${keyKind(wallet)} ${langText.Wallet} ${langText.not_supported}`));
      return;
    }
    // The list is told to close before the switch starts.
    close();
    switchWallet(wallet);
  };
  // The store's entries wrap each wallet. The memo keeps the same array until the entries change.
  const wallets = useMemo(() => allWallets.map(({ walletDetail }) => walletDetail), [allWallets]);
  return (
    <MainList
      testId="wallets"
      noOutline
      style={{ marginBottom: 24 }}
      listHeading={fluent(`${langText.Switch} ${langText.Wallet}`)}
      topIconsRight={[{ icon: ImageUri.closeIcon, action: close, testId: 'wallets_close' }]}
      showSearch={wallets.length > manyWallets}
      buttonsHeight={54}
      list={switcherRows({ wallets, current, total, cur: { sign, rate }, accepted, choose, colors, langText })}
    />
  );
}
