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
  /** The compact form, for screens about something else. Its balance can't be hidden. */
  disableLink?: boolean;
  /** Shows the total of all wallets; a tap opens the current one. */
  isAllWallets?: boolean;
  /** Replaces the selected token if it doesn't fit this purpose. */
  tokenValidation?: TokenContext;
  /** The kinds of private-key wallets that the screen supports; all by default. */
  limitAddressType?: AddressTypes | readonly AddressTypes[];
  /** Offers to top up an empty wallet with the selected token. */
  topupSelectedToken?: boolean;
  /** Offers to top it up with the native coin of this chain (a coin type) instead. */
  topupChain?: number;
}

const fewWallets = 5;

/** The banner with the current wallet at the top of a screen, and the list to switch wallets. */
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
        // With few wallets the sheet is as high as its content.
        height: walletCount > fewWallets ? undefined : 'auto',
        content: <WalletSwitcher accepted={limitAddressType} close={close} />,
      }
    : topupModal;

  return {
    /** For `bannerContent` of `MainContainer`. */
    walletBanner,
    /** For `popupRollup` of `MainContainer`: the list of wallets, or the ways to top up. */
    walletRollup,
    setRollupPopupOpen,
    /** Reloads the balances. */
    walletPullRefresh,
    loadingTokens,
    /** A wallet is being created: block the screen. */
    creatingNew,
    /** The error when a wallet could not be created. Render it in screens with the large banner. */
    errorModal,
    isCurrentWalletAllowed,
  };
}
