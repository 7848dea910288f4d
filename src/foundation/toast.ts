import { createListeners } from './listeners';

export interface Toast {
  text: string;
  duration: 'short' | 'long';
}

const listeners = createListeners<Toast>();

/** Shows a passing text over whatever screen is in front. */
export function showToast(text: string | null | undefined, duration: Toast['duration'] = 'short'): void {
  // Some texts are messages out of answers, which can be anything.
  if (typeof text === 'string' && text) listeners.tell({ text, duration });
}

const withdrawals = createListeners<void>();

/** Takes away the message that shows, and those that wait behind it: what they tell of is out of date. */
export const withdrawToasts = (): void => withdrawals.tell();
export const onWithdrawal = withdrawals.add;

/** For what draws the toasts. Gives the function that ends it. */
export const onToast = listeners.add;
