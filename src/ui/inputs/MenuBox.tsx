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

/** A menu opened by a button. It takes the focus, returns it to the button, and closes with the back key. */
export function MenuBox({ close, ...props }: MenuBoxProps) {
  const box = useRef<View>(null);
  useBackToClose(true, close);
  useLayoutEffect(() => focusInto(box.current, null), []);
  return <View ref={box} accessibilityRole="menu" {...props} />;
}
