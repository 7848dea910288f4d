/*
 * Renders texts with different weights and sizes and compares the font family and weight the page
 * computes with the expected pair. A second test covers the values for which nothing is drawn.
 */
import { cleanup, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { GenericText, type GenericTextType } from './GenericText';

afterEach(cleanup);

// Without a weight the size decides: 16 gives 300, while the default of 12 is below 14 and gives
// 400.
test.each<[GenericTextType, string, string]>([
  [{ fontWeight: '800' }, 'Lato-Bold', '700'],
  [{ fontWeight: '600' }, 'Lato-Regular', '400'],
  [{ fontWeight: '900' }, 'Lato-Light', '900'],
  [{ fontWeight: '300' }, 'Lato-Light', '300'],
  [{ fontSize: 16 }, 'Lato-Light', '300'],
  [{}, 'Lato-Regular', '400'],
])('%o has the font %s with weight %s', (props, face, weight) => {
  render(<GenericText text="Zakat" testId="text" {...props} />);
  const { fontFamily, fontWeight } = getComputedStyle(screen.getByTestId('text'));
  expect([fontFamily, fontWeight]).toEqual([face, weight]);
});

test('an empty text and the number 0 render nothing', () => {
  const { container } = render([<GenericText key="empty" text="" />, <GenericText key="zero" text={0} />]);
  expect(container.textContent).toBe('');
});
