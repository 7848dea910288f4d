import { lazy, Suspense, type ComponentType } from 'react';
import type { RouteKey } from '#/foundation/routes';
import { ScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { Screens } from './registry';

/** The screen of a route, loaded when it is first opened. One that is not built yet says its name. */
export function lazyScreen(key: RouteKey): ComponentType<ScreenProps> {
  const Screen = lazy(Screens[key] ?? (() => import('../screens/Placeholder')));
  return function LazyScreen(props: ScreenProps) {
    return (
      <ScreenNavigation value={props.navigation}>
        <Suspense fallback={null}>
          <Screen {...props} />
        </Suspense>
      </ScreenNavigation>
    );
  };
}
