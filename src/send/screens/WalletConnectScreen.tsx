/*
 * Turns the WalletConnect sessions into a list in which each row shows a dApp, the wallet it uses
 * and a button to disconnect it. The sessions come from `useWCData`; `useWCTx` handles requests
 * and disconnecting, and its dialog parameters drive the wallet selection at the end of the
 * content. The plus icon opens the QR scanner, which returns to this screen. Both the back arrow
 * and the back control run `leave`.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { getFormattedAddress } from '#/foundation/display';
import { ROOT } from '#/foundation/routes';
import { useLang } from '#/foundation/services/useLang';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import type { ZemraWalletObj } from '#/foundation/types';
import { useWCData } from '#/shell/useWCData';
import { GenericText } from '#/ui/atoms/GenericText';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { nameOf } from '../dapps/lib/profile';
import { useWCTx } from '../dapps/useWCTx';
import { WalletSelectModal } from '../dapps/WalletSelectModal';

/** Lists the connected dApps. While it is in front, it shows their requests. */
export default function WalletConnectScreen({ navigation, route: { params } }: ScreenProps<'WALLET_CONNECT'>) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { allWallets } = useUserWallet();
  const { sessionsObj } = useWCData();
  const { txInProgress, customDialogParams, sessionDisconnect } = useWCTx();
  // The QR scanner returns without this parameter.
  const [isFrom] = useState(params?.isFrom);
  // Any origin other than the settings, a missing one included, leads to the apps dashboard. Going
  // back is kept for the settings, as they are the screen the user came from.
  const leave = () =>
    isFrom === ROOT.SETTINGS ? Navigation.goToBack(navigation) : Navigation.goToAppsDashboard(navigation);
  useBackControl({ navigation, customBackNav: leave });

  const sessions = Object.values(sessionsObj);
  // The rows are derived from the sessions at each render and kept nowhere else, so a session that
  // leaves `sessionsObj` also leaves the list.
  const rows = sessions.map((session) => {
    const { name, icons } = session.peer.metadata;
    // A dApp may list no icons; `picture` is then undefined and the WalletConnect logo stands in.
    const [picture] = icons;
    return {
      img: picture ? { uri: picture } : ImageUri.walletConnect,
      t1: nameOf(session.peer.metadata),
      t2: walletLine(session.namespaces.eip155?.accounts[0], allWallets),
      t3: langText.Disconnect,
      icon: ImageUri.deleteIconSmall,
      tintRightIcon: colors.primaryText,
      testId: session.topic,
      // Passes the whole session, so the row's action doesn't depend on its position in the list.
      action: () => sessionDisconnect({ sessionName: name, session }),
    };
  });
  return (
    <MainContainer
      topBar="default"
      footerBarSelection="settings"
      loadingSoft={txInProgress}
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: leave,
        prefixHeading: 'WalletConnect',
        mainHeading: langText.connected_apps,
        rightIcon: ImageUri.addIcon,
        // `isFrom` tells the scanner which screen asked for the scan.
        rightAction: () =>
          Navigation.goToQRCodeScan(navigation, { isFrom: ROOT.WALLET_CONNECT, description: 'WalletConnect' }),
        rightIconTestId: 'walletconnect_scan',
      }}
      content={
        <>
          <MainList list={rows.length > 0 ? rows : undefined} />
          {rows.length === 0 && (
            <View style={{ flexGrow: 1, alignItems: 'center', justifyContent: 'center', width: '90%' }}>
              <GenericText colors={colors} text={langText.no_connected_dapps} fontSize={18} fontWeight="800" />
              <GenericText colors={colors} text={langText.no_connected_dapps_note} fontSize={12} />
            </View>
          )}
          <WalletSelectModal {...customDialogParams} />
        </>
      }
    />
  );
}

/** The name and address of the wallet that the dApp uses. */
function walletLine(account: string | undefined, wallets: readonly ZemraWalletObj[]): string {
  // A session account has the form `eip155:1:0xAb…`, with chain and address in one string, so the
  // address is searched for within it rather than compared. Both sides are lowercased because the
  // letter case of an EVM address is just a checksum. Wallets without an EVM address are passed
  // over, and the first match wins.
  const own = wallets.find(
    ({ walletDetail: { addressEVM } }) => addressEVM && account?.toLowerCase().includes(addressEVM.toLowerCase()),
  );
  // The line stays blank when no wallet matches, for example when the session has no `eip155`
  // accounts.
  return own ? `${own.walletDetail.name} - ${getFormattedAddress(own.walletDetail.addressEVM)}` : '';
}
