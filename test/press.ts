import { createEvent, fireEvent, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';

/** Waits until a button is enabled, then presses it. */
export async function press(testId: string): Promise<void> {
  const button = await screen.findByTestId(testId);
  await waitFor(() => {
    if (button.closest('[aria-disabled="true"]')) throw new Error(`${testId} is disabled`);
  });
  await userEvent.click(button);
}

/** Taps a button at once, at a height on the screen. */
export function tapAt(testId: string, pageY: number): void {
  for (const kind of ['mouseDown', 'mouseUp', 'click'] as const) {
    const part = screen.getByTestId(testId);
    fireEvent(part, Object.defineProperty(createEvent[kind](part), 'pageY', { value: pageY }));
  }
}
