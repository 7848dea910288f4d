import { createNativeStackNavigator } from 'expo-router/native-stack';
import {
  createNavigationContainerRef,
  NavigationContainer,
  NavigationIndependentTree,
} from 'expo-router/react-navigation';
import { useEffect } from 'react';
import { setCurrentRoute } from '#/foundation/currentRoute';
import { ROOT } from '#/foundation/routes';
import { withoutBackGesture } from './gestures';
import { lazyScreen } from './lazyScreen';
import { registeredRoutes } from './registry';

type Params = Record<string, object | undefined>;

const Stack = createNativeStackNavigator<Params>();
const screens = registeredRoutes.map((key) => ({ key, name: ROOT[key], component: lazyScreen(key) }));

export const navigationRef = createNavigationContainerRef<Params>();

const report = () => setCurrentRoute(navigationRef.getCurrentRoute()?.name);

/** The one stack that holds every screen. Its state never shows in the page's address. */
export function AppNavigation() {
  useEffect(() => {
    if (process.env.EXPO_PUBLIC_DEVELOPER === '1')
      void import('./testHook').then((hook) => hook.install(navigationRef));
  }, []);
  return (
    <NavigationIndependentTree>
      <NavigationContainer ref={navigationRef} onReady={report} onStateChange={report}>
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
