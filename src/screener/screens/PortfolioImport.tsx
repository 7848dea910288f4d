/*
 * Adds a wallet to the portfolio tracker in one of two ways, each on its own tab: the addresses of
 * the current wallet, or one address that is typed or scanned. Both tabs share one footer button,
 * which passes the addresses to useWalletImport, and that hook gets leave as its onImported
 * callback. The scanner is opened with the current route params, and its result is read back from
 * params.scannedAddress, so the params carry data both into this screen and back to it. The open
 * tab and the typed text are state of the screen, while the address field only shows and reports
 * them.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { PureviaAppName, TAB_CONNECT_WALLET, TAB_ENTER_ADDRESS } from '#/foundation/constants';
import { pictureSource, shortenText } from '#/foundation/display';
import { ROOT } from '#/foundation/routes';
import { getAddressesOnly, ownAddress } from '#/foundation/rules/wallets';
import { useChain } from '#/foundation/services/useChain';
import { useLang } from '#/foundation/services/useLang';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import { fluent } from '#/i18n/fluent';
import { GenericText } from '#/ui/atoms/GenericText';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainInputField } from '#/ui/inputs/MainInputField';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useWalletBanner } from '#/wallet/useWalletBanner';
import { HalalScreenerTabs } from '../cards/HalalScreenerTabs';
import { useWalletImport } from '../portfolio/useWalletImport';

/** Lets the tracker follow the current wallet, or any address. */
export default function PortfolioImport({ navigation, route }: ScreenProps<'PUREVIA_PORTFOLIO_IMPORT_WALLET'>) {
  const { params = {} } = route;
  const { langText } = useLang();
  const { walletDetail } = useUserWallet();
  const banner = useWalletBanner({ disableLink: true });
  const [tab, setTab] = useState(TAB_CONNECT_WALLET);
  const [typed, type] = useState('');
  const [seen, see] = useState<object>();
  // State is set during render here, so React renders again at once with the new tab and text.
  // Storing params in seen ends the repetition, as the next pass finds seen === params. The
  // route.params test is needed because the default {} is a new object on each render and would
  // never compare equal.
  if (seen !== params && route.params) {
    see(params);
    // An address from the scanner.
    if (params.scannedAddress) {
      setTab(TAB_ENTER_ADDRESS);
      type(params.scannedAddress);
    }
  }

  function leave(): void {
    // The user may have left the screen meanwhile.
    if (!navigation.isFocused()) return;
    // Without a returnRoute, isFrom takes its place. Any value other than the wallets list,
    // including none at all, ends on the dashboard.
    const { isFrom, returnRoute = isFrom } = params;
    if (returnRoute !== ROOT.PUREVIA_PORTFOLIO_ALL_WALLETS) return Navigation.goToPortfolioDashboard(navigation);
    Navigation.goToBack(navigation);
    navigation.navigate(returnRoute, { isFrom });
  }
  const { importWallet, importAddress, isFollowed, isLoading, isImporting } = useWalletImport({
    params,
    onImported: leave,
  });
  // Selects the content, the action of the footer button and its extra condition: on this tab the
  // button also needs some text.
  const isTyping = tab === TAB_ENTER_ADDRESS;
  const caption = fluent(`${langText.Import} ${langText.Wallet}`);
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="apps"
      headingBar={{
        prefixHeading: PureviaAppName,
        mainHeading: caption,
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
      }}
      bannerContent={
        <HalalScreenerTabs
          activeTab={tab}
          tabs={[
            {
              name: TAB_CONNECT_WALLET,
              displayName: langText.select_wallet,
              action: () => setTab(TAB_CONNECT_WALLET),
            },
            { name: TAB_ENTER_ADDRESS, displayName: langText.enter_address, action: () => setTab(TAB_ENTER_ADDRESS) },
          ]}
        />
      }
      loadingSoft={isLoading || isImporting}
      popupRollup={banner.walletRollup}
      footerButtons={{
        main: {
          text: caption,
          testId: 'import_wallet',
          disabled: isLoading || isImporting || (isTyping && !typed),
          // The wallet tab sends the addresses of the whole wallet, not just the chains still
          // unmarked in the list below.
          action: () => (isTyping ? importAddress(typed) : importWallet(getAddressesOnly(walletDetail))),
        },
      }}
      content={
        isTyping ? (
          <AddressField
            value={typed}
            change={type}
            scan={(description) =>
              Navigation.goToQRCodeScan(navigation, {
                isFrom: ROOT.PUREVIA_PORTFOLIO_IMPORT_WALLET,
                description,
                data: params,
              })
            }
          />
        ) : (
          <>
            {banner.walletBanner}
            <WalletChains isFollowed={isFollowed} />
          </>
        )
      }
    />
  );
}

/**
 * The field keeps no text of its own. The caption given to scan becomes the description handed to
 * the scanner.
 */
interface AddressFieldProps {
  value: string;
  change: (text: string) => void;
  scan: (caption: string) => void;
}

/**
 * Trims each change before reporting it, so blanks or line breaks around a pasted address are
 * dropped: " 0xab\n" arrives as "0xab", and a field of blanks alone arrives as "" and keeps the
 * import button disabled.
 */
function AddressField({ value, change, scan }: AddressFieldProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const caption = fluent(`${langText.Import} ${langText.Wallet} ${langText.Address}`);
  return (
    <View style={{ width: '90%', gap: 12 }}>
      <GenericText colors={colors} text={caption} fontSize={16} fontWeight="800" />
      <MainInputField
        colors={colors}
        testID="import_address"
        label={fluent(`${langText.Enter} ${langText.Wallet} ${langText.Address}`)}
        maxWidthPer={100}
        multiline
        value={value}
        onChangeText={(text) => change(text.trim())}
        rightIcon={ImageUri.qRCode}
        rightAction={() => scan(caption)}
      />
    </View>
  );
}

/** The chains on which the current wallet has an address. */
function WalletChains({ isFollowed }: Pick<ReturnType<typeof useWalletImport>, 'isFollowed'>) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { walletDetail } = useUserWallet();
  const { allChainSupported } = useChain();
  return (
    <MainList
      testId="wallet_chains"
      showSearch={false}
      list={allChainSupported.flatMap(({ name, icon, chainValueForMob: blockChain }) => {
        // Returning [] makes flatMap drop the row, so three supported chains with addresses on two
        // of them give two rows.
        const address = ownAddress(walletDetail, { blockChain });
        if (!address) return [];
        // Asked for the pair of address and chain, because one address can serve several chains
        // and be followed on only some of them. The answer fades the row and adds the label.
        const isThere = isFollowed(address, blockChain);
        return {
          img: pictureSource(icon) ?? ImageUri.logoPlaceholderCircle,
          t1: name.toUpperCase(),
          t2: shortenText(address, 10),
          fade: isThere,
          rLabel: isThere ? { text: langText.already_added, labelBG: colors.labelBG } : undefined,
        };
      })}
    />
  );
}
