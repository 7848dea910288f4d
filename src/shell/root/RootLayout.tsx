/*
 * Lays out the router's own stack and starts loading the fonts, with the shims imported first so
 * that they run before the other modules.
 */
import '#/platform/shims';
import { Stack } from 'expo-router';
import { StatusBar } from 'expo-status-bar';
import { useEffect } from 'react';
import { loadFonts } from '#/assets/loadFonts';

export function RootLayout() {
  useEffect(() => {
    // A failure is only logged, and the layout stays up.
    loadFonts().catch((error: unknown) => console.log('RootLayout failed', error));
  }, []);
  return (
    <>
      {/* Overridden by the theme further down. */}
      <StatusBar style="auto" />
      <Stack>
        <Stack.Screen name="(tabs)" options={{ headerShown: false }} />
        <Stack.Screen name="+not-found" />
      </Stack>
    </>
  );
}
