/*
 * Shows a small panel with two ways to get another wallet, one row for creating and one for
 * importing. The caller owns the state: it mounts the panel, and close is how the panel asks to be
 * taken away again. The close icon and the back action call close alone, while the two row buttons
 * call close and then their own action. Each row passes its action through an input guard before
 * it reaches the button.
 */
import { Animated, View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { ArrowButton } from '#/ui/atoms/ArrowButton';
import { cardShadow } from '#/ui/atoms/shadows';
import { GenericText } from '#/ui/atoms/GenericText';
import { Icon } from '#/ui/atoms/Icon';
import { Tap } from '#/ui/atoms/Tap';
import type { ThemeColors } from '#/ui/atoms/themes';
import { useEntry } from '#/ui/frame/useEntry';
import { useInputProtection } from '#/ui/frame/useInputProtection';
import { useBackToClose } from '#/ui/inputs/useBackToClose';

interface AddNewWalletProps {
  colors: ThemeColors;
  close: () => void;
  create: () => void;
  importExisting: () => void;
}

/** Replaces the banner while the user chooses between creating and importing a wallet. */
export function AddNewWallet({ colors, close, create, importExisting }: AddNewWalletProps) {
  const { langText } = useLang();
  const { Add, Wallet, New, Existing, Create, Import } = langText;
  // These props are spread on the outer View, and they get the same words as the visible heading.
  const entry = useEntry(true, fluent(`${Add} ${Wallet}`));
  useBackToClose(true, close);
  // Calling leave during rendering only builds a handler. Nothing closes or starts until the
  // button is pressed.
  const leave = (action: () => void) => () => {
    // The panel goes first, so that it is already dismissed when the action navigates or opens
    // something of its own.
    close();
    action();
  };
  return (
    <View
      {...entry}
      testID="add_wallet_panel"
      style={[{ width: '90%', padding: 16, borderRadius: 16, backgroundColor: colors.shadedBG }, cardShadow(colors)]}
    >
      <View style={{ flexDirection: 'row', alignItems: 'center', marginBottom: 8 }}>
        <Tap testID="add_wallet_close" accessibilityLabel={langText.Close} edge={20} onPress={close}>
          <Icon image={ImageUri.closeIcon} size={20} tintColor={colors.primaryText} />
        </Tap>
        <GenericText
          colors={colors}
          text={fluent(`${Add} ${Wallet}`)}
          fontSize={16}
          fontWeight="800"
          styles={{ flex: 1, marginEnd: 20, textAlign: 'center' }}
        />
      </View>
      <NewWalletFrame
        colors={colors}
        mainText={Create}
        secondText={fluent(`${New} ${Wallet}`)}
        buttonText={Create}
        buttonAction={leave(create)}
      />
      <NewWalletFrame
        colors={colors}
        mainText={Import}
        secondText={fluent(`${Existing} ${Wallet}`)}
        buttonText={Import}
        buttonAction={leave(importExisting)}
      />
    </View>
  );
}

interface NewWalletFrameProps {
  colors: ThemeColors;
  mainText: string;
  secondText: string;
  buttonText: string;
  buttonAction: () => void;
}

function NewWalletFrame({ colors, mainText, secondText, buttonText, buttonAction }: NewWalletFrameProps) {
  // Both parts belong together: place goes on the view around the button, and whenReady wraps the
  // action. The hook is called here and not in the panel, so each of the two buttons has its own
  // guard, tied to its own text.
  const { place, whenReady } = useInputProtection(buttonText);
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 64 }}>
      <View style={{ flexShrink: 1 }}>
        <GenericText colors={colors} text={mainText} fontSize={24} fontWeight="600" />
        <GenericText colors={colors} text={secondText} fontSize={16} fontWeight="600" />
      </View>
      <Animated.View {...place}>
        <ArrowButton colors={colors} text={buttonText} arrow="right" onPress={whenReady(buttonAction)} />
      </Animated.View>
    </View>
  );
}
