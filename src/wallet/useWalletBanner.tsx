import { useEffect, useState } from 'react';
import type { AddressTypes } from '#/foundation/enums';
import type { TokenContext } from '#/foundation/rules/tokens';
import { useLang } from '#/foundation/services/useLang';
import { useAppSelector } from '#/foundation/store/hooks';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { useTopupModal } from '#/swap/useTopupModal';
import { useTheme } from '#/ui/atoms/useTheme';
import type { MainContainerParm } from '#/ui/frame/MainContainer';
import { Navigation } from '#/ui/navigation/Navigation';
import { useFocused, useScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import { useBalancesLoading } from './balances/useBalancesLoading';
import { AddNewWallet } from './banner/AddNewWallet';
import { isAccepted } from './banner/kinds';
import { useBalanceRefresh } from './banner/useBalanceRefresh';
import { useNewWallet } from './banner/useNewWallet';
import { useValidToken } from './banner/useValidToken';
import { WalletBanner } from './banner/WalletBanner';
import { WalletSwitcher } from './banner/WalletSwitcher';

export interface WalletBannerOptions {
  /** The low form, for screens about something else. Its balance can't be hidden. */
  disableLink?: boolean;
  /** All wallets together; a tap leads to the current one. */
  isAllWallets?: boolean;
  /** Keeps the selected token among those that serve this purpose. */
  tokenValidation?: TokenContext;
  /** The kinds of single-key wallets that the screen takes; all when there are none. */
  limitAddressType?: AddressTypes | readonly AddressTypes[];
  /** An empty wallet is offered the selected token. */
  topupSelectedToken?: boolean;
  /** Or the coin of the chain with this coin type. */
  topupChain?: number;
}

const fewWallets = 5;

/** The current wallet at the top of a screen, and the way to another one. */
export function useWalletBanner({
  disableLink = false,
  isAllWallets = false,
  tokenValidation,
  limitAddressType,
  topupSelectedToken = false,
  topupChain,
}: WalletBannerOptions = {}) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const navigation = useScreenNavigation();
  const focused = useFocused();
  const [isAdding, setAdding] = useState(false);
  const [isSwitching, setRollupPopupOpen] = useState(false);
  const walletPullRefresh = useBalanceRefresh(isAllWallets);
  const loadingTokens = useBalancesLoading();
  const { setupWalletFlow, creatingNew, errorModal } = useNewWallet();
  useValidToken(tokenValidation);
  const selectedToken = useAppSelector(({ userToken }) => (topupSelectedToken ? userToken.selectedToken : undefined));
  const { topupModal, topupButton } = useTopupModal({ navigation, selectedToken, topupChain });

  const walletDetail = useAppSelector(({ userWallet }) => userWallet.walletDetail);
  const isCurrentWalletAllowed = isAllWallets || isAccepted(walletDetail ?? {}, limitAddressType);
  const refusal = fluent(`${langText.Current} ${langText.Wallet} ${langText.not_supported}`);
  const isRefused = focused && !isCurrentWalletAllowed;
  useEffect(() => {
    if (isRefused) showToast(refusal);
  }, [isRefused, refusal, walletDetail?.masterPubKey]);

  const walletBanner = isAdding ? (
    <AddNewWallet
      colors={colors}
      close={() => setAdding(false)}
      create={setupWalletFlow}
      importExisting={() => Navigation.goToImportWallet(navigation)}
    />
  ) : (
    <WalletBanner
      compact={disableLink}
      isAllWallets={isAllWallets}
      isAllowed={isCurrentWalletAllowed}
      onPress={() =>
        isAllWallets ? Navigation.goToMain(navigation, { doNotRefreshBalance: true }) : setRollupPopupOpen(true)
      }
      addWallet={() => setAdding(true)}
      topupButton={topupButton}
    />
  );
  const walletCount = useAppSelector(({ wallet }) => wallet.allWallets.length);
  const close = () => setRollupPopupOpen(false);
  const walletRollup: MainContainerParm['popupRollup'] = isSwitching
    ? {
        backgroundColor: colors.newThemeBG,
        closeAction: close,
        // Few wallets need no more room than they take.
        height: walletCount > fewWallets ? undefined : 'auto',
        content: <WalletSwitcher accepted={limitAddressType} close={close} />,
      }
    : topupModal;

  return {
    /** For the frame's `bannerContent`. */
    walletBanner,
    /** For the frame's `popupRollup`: the list of wallets while it is open, or the ways to fill an empty one. */
    walletRollup,
    setRollupPopupOpen,
    /** Loads the figures anew. */
    walletPullRefresh,
    loadingTokens,
    /** A wallet is being made: block the screen. */
    creatingNew,
    /** Tells why a wallet could not be made; belongs into the content of screens with the high form. */
    errorModal,
    isCurrentWalletAllowed,
  };
}
