import { View } from 'react-native';
import { ButtonImgGroup, type ButtonImgGroupProps } from '../atoms/ButtonImgGroup';

/** A picture that is a part of its row, unless it has an action of its own. */
export function RowPicture(props: ButtonImgGroupProps) {
  const picture = <ButtonImgGroup {...props} />;
  if (props.imgAction) return picture;
  return (
    <View style={{ pointerEvents: 'none', alignSelf: props.heightFlexible ? 'flex-start' : 'center' }}>{picture}</View>
  );
}
