import { beforeEach } from 'vitest';
import { onToast } from '../src/foundation/toast';

/** Records the toasts shown to the user. Cleared before each test. */
export const toasts: string[] = [];

onToast(({ text }) => toasts.push(text));
beforeEach(() => void (toasts.length = 0));
