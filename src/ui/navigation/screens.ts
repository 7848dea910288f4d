import type { ComponentType } from 'react';
import type { RouteKey } from '#/foundation/routes';

/** The stack as screens use it. A covered screen stays mounted. */
export interface StackNavigation {
  navigate(name: string, params?: object): void;
  push(name: string, params?: object): void;
  pop(count?: number): void;
  reset(state: { index: number; routes: { name: string; params?: object }[] }): void;
  goBack(): void;
  canGoBack(): boolean;
  isFocused(): boolean;
  addListener(event: 'focus' | 'blur' | 'beforeRemove', listener: () => void): () => void;
}

/** What the navigator hands to every screen. A screen can be opened by its name alone, without parameters. */
export interface ScreenProps<Params extends object = Record<string, unknown>> {
  navigation: StackNavigation;
  route: { key: string; name: string; params?: Partial<Params> };
}

export type LoadScreen = () => Promise<{ default: ComponentType<ScreenProps> }>;

/** The screens of a feature, each loaded when it is first opened. */
export type ScreenTable = Partial<Record<RouteKey, LoadScreen>>;

/** The tabs at the foot of most screens; "hide" draws none. */
export type FooterNavTypes = 'dash' | 'wallet' | 'referral' | 'apps' | 'settings' | 'hide';
