import { useEffect, useState, type ComponentType } from 'react';
import type { RouteKey } from '#/foundation/routes';
import { ScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { Screens } from './registry';

type Screen = ComponentType<ScreenProps>;
type Loaded = { Screen: Screen } | { error: unknown };

/**
 * The screen of a route, loaded when it is first opened. One that is not built yet says its name. React's own `lazy` would
 * hold each of them back for 300 ms, so that several parts of a page appear together.
 */
export function lazyScreen(key: RouteKey): Screen {
  const load = Screens[key] ?? (() => import('../screens/Placeholder'));
  let known: Loaded | undefined;
  return function LazyScreen(props: ScreenProps) {
    const [loaded, setLoaded] = useState(known);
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
      <ScreenNavigation value={props.navigation}>
        <loaded.Screen {...props} />
      </ScreenNavigation>
    );
  };
}
