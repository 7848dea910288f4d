/*
 * Renders `GenericText` in right-to-left mode and reads how a broken address is aligned.
 */
import { render, screen } from '@testing-library/react';
import type { TextStyle } from 'react-native';
import { expect, test, vi } from 'vitest';
import { GenericText } from './GenericText';

// Only the direction is replaced; the other constants stay real for the modules that import them.
vi.mock('#/foundation/constants', async (real) => ({ ...(await real<object>()), isRTL: true }));

test('an address in two lines is at the right, unless it is centred', () => {
  const alignment = (testId: string, styles?: TextStyle) => {
    render(<GenericText text={'0x10ca1\n721a1'} testId={testId} styles={styles} />);
    return screen.getByTestId(testId).style.alignSelf;
  };
  // In a right-to-left layout, the start is the right edge.
  expect(alignment('in a list')).toBe('flex-start');
  expect(alignment('under a picture', { textAlign: 'center' })).toBe('');
});
