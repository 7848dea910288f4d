/*
 * Edits a draft of the wallet's name and colour, with a live preview on a wallet card. The draft
 * starts from the stored wallet and lives in local state until Save passes it to changeWallet.
 * Leaving with back therefore drops it, and both ways out end at the previous screen.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { genWalletColour } from '#/foundation/rules/walletColour';
import { useLang } from '#/foundation/services/useLang';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { GenericText } from '#/ui/atoms/GenericText';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainInput } from '#/ui/inputs/MainInput';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { changeWallet } from '../assets/changeWallet';
import { WalletCard } from '../assets/WalletCard';

/**
 * The limit is inclusive: 15 characters can be saved, 16 turn the border red, disable Save and
 * change its text.
 */
const longestName = 15;

/** Changes the current wallet's name and colour. */
export default function WalletPersonalize({ navigation }: ScreenProps) {
  const { colors, toggleTheme } = useTheme();
  const { langText } = useLang();
  const { walletDetail: wallet, allWallets } = useUserWallet();
  // The stored values are only the initial state. A later change of the wallet's record doesn't
  // overwrite what the user has typed.
  const [name, setName] = useState(wallet?.name ?? '');
  const [color, setColor] = useState(wallet?.color ?? '');
  // The length counts UTF-16 units, so an emoji takes up two or more of the 15.
  const isTooLong = name.length > longestName;

  const { onBackPress } = useBackControl({
    customBackNav: () => {
      toggleTheme(wallet?.theme);
      Navigation.goToBack(navigation);
    },
  });
  // Writes only if something differs from the stored wallet; pressing Save on an untouched draft
  // just goes back, without a toast. After a write the toast tells success from failure, and the
  // screen closes in both cases. The write is awaited first, so the user may have left by then,
  // which is why the focus is checked afterwards.
  const save = async (): Promise<void> => {
    if (wallet && color && (name !== wallet.name || color !== wallet.color)) {
      const isSaved = await changeWallet(wallet, { name, color });
      showToast(isSaved ? langText.wallet_updated : langText.something_went_wrong_please);
    }
    // A second press must not also close the screen below.
    if (navigation.isFocused()) Navigation.goToBack(navigation);
  };

  return (
    <MainContainer
      footerBarSelection="settings"
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: onBackPress,
        prefixHeading: langText.Settings,
        mainHeading: fluent(`${langText.Personalise} ${langText.Wallet}`),
      }}
      content={
        <View style={{ width: '100%', alignItems: 'center' }}>
          <WalletCard testID="personalise_preview" wallet={{ ...wallet, name, color }} />
          <GenericText
            colors={colors}
            text={langText.set_wallet_name}
            fontSize={16}
            fontWeight="800"
            styles={{ width: '90%', marginTop: 24, marginBottom: 12 }}
          />
          <MainInput
            colors={colors}
            testID="wallet_name"
            label={langText.wallet_name}
            leftIcon={ImageUri.walletIcon}
            value={name}
            onChangeText={setName}
            smallCorner
            style={isTooLong && { borderColor: colors.redText }}
          />
          <MainList
            testId="personalise"
            list={[
              {
                img: ImageUri.circleIcon,
                tintMainImg: color || colors.newThemeColor,
                t1: fluent(`${langText.Update} ${langText.Colour}`),
                icon: ImageUri.swapIcon,
                iconSize: 20,
                tintRightIcon: colors.primaryText,
                // Only the draft changes, so the user can tap repeatedly and watch the preview.
                // All wallets are passed to the generator. If it returns nothing, the colour
                // becomes empty and the icon's tint falls back to the theme's colour.
                action: () => setColor(genWalletColour({ allWallets }) ?? ''),
                testId: 'personalise_colour',
              },
            ]}
          />
        </View>
      }
      footerButtons={{
        main: {
          text: isTooLong ? `${langText.wallet_name} ${langText.too_long}` : langText.Save,
          disabled: !name || isTooLong,
          action: () => void save(),
          testId: 'personalise_save',
        },
      }}
    />
  );
}
