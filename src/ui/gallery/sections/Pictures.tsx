/*
 * Draws each entry of `ImageUri` twice, plain and tinted, with its key below, so a picture added
 * there appears without a change here.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { GenericText } from '../../atoms/GenericText';
import { Picture } from '../../atoms/Picture';
import { useTheme } from '../../atoms/useTheme';
import { Shown } from '../Shown';

/** All pictures of the app. Black ones are meant to be tinted. */
export function Pictures() {
  // Tints the second copy. A black picture is hard to see on a dark theme as it is, while its
  // tinted copy follows the theme.
  const { primaryText } = useTheme().colors;
  // Shared by both copies. The pair takes 34 + 4 + 34 = 72 of the 92 that a cell is wide.
  const style = { width: 34, height: 34 };
  return (
    <Shown as="ImageUri: as they are, and in the colour of the text">
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' }}>
        {Object.entries(ImageUri).map(([key, source]) => (
          <View key={key} style={{ width: 92, alignItems: 'center', marginBottom: 12 }}>
            <View style={{ flexDirection: 'row', gap: 4 }}>
              <Picture source={source} resizeMode="contain" style={style} />
              <Picture source={source} resizeMode="contain" style={style} tintColor={primaryText} />
            </View>
            <GenericText text={key} fontSize={10} numberOfLines={1} />
          </View>
        ))}
      </View>
    </Shown>
  );
}
