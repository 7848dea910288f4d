/*
 * Draws the parts from `dialog` on a card over a dimmed backdrop, inside a `ScreenModal` that
 * bears the title as its name. The props go on to both parts unchanged.
 */
import { StyleSheet, View } from 'react-native';
import type { DialogProps } from '../atoms/dialogProps';
import { ScreenModal } from '../frame/ScreenModal';
import { DialogButtons, DialogContent } from './dialog';

/** A centred dialog. Only its caller closes it. */
export function BaseModal(props: DialogProps) {
  const { colors, isVisibleModal = false } = props;
  // Without colours nothing appears, even if `isVisibleModal` is true: the card can't be drawn
  // without them.
  if (!colors) return null;
  return (
    <ScreenModal visible={isVisibleModal} name={props.title}>
      <View style={styles.backdrop}>
        <View style={[styles.card, { backgroundColor: colors.shadedBG }]}>
          <DialogContent {...props} colors={colors} titleWeight="600" />
          <DialogButtons {...props} />
        </View>
      </View>
    </ScreenModal>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.5)' },
  card: { width: '90%', alignItems: 'center', paddingVertical: 30, paddingHorizontal: 15, borderRadius: 14 },
});
