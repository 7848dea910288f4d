import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { twoLines } from '#/foundation/display';
import { copyToClipboard } from '#/foundation/phone';
import { useLang } from '#/foundation/services/useLang';
import { GenericText } from '#/ui/atoms/GenericText';
import { Icon } from '#/ui/atoms/Icon';
import { Tap } from '#/ui/atoms/Tap';
import { useTheme } from '#/ui/atoms/useTheme';

const copiedMs = 2000;

/** A full address, and the way to copy it. */
export function AddressLine({ address }: { address: string }) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const [copies, setCopies] = useState(0);
  useEffect(() => {
    if (!copies) return undefined;
    const timer = setTimeout(() => setCopies(0), copiedMs);
    return () => clearTimeout(timer);
  }, [copies]);
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 }}>
      <GenericText colors={colors} text={twoLines(address)} />
      <Tap
        testID="wallet_copy_address"
        accessibilityLabel={copies ? langText.Copied : langText.Copy}
        edge={20}
        onPress={() => {
          copyToClipboard(address);
          setCopies(copies + 1);
        }}
      >
        <Icon
          image={copies ? ImageUri.successCircleIcon : ImageUri.copyIcon}
          size={20}
          tintColor={copies ? colors.greenText : colors.primaryText}
        />
      </Tap>
    </View>
  );
}
