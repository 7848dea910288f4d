/*
 * Draws a wallet's name on one line, with an arrow after it where a list can be opened; it handles
 * no press itself.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { GenericText } from '#/ui/atoms/GenericText';
import { Icon } from '#/ui/atoms/Icon';
import type { ThemeColors } from '#/ui/atoms/themes';

interface WalletNameDropdownProps {
  colors: ThemeColors;
  text: string;
  /** A tap opens the list of wallets. */
  hasArrow: boolean;
}

/**
 * Both the row and the text may shrink. A long name is therefore cut short instead of pushing the
 * arrow or the neighbouring label aside.
 */
export const WalletNameDropdown = ({ colors, text, hasArrow }: WalletNameDropdownProps) => (
  <View style={{ flexDirection: 'row', alignItems: 'center', gap: 4, flexShrink: 1 }}>
    <GenericText
      colors={colors}
      text={text}
      fontSize={16}
      fontWeight="600"
      numberOfLines={1}
      styles={{ flexShrink: 1 }}
    />
    {hasArrow && <Icon image={ImageUri.arrowDownIcon} size={16} tintColor={colors.primaryText} />}
  </View>
);
