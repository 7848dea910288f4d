/*
 * Draws a bordered card with two rows, the total investment and the average return, both labelled
 * with the current wallet's name. The amounts arrive as ready strings through the props, while the
 * name comes from the store, so a wallet switch changes the label by itself.
 */
import { View } from 'react-native';
import { useLang } from '#/foundation/services/useLang';
import { useAppSelector } from '#/foundation/store/hooks';
import { figure } from '#/ui/atoms/figure';
import { GenericText } from '#/ui/atoms/GenericText';
import { StarGround } from '#/ui/atoms/StarGround';
import { useTheme } from '#/ui/atoms/useTheme';

interface InvestmentCardProps {
  /** In the display currency. */
  total: string;
  /** Percent */
  averageROI: string;
}

/** Total value of the wallet's shares in all vaults, and their average return (ROI). */
export function InvestmentCard({ total, averageROI }: InvestmentCardProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  // Undefined while no wallet is loaded; the rows are still drawn.
  const name = useAppSelector(({ userWallet }) => userWallet.walletDetail?.name);
  // A plain function called during render, not a component, so it must not use hooks. The left
  // column may shrink and the name stays on one line, which leaves room for the value when the
  // name is long.
  const row = (title: string, value: string, fontSize: number, testId: string) => (
    <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 46 }}>
      <View style={{ flexShrink: 1 }}>
        <GenericText text={title} fontSize={16} fontWeight="800" />
        <GenericText text={name} numberOfLines={1} />
      </View>
      <GenericText text={figure(value)} fontSize={fontSize} fontWeight="800" left={false} testId={testId} />
    </View>
  );
  // The star background comes before the rows so that they are painted over it, and the hidden
  // overflow clips it to the rounded corners.
  return (
    <View
      style={{
        width: '90%',
        gap: 8,
        marginBottom: 16,
        padding: 16,
        borderWidth: 1,
        borderRadius: 16,
        borderColor: colors.listBorder,
        overflow: 'hidden',
      }}
    >
      <StarGround colors={colors} colour={colors.newThemeColor} faint />
      {row(langText.total_investment, total, 32, 'vaults_total')}
      {row(langText.average_vROI, averageROI, 16, 'vaults_average')}
    </View>
  );
}
