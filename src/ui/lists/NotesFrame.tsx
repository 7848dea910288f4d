/*
 * Draws a bordered box of short texts under an optional heading, numbered from 1 unless showCount
 * is false, with an optional picture that reaches into the box from above. The caller's colors go
 * through useColors, and the result is handed to the heading, the numbers and the texts alike.
 * Nothing is kept between renders.
 */
import { Image, View, type ImageSourcePropType } from 'react-native';
import { isRTL } from '#/foundation/constants';
import { GenericText } from '../atoms/GenericText';
import type { ThemeColors } from '../atoms/themes';
import { useColors } from '../atoms/useTheme';

export interface NotesFrameProps {
  colors?: ThemeColors;
  image?: ImageSourcePropType;
  headingText?: string;
  /** Without any, there is no frame. */
  points?: readonly string[];
  showCount?: boolean;
}

const imageSize = 160;
/**
 * The picture's negative bottom margin pulls the box up by this much, and its zIndex keeps it in
 * front of the border. The box adds the same amount to its top padding, 16 + 16 = 32, so its
 * content still starts 16 below the picture.
 */
const overlap = 16;

/** A list of notes, with a picture on its top edge. */
export function NotesFrame({ image, headingText, points = [], showCount = true, ...props }: NotesFrameProps) {
  const colors = useColors(props.colors);
  // Stands after the hook, which has to run on every render. With no points, the picture and the
  // heading are left out too.
  if (points.length === 0) return null;
  const faint = { opacity: 0.7 };
  return (
    <View style={{ width: '100%', alignItems: 'center' }}>
      {image !== undefined && (
        <Image
          source={image}
          resizeMode="contain"
          style={{ width: imageSize, height: imageSize, marginBottom: -overlap, zIndex: 1 }}
        />
      )}
      <View
        style={{
          width: '90%',
          gap: 8,
          paddingHorizontal: 16,
          paddingTop: image === undefined ? 16 : overlap + 16,
          paddingBottom: 16,
          borderWidth: 1,
          borderRadius: 14,
          borderColor: colors.listBorder,
          backgroundColor: colors.shadedBG,
        }}
      >
        <GenericText colors={colors} text={headingText} fontSize={16} fontWeight="800" styles={{ marginBottom: 4 }} />
        {points.map((point, index) => (
          // The notes have no id but their position.
          // oxlint-disable-next-line react/no-array-index-key
          <View key={index} testID={`point_${index}_frame`} style={{ flexDirection: 'row', gap: 4 }}>
            <GenericText
              colors={colors}
              testId={`point_${index} _number`}
              text={showCount && `${index + 1}.`}
              fontSize={14}
              fontWeight="800"
              // The dot follows the number in the direction of the text beside it.
              styles={[faint, { writingDirection: isRTL ? 'rtl' : 'ltr' }]}
            />
            <GenericText
              colors={colors}
              testId={`point_${index} _text`}
              text={point}
              fontSize={14}
              fontWeight="800"
              styles={[faint, { flexShrink: 1 }]}
            />
          </View>
        ))}
      </View>
    </View>
  );
}
