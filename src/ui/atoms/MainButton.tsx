/*
 * Draws a button with a caption, optional elements on both sides, and a fill or outline chosen by
 * `solid`. A press runs through one path: touching shrinks the button and takes its shadow away,
 * letting go restores both, and a completed press is recorded before the caller's action runs. A
 * button that isn't clickable stays in place and still receives presses, but the handler drops
 * them. All hooks come before the check for a caption, so a caption may come and go between
 * renders.
 */
import { useImperativeHandle, useLayoutEffect, useRef, useState, type ReactNode, type Ref } from 'react';
import {
  Animated,
  Pressable,
  type LayoutChangeEvent,
  type StyleProp,
  type TextStyle,
  type View,
  type ViewStyle,
} from 'react-native';
import { markDisabled, notePress } from '#/platform/focusInto';
import { buttonShadow } from './shadows';
import { GenericText } from './GenericText';
import { rememberPress } from './lastPress';
import { move, press } from './motion';
import { nameFor } from './pictureNames';
import type { ThemeColors } from './themes';
import { useColors } from './useTheme';

export interface MainButtonProps {
  colors?: ThemeColors;
  /** Without a caption, there is no button. */
  text?: string;
  /** For screen readers: read after the caption, to tell buttons with the same caption apart. */
  subject?: string;
  onPress?: () => void;
  /** True: filled. "shaded": on a shaded background. Otherwise an outline. */
  solid?: boolean | 'shaded';
  /**
   * Changes several defaults at once: height 44 instead of 54, width 45 percent instead of 90,
   * font size 14 instead of 16, and weight 300 instead of 800.
   */
  small?: boolean;
  /** Percent of the parent's width. */
  buttonWidth?: number;
  fontSize?: number;
  /**
   * Fades the button to an opacity of 0.3, removes the shadow and ignores presses.
   */
  isNotClickAble?: boolean;
  isDisableShadow?: boolean;
  textAlign?: TextStyle['textAlign'];
  alignSelf?: TextStyle['alignSelf'];
  styleText?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
  leftCustomElements?: ReactNode;
  rightCustomElements?: ReactNode;
  testID?: string;
  onLayout?: (event: LayoutChangeEvent) => void;
  buttonRef?: Ref<View | null>;
}

/**
 * An animated value in `style` needs an animated component; a plain `Pressable` couldn't follow
 * `scale`.
 */
const Shrinking = Animated.createAnimatedComponent(Pressable);

/**
 * 'shaded' is tested first, because as a non-empty string it would also pass for true and get the
 * solid fill.
 */
function look(solid: MainButtonProps['solid'], colors: ThemeColors) {
  const { primaryText, newThemeBG, shadedBG, clear } = colors;
  if (solid === 'shaded') return { fill: shadedBG, border: shadedBG, ink: primaryText };
  return solid
    ? { fill: primaryText, border: primaryText, ink: newThemeBG }
    : { fill: clear, border: primaryText, ink: primaryText };
}

/** The pill-shaped button. */
export function MainButton(props: MainButtonProps) {
  // The default id follows the caption: "Send" gives `button_Send`. Buttons with the same caption
  // on one screen need their own `testID` to be told apart.
  const { text, onPress, solid, small = false, isNotClickAble = false, testID = `button_${text}` } = props;
  const colors = useColors(props.colors);
  // Created once by the initializer, so that a render in the middle of a press doesn't replace the
  // value being animated.
  const [scale] = useState(() => new Animated.Value(1));
  const [pressed, setPressed] = useState(false);
  const button = useRef<View>(null);
  // The button needs the element itself, so the caller's ref is filled from the inner one. There
  // is no dependency list: it is refreshed after every render, and holds null while there is no
  // caption.
  useImperativeHandle<View | null, View | null>(props.buttonRef, () => button.current);
  // `text` is a dependency because the element exists only with a caption. When the first caption
  // arrives, the new element has to be marked even if `isNotClickAble` is unchanged.
  useLayoutEffect(() => markDisabled(button.current, isNotClickAble), [isNotClickAble, text]);
  if (!text) return null;

  const { fill, border, ink } = look(solid, colors);
  const hold = (on: boolean) => {
    setPressed(on);
    move(scale, on ? 0.98 : 1, press).start();
  };
  // 'shaded' counts as solid here and gets the shadow too; an outline never does.
  const lifted = solid && !pressed && !isNotClickAble && !props.isDisableShadow;
  return (
    <Shrinking
      ref={button}
      testID={testID}
      accessibilityRole="button"
      accessibilityLabel={props.subject && nameFor(text, props.subject)}
      accessibilityState={{ disabled: isNotClickAble }}
      // Without `disabled`, as a browser would take the focus from the button.
      onPress={(event) => {
        // Comes first, so an ignored press is neither recorded nor passed on.
        if (isNotClickAble) return;
        notePress(event);
        rememberPress('other', event);
        onPress?.();
      }}
      onPressIn={() => hold(!isNotClickAble)}
      onPressOut={() => hold(false)}
      onLayout={props.onLayout}
      style={[
        {
          flexDirection: 'row',
          alignItems: 'center',
          justifyContent: 'center',
          alignSelf: 'center',
          marginTop: 16,
          minHeight: small ? 44 : 54,
          width: `${props.buttonWidth ?? (small ? 45 : 90)}%`,
          paddingHorizontal: 12,
          borderWidth: 2,
          borderRadius: 100,
          borderColor: border,
          backgroundColor: fill,
          cursor: isNotClickAble ? 'auto' : 'pointer',
          opacity: isNotClickAble ? 0.3 : 1,
          transform: [{ scale }],
        },
        lifted && buttonShadow(colors),
        props.style,
      ]}
    >
      {props.leftCustomElements}
      <GenericText
        colors={colors}
        text={text}
        color={ink}
        fontWeight={small ? '300' : '800'}
        fontSize={props.fontSize ?? (small ? 14 : 16)}
        styles={[
          // Letters look centred one point below the middle.
          { paddingTop: 1, flexShrink: 1, textAlign: props.textAlign ?? 'center', alignSelf: props.alignSelf },
          props.styleText,
        ]}
      />
      {props.rightCustomElements}
    </Shrinking>
  );
}
