import type { ComponentType } from 'react';
import type { ROOT, RouteKey, RouteName } from '#/foundation/routes';

/**
 * The parameters of each screen. Every feature adds its own in its `screens.ts`. A route without parameters is left
 * out. The compiler checks both the screen and the code that opens it.
 */
export interface RouteParams {}

type ParamsByName = {
  [Key in RouteKey as (typeof ROOT)[Key]]: Key extends keyof RouteParams ? RouteParams[Key] : undefined;
};
export type ParamsOf<Key extends RouteKey> = ParamsByName[(typeof ROOT)[Key]];

/** The navigation stack, as screens use it. A covered screen stays mounted. */
export interface StackNavigation {
  navigate<Name extends RouteName>(name: Name, params?: ParamsByName[Name]): void;
  push<Name extends RouteName>(name: Name, params?: ParamsByName[Name]): void;
  pop(count?: number): void;
  reset<Name extends RouteName>(state: { index: number; routes: { name: Name; params?: ParamsByName[Name] }[] }): void;
  goBack(): void;
  canGoBack(): boolean;
  isFocused(): boolean;
  addListener(event: 'focus' | 'blur' | 'beforeRemove', listener: () => void): () => void;
}

/** The props of every screen. Links open screens by name alone, so each parameter may be missing. */
export interface ScreenProps<Key extends RouteKey = RouteKey> {
  navigation: StackNavigation;
  route: { key: string; name: string; params?: Partial<ParamsOf<Key>> };
}

/** A screen with any parameters. */
export type Screen = ComponentType<ScreenProps<never>>;

export type LoadScreen = () => Promise<{ default: Screen }>;

/** The screens of a feature. Each one is loaded when it is first opened (code splitting). */
export type ScreenTable = { [Key in RouteKey]?: () => Promise<{ default: ComponentType<ScreenProps<Key>> }> };

/** The tabs at the bottom of most screens. "hide" shows none. */
export type FooterNavTypes = 'dash' | 'wallet' | 'referral' | 'apps' | 'settings' | 'hide';
