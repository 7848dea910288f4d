import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { Picture } from './Picture';

test('a picture that cannot be had leaves its room empty, until another one comes', () => {
  const drawn = (uri: string) => <Picture testID="logo" source={{ uri }} style={{ width: 40, height: 40 }} />;
  const { container, rerender } = render(drawn('/gone.png'));
  fireEvent.error(container.querySelector('img') as HTMLElement);
  expect(container.querySelector('img')).toBeNull();
  expect(container.firstElementChild).toHaveProperty('style.width', '40px');
  rerender(drawn('/there.png'));
  expect(screen.getByTestId('logo').getAttribute('src')).toBe('/there.png');
});
