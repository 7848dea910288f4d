import type { Ref } from 'react';
import { Animated, View, type LayoutChangeEvent } from 'react-native';
import { MainButton, type MainButtonProps } from '../atoms/MainButton';
import type { ThemeColors } from '../atoms/themes';
import { useColors } from '../atoms/useTheme';
import { useSpokenWord } from '../inputs/useSpokenWord';
import { useInputProtection } from './useInputProtection';

export interface footerButtonType {
  text?: string;
  action?: () => void;
  disabled?: boolean;
  testId?: string;
}

export interface footerButtonsParm {
  other?: footerButtonType;
  light?: footerButtonType;
  main?: footerButtonType;
  optional?: footerButtonType;
  /** Side by side. */
  horizontal?: boolean;
  /** For the slides of a guide only: see `useInputProtection`. */
  isGuide?: boolean;
}

export interface footerButtonsParmColors {
  colors?: ThemeColors;
  buttons?: footerButtonsParm;
  /** Called with the text of a pressed button, before its action. */
  eventName?: (text: string) => void;
  /** Called with the positions of the light and the main button. */
  onButtonLayout?: (testId: string | undefined, event: LayoutChangeEvent) => void;
  ref?: Ref<View>;
  /** A sheet or the loader covers them. */
  isCovered?: boolean;
  /** See `useInputProtection`. */
  isStrict?: boolean;
}

const isThere = (button?: footerButtonType): button is footerButtonType => button?.text !== undefined;

/** The buttons at the bottom of a screen, for its next steps. */
export function FooterButtons({
  buttons = {},
  eventName,
  onButtonLayout,
  ref,
  isCovered,
  isStrict,
  ...props
}: footerButtonsParmColors) {
  const colors = useColors(props.colors);
  const { other, light, main, optional, horizontal = false, isGuide } = buttons;
  if (![other, light, main, optional].some(isThere)) return null;

  const draw = (button: footerButtonType | undefined, look: MainButtonProps, isReported = false) =>
    isThere(button) && (
      <FooterButton
        button={button}
        horizontal={horizontal}
        isCovered={isCovered}
        isStrict={isStrict}
        isGuide={isGuide}
        eventName={eventName}
        look={{
          colors,
          onLayout: isReported ? (event) => onButtonLayout?.(button.testId, event) : undefined,
          ...look,
        }}
      />
    );
  return (
    <View
      ref={ref}
      collapsable={false}
      style={[
        { alignSelf: 'center', marginBottom: isThere(optional) ? 0 : 32 },
        horizontal ? { width: '70%', flexDirection: 'row', justifyContent: 'space-between' } : { width: '94%' },
      ]}
    >
      {draw(other, {})}
      {draw(light, {}, true)}
      {draw(main, { solid: true }, true)}
      {draw(optional, {
        small: true,
        buttonWidth: 90,
        fontSize: 14,
        // It keeps its own distance from the edge.
        style: { borderColor: colors.clear, marginTop: 0, marginBottom: 12, minHeight: 32 },
      })}
    </View>
  );
}

interface FooterButtonProps
  extends Pick<footerButtonsParmColors, 'eventName' | 'isCovered' | 'isStrict'>, Pick<footerButtonsParm, 'isGuide'> {
  button: footerButtonType;
  horizontal: boolean;
  look: MainButtonProps;
}

function FooterButton({ button, horizontal, isCovered, isStrict, isGuide, eventName, look }: FooterButtonProps) {
  const { text = '', action, disabled = false, testId } = button;
  // Two steps in a sheet may have the same caption.
  const { place, whenReady } = useInputProtection(`${testId} ${text}`, {
    isDisabled: disabled,
    isCovered,
    isStrict,
    isGuide,
  });
  useSpokenWord(text, disabled);
  return (
    <Animated.View {...place} style={[place.style, horizontal && { width: '45%' }]}>
      <MainButton
        text={text}
        testID={testId}
        isNotClickAble={disabled}
        small={horizontal}
        buttonWidth={horizontal ? 100 : undefined}
        onPress={whenReady(() => {
          eventName?.(text);
          action?.();
        })}
        {...look}
      />
    </Animated.View>
  );
}
