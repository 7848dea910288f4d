/*
 * Checks what is drawn in place of a picture that is missing, broken or still loading. The tests
 * fire the image's load and error events themselves, so none of them waits for a network.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { CoinPicture } from './CoinPicture';
import { Picture } from './Picture';

test("a picture that can't be loaded leaves its space empty, until there is another one", () => {
  const drawn = (uri: string) => <Picture testID="logo" source={{ uri }} style={{ width: 40, height: 40 }} />;
  const { container, rerender } = render(drawn('/gone.png'));
  fireEvent.error(container.querySelector('img') as HTMLElement);
  expect(container.querySelector('img')).toBeNull();
  expect(container.firstElementChild).toHaveProperty('style.width', '40px');
  // The component stays mounted and still remembers the broken address. The new picture appears
  // because its address differs from that one.
  rerender(drawn('/there.png'));
  expect(screen.getByTestId('logo').getAttribute('src')).toBe('/there.png');
});

test('a coin has a circle until its picture has loaded, but not when it is rendered again', () => {
  const coin = <CoinPicture size={40} source={{ uri: 'https://coins.example/eth.png' }} />;
  const { container, unmount } = render(coin);
  // A function, so that each call searches the current page.
  const circle = () => container.querySelector('div > div > div');
  expect(circle()).not.toBeNull();
  fireEvent.load(container.querySelector('img') as HTMLElement);
  expect(circle()).toBeNull();
  unmount();
  // No load event is fired for this second mount: that the picture has loaded must be remembered
  // outside the component.
  expect(render(coin).container.querySelector('div > div > div')).toBeNull();
});

test('a coin without a picture is a circle', () => {
  const { container } = render(<CoinPicture size={40} source={{ uri: undefined }} />);
  expect(container.querySelector('div > div > div')).not.toBeNull();
});
