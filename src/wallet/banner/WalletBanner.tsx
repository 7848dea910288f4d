/*
 * Puts together the banner for the current wallet or for all wallets, in a full or a compact form.
 * Wallet, visibility and currency come from the store and hooks, and the figures in USD from
 * useFigures. From these it builds three parts, the name, the balance and a label, then arranges
 * them by form and hands them to the frame with the colour and the button for a new wallet. The
 * compact form leaves out the label and the new wallet button, and always shows the amount.
 */
import type { ReactNode } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { passcodeOpenFrom } from '#/foundation/constants';
import { numAdj } from '#/foundation/format/numbers';
import { keyKind } from '#/foundation/rules/wallets';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { useAppSelector } from '#/foundation/store/hooks';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { TearDropLabel } from '#/ui/atoms/TearDropLabel';
import { useTheme } from '#/ui/atoms/useTheme';
import { Navigation } from '#/ui/navigation/Navigation';
import { useScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import { updateShowBalance } from '../balances/restore';
import { balanceText } from './balanceText';
import { NewWalletButton } from './NewWalletButton';
import { useFigures } from './useFigures';
import { WalletBalance } from './WalletBalance';
import { WalletBannerFrame } from './WalletBannerFrame';
import { WalletBannerLabel } from './WalletBannerLabel';
import { WalletNameDropdown } from './WalletNameDropdown';

interface WalletBannerProps {
  compact: boolean;
  isAllWallets: boolean;
  /** The screen supports this kind of wallet. */
  isAllowed: boolean;
  /**
   * Runs for a press on the card and also for one on the label with the change.
   */
  onPress: () => void;
  addWallet: () => void;
  /** Shown for an empty wallet. */
  topupButton: ReactNode;
}

export function WalletBanner(props: WalletBannerProps) {
  const { compact, isAllWallets, isAllowed, onPress, addWallet } = props;
  const { colors } = useTheme();
  // Beside the balance there are the padding and the button that hides it, or in the compact form a short name.
  const cardWidth = 0.9 * useWindowDimensions().width;
  const { langText } = useLang();
  const navigation = useScreenNavigation();
  const { curSign: sign, curRate: rate } = useCur();
  const wallet = useAppSelector(({ userWallet }) => userWallet.walletDetail);
  const showBalance = useAppSelector(({ userToken }) => userToken.showBalance);
  const { total, change } = useFigures(isAllWallets);
  const { All, Wallets, Wallet, No, Backup, not_supported, Add } = langText;
  // Undefined for all wallets together and while there is no wallet, as neither has a single kind.
  const kind = isAllWallets || !wallet ? undefined : keyKind(wallet);
  // Needs a total of exactly 0. An unknown total is undefined and gives no button, so a wallet
  // that is still loading doesn't look empty.
  const topupButton = total === 0 && props.topupButton;

  const openBackup = () =>
    Navigation.goToPassCodeForSecurity(navigation, { isFrom: passcodeOpenFrom.fromWalletSettingsToBackUpWallet });
  // Backup is a matter of one wallet, so there is no warning for all wallets together or without a
  // wallet.
  const isSafe = isAllWallets || !wallet || wallet.seedPhraseSecure;
  // There is room for one label, so the order is a ranking: a missing backup hides the change, and
  // a change hides the top-up button. A change of 0 counts as none. With -2.5 the label is red and
  // its arrow points down.
  const label = !isSafe ? (
    <WalletBannerLabel
      colors={colors}
      text={fluent(`${No} ${Backup}`)}
      backgroundColor={colors.redText}
      onPress={openBackup}
      testID="wallet_no_backup"
    />
  ) : change ? (
    <WalletBannerLabel
      colors={colors}
      text={`${numAdj.c(change)}%`}
      backgroundColor={change > 0 ? colors.greenText : colors.redText}
      icon={change > 0 ? ImageUri.arrowNorthEast : ImageUri.arrowSouthEast}
      onPress={onPress}
      testID="wallet_change"
    />
  ) : (
    topupButton
  );

  // An empty name falls back to the general word as well, not just a missing one.
  const name = (
    <WalletNameDropdown
      colors={colors}
      text={isAllWallets ? fluent(`${All} ${Wallets}`) : wallet?.name || Wallet}
      hasArrow={!isAllWallets}
    />
  );
  // In the compact form an empty wallet shows the top-up button in place of its amount. In the
  // full form the 60 taken from the room are 32 of padding, 20 for the eye and 8 for its margin:
  // on a screen 360 wide, 259.2 - 60 leaves 199.2. In the compact form 102 are taken, of which 62
  // remain for the border and the name after padding and gap.
  const balance = isAllowed ? (
    (compact && topupButton) || (
      <WalletBalance
        colors={colors}
        text={balanceText(total, { sign, rate })}
        room={compact ? cardWidth - 102 : 0.8 * cardWidth - 60}
        showBalance={showBalance || compact}
        updateShowBalance={compact ? undefined : updateShowBalance}
      />
    )
  ) : (
    <WalletBannerLabel
      colors={colors}
      text={not_supported}
      backgroundColor={colors.redText}
      onPress={() => showToast(fluent(`${kind} ${Wallet} ${not_supported}`))}
      testID="wallet_not_supported"
    />
  );
  // The compact form sets name and balance side by side. The full form puts name and label in a
  // top row, with the balance below.
  const content = compact ? (
    <View
      style={{
        flex: 1,
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'space-between',
        gap: 8,
        paddingHorizontal: 16,
      }}
    >
      {name}
      {balance}
    </View>
  ) : (
    <View style={{ flex: 1, alignItems: 'flex-start', gap: 8, paddingTop: 14, paddingHorizontal: 16 }}>
      <View
        style={{
          flexDirection: 'row',
          alignItems: 'flex-start',
          justifyContent: 'space-between',
          gap: 12,
          width: '100%',
        }}
      >
        {/* As high as the label, so that the balance has the same place without one. */}
        <View style={{ flexShrink: 1, paddingBottom: 7 }}>{name}</View>
        {label}
      </View>
      {balance}
    </View>
  );
  // All wallets together have no colour of their own and take the theme's, as does a wallet
  // without one. The button for a new wallet is passed in both forms; the frame drops it in the
  // compact one.
  return (
    <WalletBannerFrame
      colors={colors}
      backgroundColor={(!isAllWallets && wallet?.color) || colors.newThemeColor}
      compact={compact}
      onWalletPress={onPress}
      newWalletButton={<NewWalletButton colors={colors} text={fluent(`${Add} ${Wallet}`)} action={addWallet} />}
      content={
        <>
          {content}
          <TearDropLabel colors={colors} text={kind} shiftLeft={compact} />
        </>
      }
    />
  );
}
