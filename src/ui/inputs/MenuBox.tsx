import { useLayoutEffect, useRef, type ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { focusInto } from '#/platform/focusInto';
import { useBackToClose } from './useBackToClose';

interface MenuBoxProps {
  close: () => void;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** The choices that a button opens. They take the focus and give it back to the button; the back key closes them. */
export function MenuBox({ close, ...props }: MenuBoxProps) {
  const box = useRef<View>(null);
  useBackToClose(true, close);
  useLayoutEffect(() => focusInto(box.current, null), []);
  return <View ref={box} accessibilityRole="menu" {...props} />;
}
