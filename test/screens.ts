import { cleanup } from '@testing-library/react';
import { afterAll, vi } from 'vitest';

// This DOM has no layout, so the screen would be 0 points wide.
Object.defineProperty(document.documentElement, 'clientWidth', { value: 390 });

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
