import { cleanup } from '@testing-library/react';
import { afterAll, vi } from 'vitest';

// What goes on drawing when its page is gone fails the whole run, though every test has passed.
afterAll(async () => {
  vi.useRealTimers();
  cleanup();
  // React still ends what it has planned.
  await new Promise((resolve) => setTimeout(resolve));
  await new Promise((resolve) => setImmediate(resolve));
  // An answer that comes later still changes a state, and React then asks the window for the event behind it.
  Object.defineProperty(Object.getPrototypeOf(globalThis), 'window', { value: {}, configurable: true });
});
