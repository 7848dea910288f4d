import { useEffect, useMemo, useState, type ComponentType } from 'react';
import type { RouteKey } from '#/foundation/routes';
import { ScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import type { ScreenProps, StackNavigation } from '#/ui/navigation/screens';
import { Screens } from './registry';

type Screen = ComponentType<ScreenProps>;
/** The navigator's own form, which takes options. */
interface NativeStack extends StackNavigation {
  navigate(name: string, params?: object, options?: { pop: boolean }): void;
}

/** To navigate to a screen that lies deeper in the stack is to go back to it, not to open a second one. */
const returning = (stack: NativeStack): StackNavigation => ({
  ...stack,
  navigate: (name, params) => stack.navigate(name, params, { pop: true }),
});

type Loaded = { Screen: Screen } | { error: unknown };

/**
 * The screen of a route, loaded when it is first opened. One that is not built yet says its name. React's own `lazy` would
 * hold each of them back for 300 ms, so that several parts of a page appear together.
 */
export function lazyScreen(key: RouteKey) {
  const load = Screens[key] ?? (() => import('../screens/Placeholder'));
  let known: Loaded | undefined;
  return function LazyScreen({ navigation: stack, route }: { navigation: NativeStack; route: ScreenProps['route'] }) {
    const [loaded, setLoaded] = useState(known);
    const navigation = useMemo(() => returning(stack), [stack]);
    useEffect(() => {
      if (loaded) return;
      load().then(
        (module) => setLoaded((known = { Screen: module.default })),
        (error: unknown) => setLoaded({ error }),
      );
    }, [loaded]);

    if (!loaded) return null;
    if ('error' in loaded) throw loaded.error;
    return (
      <ScreenNavigation value={navigation}>
        <loaded.Screen navigation={navigation} route={route} />
      </ScreenNavigation>
    );
  };
}
