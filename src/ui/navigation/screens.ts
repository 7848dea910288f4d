import type { ComponentType } from 'react';
import type { ROOT, RouteKey, RouteName } from '#/foundation/routes';

/**
 * What each screen is opened with. Every feature adds its own in its `screens.ts`; a route without parameters is left out.
 * Whoever opens a screen and the screen itself are both checked against it.
 */
export interface RouteParams {}

type ParamsByName = {
  [Key in RouteKey as (typeof ROOT)[Key]]: Key extends keyof RouteParams ? RouteParams[Key] : object;
};
export type ParamsOf<Key extends RouteKey> = ParamsByName[(typeof ROOT)[Key]];

/** The stack as screens use it. A covered screen stays mounted. */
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

/** What the navigator hands to every screen. Links open screens by name alone, so each parameter may be missing. */
export interface ScreenProps<Target extends RouteKey | object = RouteKey> {
  navigation: StackNavigation;
  route: { key: string; name: string; params?: Partial<Target extends RouteKey ? ParamsOf<Target> : Target> };
}

/** A screen, whatever it takes. */
export type Screen = ComponentType<ScreenProps<never>>;

export type LoadScreen = () => Promise<{ default: Screen }>;

/** The screens of a feature, each loaded when it is first opened. */
export type ScreenTable = { [Key in RouteKey]?: () => Promise<{ default: ComponentType<ScreenProps<Key>> }> };

/** The tabs at the foot of most screens; "hide" draws none. */
export type FooterNavTypes = 'dash' | 'wallet' | 'referral' | 'apps' | 'settings' | 'hide';
