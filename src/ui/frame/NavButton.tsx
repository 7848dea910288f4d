import { View, type ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { GenericText } from '../atoms/GenericText';
import { Icon } from '../atoms/Icon';
import { nameFor, usePictureName } from '../atoms/pictureNames';
import { Tap } from '../atoms/Tap';
import type { ThemeColors } from '../atoms/themes';

interface NavButtonProps {
  colors: ThemeColors;
  icon: ImageSourcePropType | undefined;
  action: (() => void) | undefined;
  testID: string | undefined;
  large: boolean | undefined;
  text: string | undefined;
  name?: string;
  /** The screen's heading, as other screens have the same buttons. */
  subject?: string;
  outlined: boolean | undefined;
  tintColor: string;
}

/** These aren't mirrored in right-to-left layouts, and neither are flags: pictures with a text. */
const upright = new Set<ImageSourcePropType | undefined>([ImageUri.checklistIcon, ImageUri.qRCode]);

/** The button at one side of a top bar. Without a picture, it is a caption without action. */
export function NavButton({
  colors,
  icon,
  action,
  testID,
  large,
  text,
  name,
  subject,
  outlined,
  tintColor,
}: NavButtonProps) {
  const pictureName = usePictureName(icon);
  if (!icon && !text) return <View style={{ width: 36 }} />;
  return (
    <Tap
      testID={testID}
      accessibilityLabel={text ?? name ?? (pictureName && nameFor(pictureName, subject))}
      edge={36}
      disabled={!icon || !action}
      onPress={action}
      style={[
        {
          height: 36,
          width: text ? 76 : 36,
          flexDirection: 'row',
          alignItems: 'center',
          justifyContent: 'center',
        },
        outlined &&
          icon !== undefined && {
            borderWidth: 1,
            borderColor: colors.newThemeColor,
            borderRadius: text ? 7 : 100,
          },
      ]}
    >
      <View>
        <Icon
          image={icon}
          size={large ? 22 : 16}
          tintColor={text ? undefined : tintColor}
          turns={!text && !upright.has(icon)}
        />
        {icon === ImageUri.notificationsUnreadIcon && <View style={[dot, { backgroundColor: colors.redText }]} />}
      </View>
      {Boolean(text) && (
        <>
          <GenericText colors={colors} text={text} fontSize={14} fontWeight="800" styles={{ marginStart: 8 }} />
          <Icon image={ImageUri.arrowDownIcon} size={20} tintColor={colors.primaryText} />
        </>
      )}
    </Tap>
  );
}

/** Covers the picture's own dot, which has the bell's colour. */
const dot = { position: 'absolute', end: 1, top: 1, width: 7, height: 7, borderRadius: 4 } as const;
