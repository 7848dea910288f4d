/*
 * An effect leaves this screen by itself right after it shows, and the link stays as the way out
 * if that fails.
 */
import { Link, Stack, useRouter } from 'expo-router';
import { useEffect } from 'react';
import { View } from 'react-native';

/** Redirects unknown paths to the app's only page. */
export default function NotFoundScreen() {
  const router = useRouter();
  // Without a dependency list this runs after each render, and the cleanup cancels the timer still
  // pending.
  useEffect(() => {
    const timer = setTimeout(() => {
      try {
        router.push('/');
      } catch (error) {
        console.log('NotFoundScreen failed', error);
      }
    });
    return () => clearTimeout(timer);
  });
  return (
    <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center' }}>
      <Stack.Screen options={{ title: 'Redirecting..' }} />
      <Link href="/" style={{ fontSize: 32 }}>
        Click to Redirect
      </Link>
    </View>
  );
}
