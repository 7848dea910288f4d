/*
 * Places a cancel button above the swipe button, and hands every prop but `colors` and `cancel`
 * straight through to `DragButton`.
 */
import { useLang } from '#/foundation/services/useLang';
import { MainButton } from '#/ui/atoms/MainButton';
import type { ThemeColors } from '#/ui/atoms/themes';
import { View } from 'react-native';
import { DragButton } from './DragButton';

interface ConfirmButtonsProps {
  colors: ThemeColors;
  label: string;
  disabled: boolean;
  /**
   * Not called while `disabled`; a knob that arrives then goes back to the start.
   */
  onSwiped: () => void;
  /**
   * Compared by identity, so a counter going from 1 to 2 resets the knob.
   */
  resetPosition: unknown;
  cancel: () => void;
}

/** The buttons that confirm or cancel a payment. */
export function ConfirmButtons({ colors, cancel, ...swipe }: ConfirmButtonsProps) {
  const { langText } = useLang();
  return (
    <View style={{ width: '100%', gap: 12, marginTop: 12, marginBottom: 16 }}>
      <MainButton
        colors={colors}
        text={langText.Cancel}
        solid="shaded"
        buttonWidth={85}
        onPress={cancel}
        style={{ marginTop: 0 }}
      />
      <DragButton colors={colors} labelDone={langText.Confirmed} {...swipe} />
    </View>
  );
}
