/*
 * Opens dialogs, a sheet and toasts from buttons. The dialog is rendered in place and follows
 * local state, while the sheet is handed up through `setFrame` for the container around the
 * section to show. The access code dialog gets its props from `useStagingUpdate`, which also
 * supplies the action of the button above it.
 */
import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { useStagingUpdate } from '#/foundation/services/useStagingUpdate';
import { showToast } from '#/foundation/toast';
import { MainButton } from '../../atoms/MainButton';
import { useTheme } from '../../atoms/useTheme';
import { AccessCodeModal } from '../../dialogs/AccessCodeModal';
import { BaseModal } from '../../dialogs/BaseModal';
import { BaseRollup } from '../../dialogs/BaseRollup';
import { Shown, type SectionProps } from '../Shown';

export function Dialogs({ setFrame }: SectionProps) {
  const { colors } = useTheme();
  const [isOpen, setOpen] = useState(false);
  const { toggleUpdate, securityModal } = useStagingUpdate();
  // Shared by the dialog and the sheet, so both can be compared with the same words. `as const`
  // keeps `type` the literal 'warning' instead of any string.
  const dialog = {
    colors,
    icon: ImageUri.infoIcon,
    type: 'warning',
    title: 'Delete this wallet?',
    description: 'Without its recovery phrase nobody can bring it back.',
    closeIcon: true,
    positive: 'Delete',
    negative: 'Keep it',
  } as const;
  // The empty object takes `popupRollup` away again, because a new frame replaces the old one.
  const closeSheet = () => setFrame({});
  // BaseRollup is called as a function, and its result is kept in the frame. It is made at the
  // tap, so an open sheet keeps the colours of that moment, and it closes by being removed, not by
  // a change of `isVisibleModal`.
  const openSheet = () =>
    setFrame({
      popupRollup: BaseRollup({
        ...dialog,
        isVisibleModal: true,
        closeAction: closeSheet,
        onPressPositive: closeSheet,
        onPressNegative: closeSheet,
      }),
    });
  const close = () => setOpen(false);
  return (
    <>
      <Shown as="BaseModal, BaseRollup">
        <MainButton solid text="Dialog" onPress={() => setOpen(true)} />
        <MainButton solid text="Sheet" onPress={openSheet} />
        <BaseModal
          {...dialog}
          isVisibleModal={isOpen}
          closeAction={close}
          onPressPositive={close}
          onPressNegative={close}
        />
      </Shown>
      <Shown as="AccessCodeModal: six taps">
        <MainButton text="KOVA 2026" onPress={toggleUpdate} />
        <AccessCodeModal {...securityModal} />
      </Shown>
      <Shown as="ToastPill">
        <MainButton text="Short message" onPress={() => showToast('Wallet Updated')} />
        <MainButton
          text="Long message"
          onPress={() => showToast('Transaction fees to be paid only in native tokens.', 'long')}
        />
      </Shown>
    </>
  );
}
