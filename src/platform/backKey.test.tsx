import { fireEvent } from '@testing-library/react';
import { expect, test } from 'vitest';
import { onBackKey } from './backKey';

test('asks the newest listener first, and others only when it leaves the key to them', () => {
  const asked: string[] = [];
  const press = () => {
    fireEvent.keyDown(window, { key: 'Escape' });
    return asked.splice(0);
  };
  const listen = (name: string, handled: boolean) =>
    onBackKey(() => {
      asked.push(name);
      return handled;
    });
  const removals = [listen('oldest', true), listen('middle', true), listen('newest', false)];
  expect(press()).toEqual(['newest', 'middle']);
  removals[1]?.();
  expect(press()).toEqual(['newest', 'oldest']);
  for (const remove of removals) remove();
  expect(press()).toEqual([]);
});
