/*
 * Draws a wallet as a card: a star background, a line with name and balance, optional extra
 * content and a coloured strip at the bottom. The shadow is on the outer element and the clipping
 * on an inner view with the same radius, because overflow 'hidden' on the shadowed view itself
 * would cut the shadow off on iOS.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import type { WalletDetail } from '#/foundation/types';
import { cardShadow } from '#/ui/atoms/shadows';
import { GenericText } from '#/ui/atoms/GenericText';
import { MaybeTap } from '#/ui/atoms/MaybeTap';
import { StarGround } from '#/ui/atoms/StarGround';
import { useTheme } from '#/ui/atoms/useTheme';

interface WalletCardProps {
  /**
   * Only the three fields drawn here are required, so a caller can pass an object that isn't a
   * full wallet.
   */
  wallet: Pick<WalletDetail, 'name' | 'color' | 'totalBalance'>;
  /**
   * Handed to MaybeTap as its onPress, undefined included when the card has no action.
   */
  action?: () => void;
  testID: string;
  /** After the balance. */
  end?: ReactNode;
  /** Under the first line. */
  children?: ReactNode;
}

/** A card with the wallet's colour, name and balance. */
export function WalletCard({ wallet: { name, color, totalBalance }, action, testID, end, children }: WalletCardProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { worth } = useCur();
  // An empty colour falls back to the theme colour just as a missing one does. The result tints
  // both the background and the bottom strip.
  const colour = color || colors.newThemeColor;
  return (
    <MaybeTap testID={testID} onPress={action} style={[{ width: '90%', borderRadius: 16 }, cardShadow(colors)]}>
      <View style={{ borderRadius: 16, overflow: 'hidden' }}>
        <StarGround colors={colors} colour={colour} faint />
        <View style={{ gap: 8, padding: 16 }}>
          <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 24 }}>
            <GenericText
              colors={colors}
              text={name || langText.wallet_name}
              fontSize={18}
              fontWeight="800"
              numberOfLines={1}
              styles={{ flexGrow: 1, flexShrink: 1 }}
            />
            <GenericText colors={colors} text={worth(totalBalance)} fontSize={18} fontWeight="800" />
            {end}
          </View>
          {children}
        </View>
        <View style={{ height: 8, backgroundColor: colour }} />
      </View>
    </MaybeTap>
  );
}
