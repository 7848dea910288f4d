import { createListeners } from './listeners';

export interface Toast {
  text: string;
  duration: 'short' | 'long';
}

const listeners = createListeners<Toast>();

/** Shows a toast over whatever screen is in front. */
export function showToast(text: string | null | undefined, duration: Toast['duration'] = 'short'): void {
  // Some texts come from answers, and can be anything.
  if (typeof text === 'string' && text) listeners.tell({ text, duration });
}

const withdrawals = createListeners<void>();

/** Removes the current toast and those that wait behind it, as they are out of date. */
export const withdrawToasts = (): void => withdrawals.tell();
export const onWithdrawal = withdrawals.add;

/** For the component that draws the toasts. Returns a function that unsubscribes. */
export const onToast = listeners.add;
