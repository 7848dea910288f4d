/*
 * Displays the address at which the current wallet receives the selected token, with a QR code and
 * buttons to save or copy it. Wallet and token come from the store; the token's chain type picks
 * one of the wallet's addresses, and that address feeds the QR code, the heading and the popup for
 * switching. If the wallet has no address of that type, a note takes the place of the code and
 * copying is disabled. The tab at the top leads over to sending.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { tokenListOpenFrom } from '#/foundation/constants';
import { getFormattedAddress } from '#/foundation/display';
import { ChainType } from '#/foundation/enums';
import { getAddressType } from '#/foundation/rules/tokens';
import { getAddressesOnly } from '#/foundation/rules/wallets';
import { useLang } from '#/foundation/services/useLang';
import { useAppSelector } from '#/foundation/store/hooks';
import { fluent } from '#/i18n/fluent';
import { SliderTabs } from '#/ui/atoms/SliderTabs';
import { isDark } from '#/ui/atoms/themes';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { ChosenToken } from '#/ui/lists/ChosenToken';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useQRCode } from '#/ui/receipts/useQRCode';
import { useAddressSwitch } from '../assets/useAddressSwitch';
import { getAssetsEnabled } from '../balances/loads';
import { useOwnToken } from '../tokens/useOwnToken';

/** Shows the current wallet's address on the token's chain, as text and QR code. */
export default function ReceiveToken({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const wallet = useAppSelector(({ userWallet }) => userWallet.walletDetail);
  const token = useAppSelector(({ userToken }) => userToken.selectedToken);
  // Undefined when there is no own entry for the token. The spread further down then adds nothing
  // to the token, and the balance is hidden rather than shown as a wrong figure.
  const own = useOwnToken(token);

  const symbol = token?.symbol.toUpperCase() ?? '';
  // With no token selected the EVM address is shown, so the screen still has something useful to
  // offer.
  const chainType = token ? getAddressType(token).chainType : ChainType.EVM;
  // Empty when the wallet lacks an address of this type. That one value decides between QR code
  // and note, and also whether Copy is enabled.
  const address = getAddressesOnly(wallet)[chainType] ?? '';
  const shortAddress = getFormattedAddress(address);
  // Called on every render, even with an empty address, since a hook can't be skipped; the page
  // decides below whether to show the component. For the symbol ETH the picture's file name starts
  // with ETH_Address_, followed by the shortened address, so saved codes of different tokens can
  // be told apart.
  const code = useQRCode({
    text: address,
    description: fluent(`*${langText.receive_qr_note} #`, symbol),
    imgSaveFileName: `${symbol}_Address_${shortAddress}`,
    // On a light background the QR code has its own white margin.
    styles: { marginTop: 12, paddingTop: isDark(colors) ? 12 : 0, paddingBottom: 12 },
  });
  // Holds the state of the switch popup: its rows, whether it is open, and the busy flag that
  // drives the loading state of the page. Selecting is confirmed by take, while the close icon,
  // Cancel and the popup's own close action all lead to close.
  const others = useAddressSwitch({ wallet, token, chainType, address });
  const send = () => {
    // Coins may have arrived while the address was shown.
    void getAssetsEnabled();
    // Opens without waiting for the balances, which are refreshed in the background, so the change
    // of tab feels immediate.
    Navigation.goToSendToken(navigation);
  };

  // The heading bar is hidden and its role is taken by the top bar, which shows wallet name and
  // short address. A missing wallet gives an empty name here instead of the word undefined.
  return (
    <MainContainer
      spokenName={langText.Receive}
      topBar="default"
      topBarAdd={{
        prefixHeading: langText.Wallet,
        subHeading: `${wallet?.name ?? ''} - ${shortAddress}`,
        center: true,
      }}
      headingBar={{ hideHeadingBar: true, prefixHeading: 'Wallet', mainHeading: 'Receive' }}
      footerBarSelection="wallet"
      loading={others.isBusy}
      content={
        <>
          <SliderTabs
            colors={colors}
            styles={{ marginBottom: 12 }}
            tabs={[
              { name: langText.Send, icon: ImageUri.arrowUpward, action: send },
              { name: langText.Receive, icon: ImageUri.arrowDownward, isActive: true },
            ]}
          />
          {token && (
            <ChosenToken
              token={{ ...token, ...own }}
              showBalance={own !== undefined}
              isFrom={tokenListOpenFrom.fromReceiveToTokenSelect}
              testId="receive_token"
            />
          )}
          {address ? (
            <View style={{ width: '90%' }}>{code.QRcomponent}</View>
          ) : (
            // A wallet imported by private key has no address on other chains.
            <MainList
              style={{ marginTop: 12 }}
              list={[{ t2: fluent(`${langText.Current} ${langText.Wallet} ${langText.not_supported}`) }]}
            />
          )}
          <MainList
            testId="receive"
            style={{ marginTop: 12 }}
            buttonsHeight={44}
            list={[
              {
                img: ImageUri.swapIcon,
                imgNotRound: true,
                tintMainImg: colors.primaryText,
                t1: langText.switch_address,
                icon: ImageUri.arrowDownIcon,
                iconSize: 20,
                tintRightIcon: colors.primaryText,
                action: others.open,
                testId: 'receive_switch_address',
              },
            ]}
          />
        </>
      }
      footerButtons={{
        light: {
          text: code.QRuri ? fluent(`${langText.Save} QR`) : `${langText.Loading}...`,
          // Saving depends on the finished picture, not on the address. Until QRuri exists the
          // button reads as loading and is disabled, while Copy needs just the address and can be
          // used earlier.
          action: () => void code.QRSaveImg(),
          disabled: !code.QRuri,
          testId: 'receive_save',
        },
        main: { text: langText.Copy, action: code.QRCopyText, disabled: !address, testId: 'receive_copy' },
      }}
      popupRollup={
        others.isOpen
          ? {
              backgroundColor: colors.newThemeBG,
              height: 'auto',
              closeAction: others.close,
              content: (
                <MainList
                  testId="address"
                  noOutline
                  showSearch={false}
                  listHeading={langText.switch_address}
                  topIconsRight={[{ icon: ImageUri.closeIcon, action: others.close, testId: 'addresses_close' }]}
                  list={others.rows}
                />
              ),
              buttons: {
                light: { text: langText.Cancel, action: others.close, testId: 'addresses_cancel' },
                main: { text: langText.Select, action: others.take, testId: 'addresses_select' },
              },
            }
          : undefined
      }
    />
  );
}
