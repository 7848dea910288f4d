/*
 * Checks what a failed restart and a refused permission lead to, with the platform functions
 * mocked so that nothing really restarts.
 */
import { expect, test, vi } from 'vitest';
import { pushToken } from '#/platform/push';
import { restartProcess } from '#/platform/restart';
import { getFcmToken, restartApp } from './phone';
import { onToast, type Toast } from './toast';

// Vitest moves these mocks above the imports, so `phone.ts` already receives the mocked functions.
vi.mock('#/platform/restart', () => ({ restartProcess: vi.fn<typeof restartProcess>() }));
vi.mock('#/platform/push', () => ({ pushToken: vi.fn<typeof pushToken>() }));

test('a failed restart shows a message', async () => {
  vi.spyOn(console, 'debug').mockReturnValue();
  vi.mocked(restartProcess).mockRejectedValue(new Error('refused'));
  // Listening starts before the restart, and the promise resolves with the first toast.
  const toast = new Promise<Toast>(onToast);
  restartApp();
  expect(await toast).toEqual({ text: 'Restart Failed', duration: 'long' });
});

test('the push token is requested after the permission, and is "unknown" after a failure', async () => {
  const steps: string[] = [];
  // The token names the steps done so far, so requesting it before the permission would give a
  // text without "asking".
  vi.mocked(pushToken).mockImplementation(async () => `token after ${steps.join()}`);
  expect(await getFcmToken(async () => steps.push('asking'))).toBe('token after asking');
  expect(await getFcmToken(() => Promise.reject(new Error('refused')))).toBe('unknown');
});
