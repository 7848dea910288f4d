/*
 * Turns the route table into one native stack and mounts it in a navigation container of its own.
 * The container's ref is shared by the route reports, the browser's back key and the test hook, so
 * they all act on the same stack. The container calls `report` once when ready and again after
 * each state change, which passes the current route on and may start the preloading.
 */
import { createNativeStackNavigator } from 'expo-router/native-stack';
import {
  createNavigationContainerRef,
  DefaultTheme,
  NavigationContainer,
  NavigationIndependentTree,
} from 'expo-router/react-navigation';
import { useEffect, useMemo } from 'react';
import { pollMiniApps } from '#/chains/resume';
import { setCurrentRoute } from '#/foundation/currentRoute';
import { ROOT } from '#/foundation/routes';
import { delayCode } from '#/foundation/timing/delayCode';
import { onBackKey } from '#/platform/backKey';
import { platformOS } from '#/platform/device';
import { useTheme } from '#/ui/atoms/useTheme';
import { loadFeatures } from '../loadFeatures';
import { withoutBackGesture } from './gestures';
import { lazyScreen } from './lazyScreen';
import { loadAhead } from './loadAhead';
import { onStateChange } from './recordRoute';
import { registeredRoutes } from './routes';

type Params = Record<string, object | undefined>;

const Stack = createNativeStackNavigator<Params>();
/**
 * Built once, outside the component: `lazyScreen` returns a new component type on each call, so
 * calling it during a render would remount the screens and lose their state.
 */
const screens = registeredRoutes.map((key) => ({ key, name: ROOT[key], component: lazyScreen(key) }));

const navigationRef = createNavigationContainerRef<Params>();

function report(): void {
  const route = navigationRef.getCurrentRoute()?.name;
  setCurrentRoute(route);
  onStateChange(route);
  pollMiniApps().catch(console.debug);
  // Safe to reach on each visit to the dashboard, as `loadAhead` returns at once after its first
  // call.
  if (route === ROOT.APPS_DASHBOARD) void loadAhead();
}

/** For browsers. On phones the navigator handles the back key itself. */
function goBack(): boolean {
  // Readiness is checked first, because the ref has no navigator to ask before the container has
  // mounted.
  if (!navigationRef.isReady() || !navigationRef.canGoBack()) return false;
  navigationRef.goBack();
  return true;
}

/** The single stack of all screens. Its state never appears in the page's URL. */
export function AppNavigation() {
  const { newThemeBG } = useTheme().colors;
  const theme = useMemo(
    () => ({ ...DefaultTheme, colors: { ...DefaultTheme.colors, background: newThemeBG } }),
    [newThemeBG],
  );
  // What `onBackKey` returns becomes the effect's cleanup.
  useEffect(() => (platformOS === 'web' ? onBackKey(goBack) : undefined), []);
  useEffect(() => {
    // Preloads the other screens while the user reads the first one.
    delayCode(500)
      .then(loadFeatures)
      .then(({ installTestHook }) => installTestHook(navigationRef), console.debug);
  }, []);
  return (
    <NavigationIndependentTree>
      <NavigationContainer
        ref={navigationRef}
        theme={theme}
        onReady={report}
        onStateChange={report}
        documentTitle={{ formatter: () => 'Zemra Wallet' }}
      >
        <Stack.Navigator initialRouteName={ROOT.GET_STARTED} screenOptions={{ headerShown: false, animation: 'none' }}>
          {screens.map(({ key, name, component }) => (
            <Stack.Screen
              key={key}
              name={name}
              component={component as never}
              options={{ gestureEnabled: !withoutBackGesture.has(key) }}
            />
          ))}
        </Stack.Navigator>
      </NavigationContainer>
    </NavigationIndependentTree>
  );
}
