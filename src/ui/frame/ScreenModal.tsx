import { useEffect, useRef, useState } from 'react';
import { Modal, StyleSheet, View, type ModalProps } from 'react-native';
import { onBackKey } from '#/platform/backKey';
import { platformOS } from '#/platform/device';
import { coverApp, focusInto } from '#/platform/focusInto';
import { HeadingPlace, useFirstHeading } from '../atoms/heading';
import { useFocused } from '../navigation/ScreenNavigation';
import { ToastPill } from './ToastPill';

interface ScreenModalProps extends ModalProps {
  /** The name for screen readers. */
  name: string | undefined;
}

/**
 * A window over the whole app that belongs to one screen, and is hidden while another screen covers that one. Toasts
 * appear in it, as the app below is dimmed.
 */
export function ScreenModal({ visible, name, children, ...props }: ScreenModalProps) {
  const isShown = useFocused() && visible === true;
  const heading = useFirstHeading();
  // Phones give such a window the back key. In a browser, the screen below would react to it too.
  useEffect(() => (isShown && platformOS === 'web' ? onBackKey(() => true) : undefined), [isShown]);
  useEffect(() => (isShown ? coverApp() : undefined), [isShown]);
  // The content takes the focus, not its first button: a key pressed at that moment would trigger that.
  const content = useRef<View>(null);
  useEffect(() => {
    if (!isShown) return undefined;
    const giveBack = focusInto(content.current, heading.first());
    // In a browser, React Native's modal returns the focus itself.
    return platformOS === 'web' ? undefined : giveBack;
  }, [isShown, heading]);
  // Rendered only when first needed: most screens have such a window, but few ever show it.
  const [isNeeded, setNeeded] = useState(isShown);
  if (isShown && !isNeeded) setNeeded(true);
  if (!isNeeded) return null;
  return (
    <Modal
      transparent
      animationType="none"
      statusBarTranslucent
      navigationBarTranslucent
      visible={isShown}
      aria-label={name}
      {...props}
    >
      <View ref={content} collapsable={false} style={styles.content}>
        <HeadingPlace value={heading.take}>{children}</HeadingPlace>
      </View>
      {isShown && <ToastPill />}
    </Modal>
  );
}

const styles = StyleSheet.create({ content: { flex: 1 } });
