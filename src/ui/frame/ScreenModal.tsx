import { useEffect } from 'react';
import { Modal, type ModalProps } from 'react-native';
import { onBackKey } from '#/platform/backKey';
import { platformOS } from '#/platform/device';
import { useFocused } from '../navigation/ScreenNavigation';
import { ToastPill } from './ToastPill';

/**
 * A window over the whole app that belongs to one screen: it goes while another screen covers that one. Messages appear
 * in it, as the app below is dimmed.
 */
export function ScreenModal({ visible, children, ...props }: ModalProps) {
  const isShown = useFocused() && visible === true;
  // Phones give such a window the back key. In a browser the screen below would take it too.
  useEffect(() => (isShown && platformOS === 'web' ? onBackKey(() => true) : undefined), [isShown]);
  return (
    <Modal transparent animationType="none" statusBarTranslucent navigationBarTranslucent visible={isShown} {...props}>
      {children}
      {isShown && <ToastPill />}
    </Modal>
  );
}
