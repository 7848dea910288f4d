/*
 * Shows a scrolling row of round avatars with a caption below. It keeps no selection itself: the
 * parent passes the selected one in and learns of a tap through `onPress`. The entry with the id
 * "add" has two looks, a plus sign or, once a photo is selected, that photo.
 */
import { ScrollView, View } from 'react-native';
import { userAvatars } from '#/foundation/rules/contacts';
import { useLang } from '#/foundation/services/useLang';
import { raisedShadow } from '#/ui/atoms/shadows';
import { GenericText } from '#/ui/atoms/GenericText';
import { Photo } from '#/ui/atoms/Photo';
import { Tap } from '#/ui/atoms/Tap';
import type { ThemeColors } from '#/ui/atoms/themes';

interface AvatarSwipeProps {
  colors: ThemeColors;
  /** The caption. */
  text: string;
  /** An avatar's id, or the URI of a photo. */
  selectedAvatar: string | undefined;
  /** Called with the avatar's id; "add" means the user wants to choose a photo. */
  onPress: (id: string) => void;
}

/**
 * Diameters of the selected avatar and of the others.
 */
const [large, small] = [92, 64];
/**
 * Size of the plus sign inside its circle.
 */
const plus = 24;

/** The avatars to choose from, side by side. */
export function AvatarSwipe({ colors, text, selectedAvatar = '', onPress }: AvatarSwipeProps) {
  const { langText } = useLang();
  // Avatar ids and photos share one string, and the prefix tells them apart. The default '' lets
  // this work without a selection.
  const hasPhoto = selectedAvatar.startsWith('file://');
  return (
    <View style={{ width: '100%', alignItems: 'center', marginBottom: 24 }}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={{ flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 12 }}
      >
        {userAvatars.map(({ id, image }, index) => {
          const isPhoto = id === 'add' && hasPhoto;
          // A photo's URI never equals the id "add", so the photo has to be counted as selected
          // separately.
          const isSelected = isPhoto || id === selectedAvatar;
          const edge = isSelected ? large : small;
          const isPlus = id === 'add' && !isPhoto;
          // Pictures fill their circle, at 92 or 64, while the plus sign stays at 24 with space
          // around it. The circle itself keeps the size `edge`.
          const inner = isPlus ? plus : edge;
          return (
            <Tap
              key={id}
              testID={`avatar_${index}`}
              accessibilityLabel={
                id === 'add' ? `${langText.Add}: ${langText.Image}` : `${langText.Image} ${index + 1}`
              }
              accessibilityState={{ selected: isSelected }}
              onPress={() => onPress(id)}
              style={[
                {
                  width: edge,
                  height: edge,
                  alignItems: 'center',
                  justifyContent: 'center',
                  borderRadius: edge / 2,
                  backgroundColor: colors.shadedBG,
                  opacity: isSelected ? 1 : 0.9,
                },
                isSelected && raisedShadow(colors),
                isPlus && { borderWidth: 1, borderColor: colors.listBorder },
              ]}
            >
              <Photo
                source={isPhoto ? { uri: selectedAvatar } : image}
                resizeMode="cover"
                tintColor={isPlus ? colors.primaryText : undefined}
                style={{ width: inner, height: inner, borderRadius: inner / 2 }}
              />
            </Tap>
          );
        })}
      </ScrollView>
      <GenericText colors={colors} text={text} fontSize={14} fontWeight="800" />
    </View>
  );
}
