import { useEffect, useLayoutEffect, useRef, useState, type ReactNode } from 'react';
import {
  Animated,
  Pressable,
  ScrollView,
  StyleSheet,
  useWindowDimensions,
  View,
  type DimensionValue,
} from 'react-native';
import { focusInto } from '#/platform/focusInto';
import { say } from '#/platform/say';
import { HeadingPlace, useFirstHeading } from '../atoms/heading';
import { rememberPress } from '../atoms/lastPress';
import { fade, prefersReducedMotion, sheetIn, sheetOut } from '../atoms/motion';
import type { ThemeColors } from '../atoms/themes';
import { useColors } from '../atoms/useTheme';
import { useBackToClose } from '../inputs/useBackToClose';
import { covered } from './covered';
import { useSafeArea } from './useSafeArea';

export interface PopupRollupProps {
  colors?: ThemeColors;
  closeAction?: () => void;
  backgroundColor?: string;
  /** Without it, there is no sheet. */
  contentScroll?: ReactNode;
  contentFixed?: ReactNode;
  height?: DimensionValue;
  /** For screen readers, if it has no heading. A change while the sheet is open is announced. */
  name?: string;
}

/** How long the closed sheet still catches presses, in ms. */
const secondTap = 200;

/** A sheet that slides up from the bottom of a frame. */
export function PopupRollup(props: PopupRollupProps) {
  const isOpen = Boolean(props.contentScroll);
  // The old content stays while the sheet closes.
  const [held, setHeld] = useState(props);
  const [isThere, setThere] = useState(isOpen);
  if (isOpen && held !== props) setHeld(props);
  if (isOpen && !isThere) setThere(true);
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => {
    if (isOpen) return fade(progress, 1, sheetIn).start();
    Animated.sequence([fade(progress, 0, sheetOut), Animated.delay(secondTap)]).start(
      ({ finished }) => finished && setThere(false),
    );
  }, [isOpen, progress]);

  useBackToClose(isOpen, props.closeAction);

  const panel = useRef<View>(null);
  const heading = useFirstHeading();
  const giveBack = useRef<() => void>(undefined);
  // The covered content loses the focus at the next render, and can take it back only once it is uncovered.
  useLayoutEffect(() => {
    if (isOpen) giveBack.current = focusInto(panel.current, heading.first());
  }, [isOpen, heading]);
  useEffect(() => (isOpen ? () => giveBack.current?.() : undefined), [isOpen]);

  const name = isOpen ? props.name : undefined;
  const said = useRef(name);
  useEffect(() => {
    if (name && said.current && name !== said.current) say(name);
    said.current = name;
  }, [name]);

  const colors = useColors(props.colors);
  const window = useWindowDimensions();
  const { bottom } = useSafeArea();
  if (!isThere) return null;

  const { closeAction, backgroundColor = colors.shadedBG, contentScroll, contentFixed, height = '70%' } = held;
  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [window.height, 0] });
  return (
    <View style={[StyleSheet.absoluteFill, { zIndex: 20 }]}>
      <Animated.View style={[StyleSheet.absoluteFill, { opacity: progress }]}>
        <Pressable
          testID="popup_backdrop"
          // For fingers only. Keys and screen readers have other ways to close a sheet.
          accessible={false}
          tabIndex={-1}
          onPress={() => {
            rememberPress('other');
            closeAction?.();
          }}
          style={styles.backdrop}
        />
      </Animated.View>
      <Animated.View
        ref={panel}
        {...covered(!isOpen)}
        role="dialog"
        aria-modal
        aria-label={held.name}
        onAccessibilityEscape={closeAction}
        style={[
          styles.panel,
          { height, backgroundColor, paddingBottom: bottom },
          prefersReducedMotion() ? { opacity: progress } : { transform: [{ translateY }] },
        ]}
      >
        <ScrollView
          keyboardShouldPersistTaps="handled"
          automaticallyAdjustKeyboardInsets
          style={{ width: '100%', marginTop: 24 }}
          contentContainerStyle={{ flexGrow: 1, alignItems: 'center', justifyContent: 'flex-end' }}
        >
          <HeadingPlace value={heading.take}>{contentScroll}</HeadingPlace>
        </ScrollView>
        <View style={{ width: '90%' }}>{contentFixed}</View>
      </Animated.View>
      {/* Catches the second tap of a double tap, which would press a button of the closing sheet or of the screen below. */}
      {!isOpen && <View collapsable={false} style={StyleSheet.absoluteFill} />}
    </View>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, backgroundColor: 'rgba(0,0,0,0.5)' },
  panel: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    // A sheet as high as its content scrolls if that is too long.
    maxHeight: '85%',
    alignItems: 'center',
    borderTopStartRadius: 40,
    borderTopEndRadius: 40,
    overflow: 'hidden',
  },
});
