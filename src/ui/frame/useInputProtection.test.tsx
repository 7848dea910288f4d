/*
 * Counts the commits of a button that uses the hook, by way of React's Profiler. State set while
 * rendering stays within one commit; state set in a layout effect would add another.
 */
import { render } from '@testing-library/react';
import { Profiler } from 'react';
import { Animated } from 'react-native';
import { expect, test, vi } from 'vitest';
import { useInputProtection } from './useInputProtection';

function Button() {
  const { place } = useInputProtection('Next');
  return <Animated.View {...place} />;
}

test('a ready button is drawn once: a second time would hold up the whole screen that it comes with', () => {
  const drawn = vi.fn<() => void>();
  render(
    <Profiler id="button" onRender={drawn}>
      <Button />
    </Profiler>,
  );
  expect(drawn).toHaveBeenCalledTimes(1);
});
