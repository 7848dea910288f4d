/*
 * Stacks up to four optional parts in one bordered card: tabs, a list row, the price with its
 * pills, and free content. Each part is left out if its prop is missing, and the order is fixed.
 * The card resolves the colours once and hands them to its own parts, while `content` arrives
 * finished and has to bring its own. The width comes from `useCardWidth`, which content can call
 * as well to fit exactly inside the border.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { AnyPicture } from '#/foundation/types';
import { MaybeTap } from '#/ui/atoms/MaybeTap';
import type { ThemeColors } from '#/ui/atoms/themes';
import { useColors } from '#/ui/atoms/useTheme';
import { CoinPrice } from '#/ui/charts/CoinPrice';
import { ListButton } from '#/ui/lists/ListButton';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { TabButton } from '#/ui/lists/TabButton';
import { LabelPill, type LabelPillProps } from './LabelPill';
import { cardBorder, useCardWidth } from './useCardWidth';

/**
 * All fields are optional. Missing texts become empty strings, and a missing `t2Color` becomes the
 * theme's primary text colour.
 */
export interface PriceRow {
  /** The logo. */
  leftImg?: AnyPicture;
  /** The caption. */
  subt1?: string;
  /** The price, and its change. */
  t1?: string;
  t2?: string;
  t2Color?: string;
  /** For screens where the price is the main thing. */
  isLarge?: boolean;
  /** Pills at the end of the row. */
  label1?: LabelPillProps;
  label2?: LabelPillProps;
  /**
   * Makes the whole row react to a tap, including the pills.
   */
  action?: () => void;
  testId?: string;
}

export interface PortfolioDataProps {
  colors?: ThemeColors;
  /**
   * `text` is React key, part of the test ID and the argument of `action`, so it must differ from
   * tab to tab. A tab without an action gets none, rather than a function that does nothing.
   */
  tabItems?: readonly { text: string; selected?: boolean; action?: (text: string) => void }[];
  /** A row of its own above the price. */
  center?: listButtonObj;
  listData?: PriceRow;
  /** Below everything else. `useCardWidth` returns its width. */
  content?: ReactNode;
  /**
   * Applies to the lower corners only. The upper ones keep the default radius.
   */
  bottomBorderRadius?: number;
}

const radius = 24;

/** The card at the top of a screen about a coin or a portfolio. */
export function PortfolioData(props: PortfolioDataProps) {
  const { tabItems = [], center, listData, content, bottomBorderRadius = radius } = props;
  const colors = useColors(props.colors);
  // `useCardWidth` gives the inner width. In React Native a border counts as part of the width, so
  // it is added on both sides: an inner width of 340 with a border of 1 would need 342.
  const width = useCardWidth() + 2 * cardBorder;
  return (
    <View
      style={{
        width,
        alignSelf: 'center',
        overflow: 'hidden',
        borderWidth: cardBorder,
        borderTopStartRadius: radius,
        borderTopEndRadius: radius,
        borderBottomStartRadius: bottomBorderRadius,
        borderBottomEndRadius: bottomBorderRadius,
        borderColor: colors.listBorder,
        backgroundColor: colors.shadedBG,
      }}
    >
      {tabItems.length > 0 && (
        <View style={{ flexDirection: 'row', alignSelf: 'center', justifyContent: 'space-around', width: '50%' }}>
          {tabItems.map(({ text, selected, action }) => (
            <TabButton
              key={text}
              colors={colors}
              compact
              text={text}
              selected={selected}
              testId={`tab-${text}`}
              action={action && (() => action(text))}
            />
          ))}
        </View>
      )}
      {center && <ListButton {...center} colors={colors} tintRightIcon={colors.primaryText} />}
      {listData && <Price {...listData} colors={colors} />}
      {content}
    </View>
  );
}

/**
 * The column for the pills is there if at least one is given. The pill's props are spread after
 * `colors`, so a pill may bring its own theme, whereas the list row above gets the card's colours
 * in any case.
 */
function Price({ colors, label1, label2, ...row }: PriceRow & { colors: ThemeColors }) {
  const { t1 = '', t2 = '', subt1 = '', t2Color = colors.primaryText } = row;
  return (
    <MaybeTap
      testID={row.testId ?? 'portfolio_price'}
      onPress={row.action}
      style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8, padding: 16 }}
    >
      <CoinPrice
        colors={colors}
        tokenLogo={row.leftImg}
        smallText={subt1}
        priceText={t1}
        changeText={t2}
        changeColor={t2Color}
        isLarge={row.isLarge}
        style={{ flexShrink: 1 }}
      />
      {(label1 ?? label2) && (
        <View style={{ gap: 8, alignItems: 'flex-end' }}>
          {label1 && <LabelPill colors={colors} {...label1} />}
          {label2 && <LabelPill colors={colors} {...label2} />}
        </View>
      )}
    </MaybeTap>
  );
}
