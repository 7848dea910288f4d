/*
 * Presses keys on a focused `Tap` in several roles and counts the calls of its action. The same
 * element holds a text field, to show that typing there doesn't count as a press.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { TextInput } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import { Tap } from './Tap';

afterEach(cleanup);

test.each(['button', 'checkbox', 'switch', 'radio', 'tab', 'menuitem'] as const)(
  'Space and Enter press a %s once, however long the key is held',
  async (role) => {
    const onPress = vi.fn<() => void>();
    render(
      <Tap testID="tap" accessibilityRole={role} onPress={onPress}>
        <TextInput testID="field" />
      </Tap>,
    );
    const tap = screen.getByTestId('tap');
    tap.focus();
    // Holds Space for three keydown events, then releases it. The repeats must not add calls, so
    // the count is 1.
    await userEvent.keyboard('{ >3/}');
    expect(onPress).toHaveBeenCalledTimes(1);
    await userEvent.keyboard('{Enter}');
    expect(onPress).toHaveBeenCalledTimes(2);
    // The page doesn't scroll. Browsers leave that to a real button.
    expect(fireEvent.keyDown(tap, { key: ' ', repeat: true })).toBe(role === 'button');
    // Letters for a field inside press nothing.
    screen.getByTestId('field').focus();
    await userEvent.keyboard(' ');
    // The space has to arrive in the field, and the count stays at 2.
    expect(screen.getByTestId<HTMLInputElement>('field').value).toBe(' ');
    expect(onPress).toHaveBeenCalledTimes(2);
  },
);
