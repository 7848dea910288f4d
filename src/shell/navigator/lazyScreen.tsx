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

const known = new Map<RouteKey, Loaded>();

/** Brings in the code of a screen, for its first opening or ahead of it. One that is not built yet says its name. */
export async function loadScreen(key: RouteKey): Promise<Loaded> {
  const load = Screens[key] ?? (() => import('../screens/Placeholder'));
  const loaded = { Screen: (await load()).default };
  known.set(key, loaded);
  return loaded;
}

/**
 * The screen of a route, loaded when it is first opened. React's own `lazy` would hold each of them back for 300 ms, so
 * that several parts of a page appear together.
 */
export function lazyScreen(key: RouteKey) {
  return function LazyScreen({ navigation: stack, route }: { navigation: NativeStack; route: ScreenProps['route'] }) {
    const [loaded, setLoaded] = useState(() => known.get(key));
    const navigation = useMemo(() => returning(stack), [stack]);
    useEffect(() => {
      if (loaded) return;
      loadScreen(key).then(setLoaded, (error: unknown) => setLoaded({ error }));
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
