import { Modal, type ModalProps } from 'react-native';
import { useFocused } from '../navigation/ScreenNavigation';

/** A window over the whole app that belongs to one screen: it goes while another screen covers that one. */
export function ScreenModal({ visible, ...props }: ModalProps) {
  const focused = useFocused();
  return (
    <Modal
      transparent
      animationType="none"
      statusBarTranslucent
      navigationBarTranslucent
      visible={focused && visible === true}
      {...props}
    />
  );
}
