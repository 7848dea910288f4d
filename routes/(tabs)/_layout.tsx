import { Tabs } from 'expo-router';

/** One page, without a visible tab bar: the app's own stack lives inside it. */
export default function Layout() {
  return (
    <Tabs screenOptions={{ headerShown: false, tabBarStyle: { display: 'none' } }}>
      <Tabs.Screen name="index" />
    </Tabs>
  );
}
