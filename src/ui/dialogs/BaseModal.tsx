import { StyleSheet, View } from 'react-native';
import type { DialogProps } from '../atoms/dialogProps';
import { MainButton } from '../atoms/MainButton';
import { ScreenModal } from '../frame/ScreenModal';
import { DialogContent } from './dialog';

/** A centred dialog. Only its caller closes it. */
export function BaseModal(props: DialogProps) {
  const { colors, isVisibleModal = false, negative } = props;
  if (!colors) return null;
  return (
    <ScreenModal visible={isVisibleModal} name={props.title}>
      <View style={styles.backdrop}>
        <View style={[styles.card, { backgroundColor: colors.shadedBG }]}>
          <DialogContent {...props} colors={colors} titleWeight="600" />
          <MainButton
            colors={colors}
            solid
            buttonWidth={70}
            text={props.positive}
            onPress={props.onPressPositive}
            testID={props.onPressPositiveTestId}
          />
          <MainButton
            colors={colors}
            buttonWidth={70}
            text={negative}
            onPress={props.onPressNegative}
            testID={props.onPressNegativeTestId}
          />
        </View>
      </View>
    </ScreenModal>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.5)' },
  card: { width: '90%', alignItems: 'center', paddingVertical: 30, paddingHorizontal: 15, borderRadius: 14 },
});
