/*
 * Lists the user's wallets with a search field and passes the address of the chosen one to the
 * send screen. The typed text is kept in state, and each render filters the wallets anew by that
 * text and by the address type from the route, so the list follows both without a copy of its own.
 */
import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { pictureSource } from '#/foundation/display';
import { filterWallets } from '#/foundation/rules/pickerRows';
import { useLang } from '#/foundation/services/useLang';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import { fluent } from '#/i18n/fluent';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';

/** Chooses one of the user's own wallets as the recipient. */
export default function WalletList({ navigation, route: { params } }: ScreenProps<'WALLET_LIST'>) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { allWallets } = useUserWallet();
  const [searchText, setSearchText] = useState('');
  const rows = filterWallets({
    allWallets,
    searchText,
    addressType: params?.addressType,
    colors,
    showArrow: true,
    // Just the address is handed on, not the wallet. With skipCurrentScreen the navigation is
    // asked to leave this list out.
    selectWallet: ({ walletAddress }) =>
      Navigation.goToSendToken(navigation, { walletAddress, skipCurrentScreen: true }),
  });
  // The row is spread first, so that the converted pictures replace the raw ones under the same
  // names.
  const list = rows.map((row) => ({
    ...row,
    img: pictureSource(row.img),
    imgS: pictureSource(row.imgS),
    icon: pictureSource(row.icon),
  }));
  return (
    <MainContainer
      topBar="default"
      footerBarSelection="wallet"
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        prefixHeading: langText.Wallet,
        mainHeading: langText.wallets_list,
        subHeading: fluent(`${langText.Select} ${langText.Wallet}`),
      }}
      content={<MainList list={list} noOutline serverSearch={setSearchText} testId="wallet_list" />}
    />
  );
}
