import { beforeEach } from 'vitest';
import { onToast } from '../src/foundation/toast';

/** What the user is told. Each test begins without. */
export const toasts: string[] = [];

onToast(({ text }) => toasts.push(text));
beforeEach(() => void (toasts.length = 0));
