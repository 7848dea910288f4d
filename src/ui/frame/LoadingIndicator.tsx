import { ActivityIndicator, View } from 'react-native';
import type { ThemeColors } from '../atoms/themes';
import { useColors } from '../atoms/useTheme';

/** Something is on its way, and what is there stays usable. */
export function LoadingIndicator({ hidden, ...props }: { colors?: ThemeColors; hidden?: boolean }) {
  const { shadedBG, primaryText } = useColors(props.colors);
  if (hidden) return null;
  return (
    <View
      testID="loading_soft"
      style={{ marginTop: 16, padding: 8, borderRadius: 50, backgroundColor: shadedBG, alignSelf: 'center' }}
    >
      <ActivityIndicator color={primaryText} />
    </View>
  );
}
