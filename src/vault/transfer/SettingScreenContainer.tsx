/*
 * Stacks a round picture and a card, with the card pulled up under the picture's lower part.
 * Inside the card come title, description, free content and up to three buttons, in that order.
 * The paddings depend on which of these are given, so that a sparse card doesn't look hollow.
 */
import type { ReactNode } from 'react';
import { View, type ImageSourcePropType } from 'react-native';
import { BigCircleButton } from '#/ui/atoms/BigCircleButton';
import { cardShadow } from '#/ui/atoms/shadows';
import { GenericText } from '#/ui/atoms/GenericText';
import { MainButton } from '#/ui/atoms/MainButton';
import type { ThemeColors } from '#/ui/atoms/themes';
import { useColors } from '#/ui/atoms/useTheme';

interface CardButton {
  testId?: string;
  text?: string;
  action?: () => void;
  disabled?: boolean;
}

export interface SettingScreenContainerProps {
  colors?: ThemeColors;
  mainIcon: ImageSourcePropType;
  title?: string;
  description?: string;
  content?: ReactNode;
  /**
   * Drawn from top to bottom as other, light and main, whatever the order in the object. Just main
   * is solid.
   */
  buttons?: { other?: CardButton; light?: CardButton; main?: CardButton };
}

/** How far the picture overlaps the card. */
const overlap = 55;

/** A card with a round picture on its top edge. */
export function SettingScreenContainer(props: SettingScreenContainerProps) {
  const { mainIcon, title, description, content, buttons = {} } = props;
  const colors = useColors(props.colors);
  // Also called for a button that wasn't given; the optional chaining then passes undefined for
  // its text, test id and action.
  const draw = (button: CardButton | undefined, solid = false) => (
    <MainButton
      colors={colors}
      solid={solid}
      buttonWidth={70}
      text={button?.text}
      testID={button?.testId}
      onPress={button?.action}
      isNotClickAble={button?.disabled}
    />
  );
  // The card moves up by 55, so its top padding has to clear the picture. With a title or
  // description it is 80, which leaves 25 beyond the overlap; with neither it is 54, about the
  // overlap itself. The bottom padding is 24 if some button has a text, and otherwise 4.
  return (
    <View style={{ width: '100%', alignItems: 'center' }}>
      <BigCircleButton colors={colors} icon={mainIcon} />
      <View
        style={[
          {
            width: '85%',
            alignItems: 'center',
            marginTop: -overlap,
            paddingTop: title || description ? 80 : 54,
            paddingBottom: Object.values(buttons).some((button) => button?.text) ? 24 : 4,
            borderRadius: 15,
            backgroundColor: colors.shadedBG,
          },
          cardShadow(colors),
        ]}
      >
        <GenericText colors={colors} text={title} fontSize={24} fontWeight="800" styles={{ textAlign: 'center' }} />
        <GenericText colors={colors} text={description} fontSize={14} styles={{ margin: 16, textAlign: 'center' }} />
        {content}
        {draw(buttons.other)}
        {draw(buttons.light)}
        {draw(buttons.main, true)}
      </View>
    </View>
  );
}
