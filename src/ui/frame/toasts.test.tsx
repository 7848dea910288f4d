import { act, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { showToast, withdrawToasts } from '#/foundation/toast';
import { change } from '../atoms/motion';
import { ToastPill } from './ToastPill';

afterEach(() => vi.useRealTimers());

test('withdrawn messages disappear or never show, and the next one follows', () => {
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
