import { View } from 'react-native';
import { ButtonImgGroup, type ButtonImgGroupProps } from '../atoms/ButtonImgGroup';

/** A picture that is a part of its row, unless it has an action of its own. */
export function RowPicture(props: ButtonImgGroupProps) {
  const picture = <ButtonImgGroup {...props} />;
  return props.imgAction ? picture : <View style={{ pointerEvents: 'none' }}>{picture}</View>;
}
