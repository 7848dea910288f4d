import { useEffect, useMemo, useState } from 'react';
import { ScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import type { Screen, ScreenProps, StackNavigation } from '#/ui/navigation/screens';
import { Passcode } from '#/vault/firstScreen';
import { loadFeatures } from '../loadFeatures';
import GetStarted from '../screens/GetStarted';
import type { FirstKey, LaterKey, ScreenKey } from './routes';
import { ScreenGuard } from './ScreenGuard';

type Props = ScreenProps<never>;
/** The navigator's own type, with options. */
interface NativeStack extends StackNavigation {
  navigate(name: string, params?: object, options?: { pop: boolean }): void;
}

/** Makes `navigate` go back to a screen that is in the stack already, instead of opening a second one. */
const returning = (stack: NativeStack): StackNavigation => ({
  ...stack,
  navigate: (name, params) => stack.navigate(name, params, { pop: true }),
});

type Loaded = { Screen: Screen } | { error: unknown };

const known = new Map<ScreenKey, Loaded>();

const first: Record<FirstKey, () => Screen> = { GET_STARTED: () => GetStarted, PASSCODE: () => Passcode };
const isFirst = (key: ScreenKey): key is FirstKey => key in first;

/** Loads the code of a screen, when it opens or before. */
export async function loadScreen(key: LaterKey): Promise<Loaded> {
  const { Screens } = await loadFeatures();
  const loaded = { Screen: (await Screens[key]()).default };
  known.set(key, loaded);
  return loaded;
}

/**
 * Lazy loading: a screen's code is loaded when it first opens. React's own `lazy` would delay each screen by 300 ms, as
 * it waits to show several parts together.
 */
export function lazyScreen(key: ScreenKey) {
  function LazyScreen({ navigation, route }: Props) {
    const [loaded, setLoaded] = useState(() => (isFirst(key) ? { Screen: first[key]() } : known.get(key)));
    useEffect(() => {
      if (loaded || isFirst(key)) return;
      loadScreen(key).then(setLoaded, (error: unknown) => setLoaded({ error }));
    }, [loaded]);

    if (!loaded) return null;
    if ('error' in loaded) throw loaded.error;
    return <loaded.Screen navigation={navigation} route={route} />;
  }

  return function StackScreen({ navigation: stack, route }: { navigation: NativeStack; route: Props['route'] }) {
    const navigation = useMemo(() => returning(stack), [stack]);
    const screen = <LazyScreen navigation={navigation} route={route} />;
    return (
      <ScreenNavigation value={navigation}>
        {/*
         * The first screens have no guard of their own: without them the app is unusable, so their errors show the
         * crash page, which restarts it.
         */}
        {isFirst(key) ? screen : <ScreenGuard navigation={navigation}>{screen}</ScreenGuard>}
      </ScreenNavigation>
    );
  };
}
