/*
 * Shows the current wallet on a card, the other wallets in a list that folds out, and a menu of
 * actions below. Most rows only navigate; removal is handled here in steps: a check, a
 * confirmation, then the deletion. The state called doomed links these steps, since setting it
 * opens the dialog and clearing it closes it. Switching goes through the hook that also supplies
 * the wallets, so the card and the list follow from its result.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { passcodeOpenFrom } from '#/foundation/constants';
import { getAddressesOnly, keyFamily } from '#/foundation/rules/wallets';
import { useLang } from '#/foundation/services/useLang';
import { showToast } from '#/foundation/toast';
import type { WalletDetail } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import { Icon } from '#/ui/atoms/Icon';
import { Tap } from '#/ui/atoms/Tap';
import { useTheme } from '#/ui/atoms/useTheme';
import { BaseModal } from '#/ui/dialogs/BaseModal';
import { MainContainer } from '#/ui/frame/MainContainer';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { deleteWallet, mayBeRemoved } from '#/vault/removeWallets';
import { useUserWalletAll } from '#/vault/useUserWalletAll';
import { AddressLine } from '../assets/AddressLine';
import { WalletCard } from '../assets/WalletCard';

/** The address shown for a wallet. */
const mainAddress = (wallet: WalletDetail): string => getAddressesOnly(wallet)[keyFamily(wallet)] ?? '';

/** Manages the wallets: switch, rename, back up, import, remove. */
export default function WalletSettings({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { walletDetail: wallet, allWallets, switchWallet } = useUserWalletAll();
  // Only the arrow on the current wallet's card opens the list, and the arrow exists only if there
  // are other wallets.
  const [isListOpen, setListOpen] = useState(false);
  /** The wallet to remove, once the user confirms. */
  const [doomed, setDoomed] = useState<WalletDetail>();
  // Puts the frame into its loading state for as long as the deletion runs.
  const [isRemoving, setRemoving] = useState(false);

  // Compares ids, not objects, so the current wallet is left out even if the two sources hold
  // different copies of its record.
  const others = allWallets.map(({ walletDetail }) => walletDetail).filter(({ id }) => id !== wallet?.id);
  const { Personalise, Backup, Import, Remove, Wallet } = langText;
  // An undefined flag counts as not backed up. The result drives two rows: the backup row is
  // labelled as recommended, and the remove row is faded.
  const isSafe = wallet?.seedPhraseSecure === true;

  // The dialog opens only after mayBeRemoved has agreed. Otherwise doomed stays unset and a long
  // toast gives the reason. The wallet is passed in and kept, so the dialog names and removes the
  // one that was asked about, even if the current wallet changes in between.
  const askToRemove = async (asked: WalletDetail): Promise<void> => {
    if (await mayBeRemoved(asked)) setDoomed(asked);
    else showToast(langText.remove_wallet_note, 'long');
  };
  // Clearing doomed first closes the dialog, so it can't be confirmed a second time while the
  // deletion runs. The wallet arrives as an argument because the state no longer holds it from
  // here on. The navigation object goes along to deleteWallet.
  const remove = async (gone: WalletDetail): Promise<void> => {
    setDoomed(undefined);
    setRemoving(true);
    await deleteWallet(gone, navigation);
    setRemoving(false);
  };
  // These rows hold only what differs between them; the tint and the square image are added to
  // each when the list is rendered.
  const rows: listButtonObj[] = [
    {
      img: ImageUri.editIcon,
      t1: fluent(`${Personalise} ${Wallet}`),
      action: () => Navigation.goToPersonalizedWallet(navigation),
      testId: 'wallets_personalise',
    },
    {
      img: ImageUri.backupIcon,
      t1: fluent(`${Backup} ${Wallet}`),
      label: isSafe ? undefined : langText.Recommended,
      // Backing up leads to the passcode screen first; isFrom tells that screen which flow it was
      // opened for.
      action: () =>
        Navigation.goToPassCodeForSecurity(navigation, { isFrom: passcodeOpenFrom.fromWalletSettingsToBackUpWallet }),
      testId: 'wallets_backup',
    },
    {
      img: ImageUri.downloadStandard,
      t1: fluent(`${Import} ${Wallet}`),
      action: () => Navigation.goToImportWallet(navigation),
      testId: 'wallets_import',
    },
    {
      img: ImageUri.deleteIcon,
      t1: fluent(`${Remove} ${Wallet}`),
      fade: !isSafe,
      // Fading is only a hint and doesn't block the press: the tap still runs askToRemove, which
      // decides. Without a current wallet the tap does nothing.
      action: () => wallet && void askToRemove(wallet),
      testId: 'wallets_remove',
    },
  ];
  return (
    <MainContainer
      footerBarSelection="settings"
      backgroundImage={ImageUri.settingScreenBackground}
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        prefixHeading: langText.Settings,
        mainHeading: langText.Wallets,
      }}
      loading={isRemoving}
      content={
        <View style={{ width: '100%', alignItems: 'center', gap: 12 }}>
          {wallet && (
            <WalletCard
              testID="wallets_current"
              wallet={wallet}
              end={
                others.length > 0 && (
                  <Tap
                    testID="wallets_others"
                    accessibilityLabel={langText.Wallets}
                    accessibilityState={{ expanded: isListOpen }}
                    edge={20}
                    onPress={() => setListOpen(!isListOpen)}
                  >
                    <Icon
                      image={ImageUri.arrowDownIcon}
                      size={20}
                      tintColor={colors.primaryText}
                      style={isListOpen && { transform: [{ rotate: '180deg' }] }}
                    />
                  </Tap>
                )
              }
            >
              {mainAddress(wallet) !== '' && <AddressLine address={mainAddress(wallet)} />}
            </WalletCard>
          )}
          {isListOpen &&
            others.map((other, index) => (
              <WalletCard
                key={other.id}
                testID={`wallets_other_${index}`}
                wallet={other}
                action={() => {
                  // Folds the list in as well, because after the switch the chosen wallet moves to
                  // the card and the previous one would take a place among the others.
                  setListOpen(false);
                  switchWallet(other);
                }}
              />
            ))}
          <MainList
            testId="wallets"
            showSearch={false}
            list={rows.map((row) => ({ ...row, imgNotRound: true, tintMainImg: colors.primaryText }))}
          />
          <BaseModal
            colors={colors}
            isVisibleModal={doomed !== undefined}
            icon={ImageUri.deleteIcon}
            closeIcon
            closeAction={() => setDoomed(undefined)}
            title={fluent(`${Remove} #`, doomed?.name)}
            description={langText.remove_wallet_confirm_note}
            negative={langText.Cancel}
            onPressNegative={() => setDoomed(undefined)}
            onPressNegativeTestId="wallets_remove_cancel"
            positive={fluent(`${langText.Confirm} ${langText.Delete}`)}
            onPressPositive={() => doomed && void remove(doomed)}
            onPressPositiveTestId="wallets_remove_confirm"
          />
        </View>
      }
    />
  );
}
