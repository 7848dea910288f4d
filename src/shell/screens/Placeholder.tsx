import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { ScreenProps } from '#/ui/navigation/screens';

/** Stands in for a screen that is not built yet. */
export default function Placeholder({ navigation, route }: ScreenProps) {
  return (
    <View style={styles.page} testID={`placeholder_${route.name}`}>
      <Text style={styles.name}>{route.name}</Text>
      {navigation.canGoBack() && (
        <Pressable testID="placeholder_back" onPress={() => navigation.goBack()}>
          <Text>Back</Text>
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 24, backgroundColor: '#FFFFFF' },
  name: { fontSize: 24 },
});
