import type { ImageSourcePropType, LayoutChangeEvent } from 'react-native';
import { buttonShadow } from './shadows';
import { Icon } from './Icon';
import { usePictureName } from './pictureNames';
import { inkOn, largeContrast } from './readable';
import { Tap } from './Tap';
import { useColors } from './useTheme';

export interface CircleButtonProps {
  image?: ImageSourcePropType;
  buttonSize?: number;
  imageSize?: number;
  backgroundColor?: string;
  tintColor?: string;
  onPress?: () => void;
  disabled?: boolean;
  shadow?: boolean;
  /** Also the button's id in guided tours. */
  testID?: string;
  /** Called whenever the button is laid out. */
  register?: (testID: string | undefined, event: LayoutChangeEvent) => void;
  /** For screen readers, if there is no caption beside the button. */
  label?: string;
}

/** A round button with an icon. */
export function CircleButton(props: CircleButtonProps) {
  const { image, buttonSize = 56, imageSize = 20, backgroundColor, tintColor, onPress, testID, register } = props;
  const { disabled = false, shadow = true, label } = props;
  const colors = useColors();
  const name = usePictureName(image);
  // The press is rendered before the action's work begins.
  const run = () => setTimeout(() => onPress?.());
  return (
    <Tap
      testID={testID}
      accessibilityLabel={label ?? name}
      edge={buttonSize}
      disabled={disabled}
      onPress={run}
      onLayout={(event) => register?.(testID, event)}
      style={[
        {
          width: buttonSize,
          height: buttonSize,
          borderRadius: buttonSize / 2,
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor,
          opacity: disabled ? 0.5 : 1,
        },
        shadow && buttonShadow(colors),
      ]}
    >
      <Icon
        image={image}
        size={imageSize}
        tintColor={backgroundColor ? inkOn(backgroundColor, colors, tintColor, largeContrast) : tintColor}
      />
    </Tap>
  );
}
