import { createListeners } from './listeners';

let current: string | undefined;
const listeners = createListeners<string | undefined>();

/** The name of the route on top of the stack, as the navigator last reported it. */
export const getCurrentRoute = (): string | undefined => current;

export function setCurrentRoute(name: string | undefined): void {
  if (name === current) return;
  current = name;
  listeners.tell(name);
}

export const onCurrentRoute = listeners.add;
