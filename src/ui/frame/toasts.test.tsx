import { act, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { showToast, withdrawToasts } from '#/foundation/toast';
import { change } from '../atoms/motion';
import { ToastPill } from './ToastPill';

afterEach(() => vi.useRealTimers());

test('what was withdrawn leaves at once or never comes, and the next message has its turn', () => {
  vi.useFakeTimers();
  render(<ToastPill />);
  const shown = () => screen.queryByTestId('toast')?.textContent;
  act(() => {
    showToast('Not enough funds');
    showToast('Transaction Failed');
  });
  expect(shown()).toBe('Not enough funds');
  act(() => {
    withdrawToasts();
    showToast('Copied');
  });
  act(() => void vi.advanceTimersByTime(change));
  expect(shown()).toBe('Copied');
});
