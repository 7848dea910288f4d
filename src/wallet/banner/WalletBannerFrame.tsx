/*
 * Lays out the card and, in the full form, the new wallet button beside it. The outer layer takes
 * the press and carries the border or the shadow, while an inner layer clips the starry ground,
 * the content and the coloured strip to the rounded corners. With the clipping on the inner layer,
 * the shadow outside isn't cut off.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useLang } from '#/foundation/services/useLang';
import { cardShadow } from '#/ui/atoms/shadows';
import { StarGround } from '#/ui/atoms/StarGround';
import { CardTap } from '#/ui/atoms/CardTap';
import type { ThemeColors } from '#/ui/atoms/themes';

interface WalletBannerFrameProps {
  colors: ThemeColors;
  /** The wallet's colour. */
  backgroundColor: string;
  compact: boolean;
  content: ReactNode;
  /** Shown beside the card, unless that is compact. */
  newWalletButton?: ReactNode;
  onWalletPress: () => void;
}

/**
 * The compact card has a border 1 wide, so its inner corners use 15 to run parallel to the outer
 * 16. The full card has no border and uses 16 for both.
 */
const radius = 16;

/** The frame of the banner, with the wallet's colour. */
export function WalletBannerFrame(props: WalletBannerFrameProps) {
  // The strip at the bottom takes 8 of the height. The content thus gets 104 of 112 in the full
  // form, and 50 of 60 in the compact one, where the border takes 2 more.
  const { colors, backgroundColor, compact, content, newWalletButton, onWalletPress } = props;
  return (
    <View style={{ flexDirection: 'row', gap: 10, width: '90%', marginBottom: compact ? 12 : 0 }}>
      <CardTap
        testID="wallet_banner"
        name={useLang().langText.select_wallet}
        activeOpacity={0.9}
        onPress={onWalletPress}
        style={[
          { width: compact ? '100%' : '80%', height: compact ? 60 : 112, borderRadius: radius },
          compact ? { borderWidth: 1, borderColor: colors.listBorder } : cardShadow(colors),
        ]}
      >
        <View style={{ flex: 1, borderRadius: compact ? radius - 1 : radius, overflow: 'hidden' }}>
          <StarGround colors={colors} colour={backgroundColor} faint={compact} />
          <View style={{ flex: 1 }}>{content}</View>
          <View style={{ height: 8, backgroundColor }} />
        </View>
      </CardTap>
      {!compact && newWalletButton}
    </View>
  );
}
