/*
 * Shows an address shaped by twoLines beside a copy button. A press copies the address and raises
 * the flag from useMoment, which changes the button's icon, tint and spoken label together.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { twoLines } from '#/foundation/display';
import { copyToClipboard } from '#/foundation/phone';
import { useLang } from '#/foundation/services/useLang';
import { useMoment } from '#/foundation/timing/useMoment';
import { GenericText } from '#/ui/atoms/GenericText';
import { Icon } from '#/ui/atoms/Icon';
import { Tap } from '#/ui/atoms/Tap';
import { useTheme } from '#/ui/atoms/useTheme';

/** A full address with a copy button. */
export function AddressLine({ address }: { address: string }) {
  const { colors } = useTheme();
  const { langText } = useLang();
  // One flag drives label, icon and colour, so a screen reader is told the same as the eye sees.
  const [isCopied, tellCopied] = useMoment();
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 }}>
      <GenericText colors={colors} text={twoLines(address)} />
      <Tap
        testID="wallet_copy_address"
        accessibilityLabel={isCopied ? langText.Copied : langText.Copy}
        edge={20}
        onPress={() => {
          // The address is copied as it was passed in, not in the form that twoLines prepares for
          // display.
          copyToClipboard(address);
          tellCopied();
        }}
      >
        <Icon
          image={isCopied ? ImageUri.successCircleIcon : ImageUri.copyIcon}
          size={20}
          tintColor={isCopied ? colors.greenText : colors.primaryText}
        />
      </Tap>
    </View>
  );
}
