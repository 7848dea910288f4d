/*
 * Tests the back key in a browser, where Escape takes its place. Key events are fired at the
 * window or at a text field, and the listeners record whether and in which order they were asked.
 */
import { fireEvent, render } from '@testing-library/react';
import { TextInput } from 'react-native';
import { expect, test, vi } from 'vitest';
import { onBackKey } from './backKey';

test('calls the newest listener first, and others only if it returns false', () => {
  const asked: string[] = [];
  const press = () => {
    fireEvent.keyDown(window, { key: 'Escape' });
    // Empties the list while returning it, so each press reports only its own calls.
    return asked.splice(0);
  };
  const listen = (name: string, handled: boolean) =>
    onBackKey(() => {
      asked.push(name);
      return handled;
    });
  const removals = [listen('oldest', true), listen('middle', true), listen('newest', false)];
  expect(press()).toEqual(['newest', 'middle']);
  // With the middle listener gone, the newest one's false passes the key on to the oldest.
  removals[1]?.();
  expect(press()).toEqual(['newest', 'oldest']);
  for (const remove of removals) remove();
  expect(press()).toEqual([]);
});

test('gets the key from a text field, which stops the event from bubbling', () => {
  const close = vi.fn<() => boolean>(() => true);
  const remove = onBackKey(close);
  const { container } = render(<TextInput />);
  const field = container.querySelector('input') as HTMLElement;
  // While text is being composed, Escape belongs to the input method.
  fireEvent.keyDown(field, { key: 'Escape', isComposing: true });
  expect(close).not.toHaveBeenCalled();
  fireEvent.keyDown(field, { key: 'Escape' });
  expect(close).toHaveBeenCalledTimes(1);
  remove();
});
