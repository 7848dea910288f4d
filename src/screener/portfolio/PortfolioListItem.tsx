/*
 * Shows a portfolio as a card that can be tapped, with an optional menu button on top of its end.
 * The entry brings its value and change as prepared data, and the card only picks colours, arrow
 * and labels. Whether the portfolio's figures are known yet decides two things: if the change is
 * shown, and what an empty list of coins says. The card holds no state, so selection and both
 * actions belong to the caller.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { CUSTOM_PORTFOLIO_TYPE, IMPORTED_PORTFOLIO_TYPE } from '#/foundation/constants';
import { pictureSource } from '#/foundation/display';
import type { PortfolioListEntry } from '#/foundation/records/screener';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { figure } from '#/ui/atoms/figure';
import { GenericText } from '#/ui/atoms/GenericText';
import { Icon } from '#/ui/atoms/Icon';
import { Tap } from '#/ui/atoms/Tap';
import { useTheme } from '#/ui/atoms/useTheme';
import { TextLabel } from '#/ui/lists/TextLabel';
import { CoinStack } from './CoinStack';
import { isUnknown } from './lib/totals';

interface PortfolioListItemProps {
  portfolio: PortfolioListEntry;
  /**
   * Shown by a thicker, coloured border, and told to screen readers as well.
   */
  isSelected: boolean;
  /**
   * Runs on a tap anywhere on the card except on the menu button.
   */
  onClick: () => void;
  /** Opens the card's menu. Without it, there is no menu. */
  dotAction?: () => void;
}

/** One portfolio in a list: its value, the change, and its first coins. */
export function PortfolioListItem({ portfolio, isSelected, onClick, dotAction }: PortfolioListItemProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  // The id also goes into the test IDs of the card and its menu, so these differ between
  // portfolios.
  const { id, name, value, change, coins, portfolioData } = portfolio;
  // As long as the figures are unknown, the change is hidden, and a portfolio without coins says
  // that it is syncing. Otherwise a new portfolio would claim to have no assets.
  const isKnown = !isUnknown(portfolioData);
  // The change is text, so its direction is read from the minus sign: "-2.5%" is a fall. Anything
  // without a minus, zero included, counts as a rise.
  const isFall = change.includes('-');
  // Shared by the arrow and the figure, so the two can't disagree.
  const colour = isFall ? colors.redText : colors.greenText;
  // Built on each render because the texts depend on the language. A type that is not listed gives
  // an undefined label.
  const types: Record<string, string> = {
    [CUSTOM_PORTFOLIO_TYPE]: langText.Custom,
    [IMPORTED_PORTFOLIO_TYPE]: langText.Imported,
  };
  // Border and padding add up to 17: 1 + 16, or 2 + 15 when selected. With a menu, the padding at
  // the end is 56 instead, as the button takes 48 and sits 4 from the edge.
  const edge = isSelected ? 2 : 1;
  return (
    <View style={{ width: '90%' }}>
      <Tap
        testID={`portfolio_${id}`}
        accessibilityState={{ selected: isSelected }}
        onPress={onClick}
        style={{
          gap: 8,
          // The content stays in place when the border grows.
          padding: 17 - edge,
          paddingEnd: dotAction ? 56 : 17 - edge,
          borderWidth: edge,
          borderRadius: 16,
          borderColor: isSelected ? colors.newThemeColor : colors.listBorder,
          backgroundColor: colors.shadedBG,
        }}
      >
        <View style={{ flexDirection: 'row', alignItems: 'center' }}>
          <GenericText colors={colors} text={name} fontSize={16} fontWeight="800" styles={{ flexShrink: 1 }} />
          <TextLabel colors={colors} label={types[portfolioData.type]} labelBG={colors.greenText} />
        </View>
        <GenericText colors={colors} text={portfolioData.description} fontWeight="600" />
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
          <GenericText colors={colors} text={figure(value)} fontSize={20} fontWeight="800" />
          {isKnown && (
            <View style={{ flexDirection: 'row', alignItems: 'center', gap: 4 }}>
              <Icon image={isFall ? ImageUri.arrowSouthEast : ImageUri.arrowNorthEast} size={12} tintColor={colour} />
              <GenericText colors={colors} text={figure(change)} color={colour} fontSize={14} fontWeight="800" />
            </View>
          )}
        </View>
        {coins.length > 0 ? (
          <CoinStack pictures={coins.map((coin) => pictureSource(coin))} size={24} />
        ) : (
          <GenericText
            colors={colors}
            text={isKnown ? fluent(`${langText.No} ${langText.Assets}`) : `${langText.Syncing}...`}
            fontWeight="600"
            styles={{ opacity: 0.7 }}
          />
        )}
      </Tap>
      {/* Beside the card's own button, as a button within a button confuses screen readers. */}
      {dotAction && (
        <Tap
          testID={`portfolio_${id}_menu`}
          accessibilityLabel={`${langText.Update} ${name}`}
          onPress={dotAction}
          style={{
            position: 'absolute',
            end: 4,
            top: 0,
            bottom: 0,
            width: 48,
            alignItems: 'center',
            justifyContent: 'center',
          }}
        >
          <Icon image={ImageUri.moreMenuVerticalIcon} size={20} tintColor={colors.primaryText} />
        </Tap>
      )}
    </View>
  );
}
