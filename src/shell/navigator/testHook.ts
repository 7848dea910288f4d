import type { NavigationContainerRefWithCurrent } from 'expo-router/react-navigation';

/** Lets tests open any route by its name. Loaded only in developer builds. */
export function install(ref: NavigationContainerRefWithCurrent<Record<string, object | undefined>>): void {
  Object.assign(globalThis, {
    openRoute: (name: string, params?: object) => ref.navigate(name, params),
    currentRoute: () => ref.getCurrentRoute()?.name,
  });
}
