/*
 * Shows one of three things: the amount, a placeholder while it is unknown, or a row of asterisks
 * when the user hides it. It keeps no state: a press on the eye reports the opposite of
 * showBalance, and the display changes once the parent passes the new value back. The eye needs
 * both a known amount and a callback.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { unknown } from '#/foundation/format/worth';
import { useLang } from '#/foundation/services/useLang';
import { Icon } from '#/ui/atoms/Icon';
import { Tap } from '#/ui/atoms/Tap';
import type { ThemeColors } from '#/ui/atoms/themes';
import { BalanceFigure } from './BalanceFigure';

interface WalletBalanceProps {
  colors: ThemeColors;
  /** In the display currency; undefined while unknown. */
  text: string | undefined;
  /** The width for the amount. */
  room: number;
  /**
   * The user's choice. It has no effect while the amount is unknown.
   */
  showBalance: boolean;
  /** Without it there is no button to hide the balance. */
  updateShowBalance?: (isShown: boolean) => void;
}

/** A wallet's balance, with a button that hides it. */
export function WalletBalance({ colors, text, room, showBalance, updateShowBalance }: WalletBalanceProps) {
  const { langText } = useLang();
  // An unknown amount has nothing to hide, so the placeholder is drawn even when showBalance is
  // false. Otherwise asterisks would suggest that a balance is there.
  const isHidden = !showBalance && text !== undefined;
  return (
    <View testID="wallet_balance" style={{ flexDirection: 'row', alignItems: 'center', minHeight: 38 }}>
      {isHidden ? <Asterisks colors={colors} /> : <BalanceFigure colors={colors} text={text ?? unknown} room={room} />}
      {updateShowBalance && text !== undefined && (
        <Tap
          testID="toggle_balance"
          accessibilityLabel={langText.Balance}
          accessibilityState={{ selected: !isHidden }}
          edge={20}
          onPress={() => updateShowBalance(!showBalance)}
          style={{ marginStart: 8, opacity: 0.7 }}
        >
          <Icon
            image={isHidden ? ImageUri.visibilityEyeOff : ImageUri.visibilityEye}
            size={20}
            tintColor={colors.primaryText}
          />
        </Tap>
      )}
    </View>
  );
}

/**
 * The number of asterisks is fixed at five, whatever the amount, so their width doesn't hint at
 * its size.
 */
const Asterisks = ({ colors }: { colors: ThemeColors }) => (
  <View testID="hidden_balance" style={{ flexDirection: 'row', gap: 4 }}>
    {Array.from({ length: 5 }, (_, index) => (
      <Icon key={index} image={ImageUri.asteriskIcon} size={20} tintColor={colors.primaryText} />
    ))}
  </View>
);
