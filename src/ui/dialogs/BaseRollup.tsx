/*
 * Turns the props of a dialog into the description of a sheet, which the caller hands to the
 * frame. Only the content is drawn here; the two buttons are passed on as data, so `DialogButtons`
 * has no part in it.
 */
import { View, type DimensionValue } from 'react-native';
import type { DialogProps } from '../atoms/dialogProps';
import type { MainContainerParm } from '../frame/MainContainer';
import { DialogContent } from './dialog';

/** The same dialog as a sheet, for the `popupRollup` of `MainContainer`. Undefined while it isn't visible. */
export function BaseRollup(props: DialogProps & { height?: DimensionValue } = {}): MainContainerParm['popupRollup'] {
  const { colors, isVisibleModal, height, closeAction } = props;
  // A call without arguments ends here too, as the default `{}` has no `isVisibleModal`.
  if (!isVisibleModal) return undefined;
  // If the colours are missing, the result is still an object, but its `content` is undefined.
  return {
    height,
    closeAction,
    content: colors && (
      <View
        style={{
          flexGrow: 1,
          width: '90%',
          alignItems: 'center',
          justifyContent: 'flex-end',
          backgroundColor: colors.shadedBG,
        }}
      >
        <DialogContent {...props} colors={colors} titleWeight="800" />
      </View>
    ),
    buttons: {
      main: { testId: props.onPressPositiveTestId, text: props.positive, action: props.onPressPositive },
      light: { testId: props.onPressNegativeTestId, text: props.negative, action: props.onPressNegative },
    },
  };
}
