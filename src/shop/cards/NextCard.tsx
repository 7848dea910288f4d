import { View } from 'react-native';
import { Picture } from '#/ui/atoms/Picture';

/** Preview of a slider's next card, partly visible at the edge. */
export const NextCard = ({ imageUri }: { imageUri: string | undefined }) =>
  imageUri ? (
    <View style={{ position: 'absolute', end: -96, top: 13, opacity: 0.5, pointerEvents: 'none' }}>
      <Picture source={{ uri: imageUri }} style={{ width: 160, height: 104, borderRadius: 12 }} />
    </View>
  ) : null;
