/*
 * Draws the top of a card: an optional icon, the title and a row of coin pictures on one side, an
 * action, a value and the year's gain on the other. The same props are spread into the inner
 * parts, each of which picks what it needs, and no state is held here. The form of the right side
 * hangs on tradeState: undefined stands for a set to choose from, with an arrow button, while true
 * or false stands for a portfolio, with a switch.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { isRTL } from '#/foundation/constants';
import { numAdj } from '#/foundation/format/numbers';
import { unknown } from '#/foundation/format/worth';
import { CircleButton } from '#/ui/atoms/CircleButton';
import { figure } from '#/ui/atoms/figure';
import { GenericText } from '#/ui/atoms/GenericText';
import { Icon } from '#/ui/atoms/Icon';
import { Picture } from '#/ui/atoms/Picture';
import { Switch } from '#/ui/atoms/Switch';
import { Tap } from '#/ui/atoms/Tap';
import type { CardPartProps } from './cardProps';
import { coinIcon } from './coinIcon';

/**
 * Without tileText the two sides stand together in the centre instead of at the edges. The left
 * side may shrink, so a long title gives way before the figures do, as views in React Native don't
 * shrink by default.
 */
export function CardHeader(props: CardPartProps) {
  const { colors, tileText, leftIcon, backtestData, isPastComing, showCoinList } = props;
  return (
    <View
      style={{
        flexDirection: 'row',
        justifyContent: tileText ? 'space-between' : 'center',
        gap: 8,
        paddingHorizontal: 16,
        paddingTop: showCoinList ? 16 : 12,
        // The charts have their own padding.
        paddingBottom: backtestData || isPastComing ? 0 : 16,
      }}
    >
      <View style={{ flexDirection: 'row', alignItems: 'center', flexShrink: 1, gap: 12 }}>
        {leftIcon && (
          <View
            style={{
              width: 48,
              height: 48,
              borderRadius: 24,
              alignItems: 'center',
              justifyContent: 'center',
              backgroundColor: colors.newThemeBG,
            }}
          >
            <Icon image={leftIcon} size={40} />
          </View>
        )}
        <View style={{ flexShrink: 1, gap: 4 }}>
          <GenericText colors={colors} text={tileText} fontSize={16} fontWeight="800" />
          <CoinPictures {...props} />
        </View>
      </View>
      <Gain {...props} />
    </View>
  );
}

/**
 * Points by which a picture covers the one before it. Pictures are 26 wide, so three take 26 + 18
 * + 18 = 62.
 */
const overlap = 8;

/**
 * The symbol is the React key, so coinsList must not hold a coin twice. The first picture gets no
 * negative margin, or the row would stick out past the title.
 */
function CoinPictures({ testId, colors, coinsList = [], tokens }: CardPartProps) {
  return (
    <View style={{ flexDirection: 'row' }}>
      {coinsList.map((symbol, index) => (
        <Picture
          key={symbol}
          testID={`${testId}_coin_logo_${index}`}
          source={coinIcon(tokens, symbol)}
          style={{
            width: 26,
            height: 26,
            marginStart: index > 0 ? -overlap : 0,
            borderWidth: 1,
            borderRadius: 13,
            borderColor: colors.shadedBG,
            backgroundColor: colors.listBorder,
          }}
        />
      ))}
    </View>
  );
}

/** Right side of the header: icon, value and the year's gain, which is larger on sets to choose from. */
function Gain(props: CardPartProps) {
  const { colors, backtestData, isPastComing, isGaining = false, rightText, tradeState } = props;
  // Colour and arrow follow isGaining, not the sign of gainRate, so the caller must keep the two
  // in step. A missing isGaining counts as a loss.
  const tint = isGaining ? colors.greenText : colors.redText;
  // Compared with undefined because false is a portfolio that is switched off, which keeps the
  // small size.
  const isLarge = tradeState === undefined;
  return (
    <View style={{ alignItems: 'flex-end', gap: 4 }}>
      <RightIcon {...props} />
      <GenericText
        colors={colors}
        text={figure(rightText)}
        fontSize={16}
        fontWeight="800"
        testId={`${props.testId}_value`}
      />
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 4 }}>
        {!isPastComing && (
          <Icon
            image={isGaining ? ImageUri.arrowDiagonalUp : ImageUri.arrowDiagonalDown}
            size={isLarge ? 20 : 16}
            tintColor={tint}
          />
        )}
        <GenericText
          colors={colors}
          text={isPastComing ? unknown : figure(`${numAdj.c(backtestData?.gainRate, 2)}%`)}
          color={isPastComing ? undefined : tint}
          fontSize={isLarge ? 24 : 16}
          fontWeight="800"
        />
      </View>
    </View>
  );
}

function RightIcon({ testId, colors, coinsData, tradeState, rightIconAction, tileText, spokenTitle }: CardPartProps) {
  const testID = `${testId}_action`;
  // The arrow points along the reading direction: scaleX -1 mirrors it in right-to-left languages.
  // spokenTitle goes before tileText as the label.
  if (tradeState === undefined) {
    return (
      <View style={isRTL && { transform: [{ scaleX: -1 }] }}>
        <CircleButton
          testID={testID}
          label={spokenTitle ?? tileText}
          image={ImageUri.arrowForwardSmall}
          buttonSize={32}
          imageSize={32}
          backgroundColor={colors.primaryText}
          tintColor={colors.shadedBG}
          shadow={false}
          onPress={rightIconAction}
        />
      </View>
    );
  }
  // The switch only displays tradeState; the press is handled by the Tap around it, which is
  // disabled without an action. When coinsData is a string, an error icon takes the switch's
  // place, but the same action stays within reach.
  return (
    <Tap
      testID={testID}
      edge={22}
      accessibilityRole="switch"
      accessibilityLabel={tileText}
      aria-checked={tradeState}
      disabled={!rightIconAction}
      onPress={rightIconAction}
    >
      {typeof coinsData === 'string' ? (
        <Icon image={ImageUri.errorIcon} size={32} tintColor={colors.redText} />
      ) : (
        <Switch colors={colors} isOn={tradeState} />
      )}
    </Tap>
  );
}
