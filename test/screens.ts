import { cleanup } from '@testing-library/react';
import { afterAll, vi } from 'vitest';

// React must have finished before the page is gone: drawing later would fail the whole run, although all tests passed.
afterAll(async () => {
  vi.useRealTimers();
  cleanup();
  // Lets React finish its scheduled work.
  await new Promise((resolve) => setTimeout(resolve));
  await new Promise((resolve) => setImmediate(resolve));
  // A late reply can still change state, and React then reads `window.event`.
  Object.defineProperty(Object.getPrototypeOf(globalThis), 'window', { value: {}, configurable: true });
});
