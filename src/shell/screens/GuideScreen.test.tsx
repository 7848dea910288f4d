/*
 * Renders the get_started guide with a recorded navigate function and fake timers, then taps its
 * main button much faster than a person reads. It checks both that quick taps don't leave the
 * guide too early and that further taps do get through.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { ROOT } from '#/foundation/routes';
import { stateStore } from '#/foundation/store/stateStore';
import type { StackNavigation } from '#/ui/navigation/screens';
import { stillStack } from '../../../test/stack';
import GuideScreen from './GuideScreen';

test('who taps fast gets through a guide, but only once its last button has been there for a moment', () => {
  vi.useFakeTimers();
  const navigate = vi.fn<StackNavigation['navigate']>();
  const route = { key: '', name: ROOT.GUIDE_SCREEN, params: { guideName: 'get_started' } } as const;
  render(
    <Provider store={stateStore}>
      <GuideScreen navigation={{ ...stillStack, navigate }} route={route} />
    </Provider>,
  );
  const tap = () => {
    // The label changes along the guide, so either one is accepted. Each tap is followed by 100 ms
    // of fake time, which makes ten taps last one second.
    fireEvent.click(screen.getByTestId(/^button_(Next|Continue)$/));
    act(() => void vi.advanceTimersByTime(100));
    return navigate.mock.calls.length;
  };
  // The first second of tapping must not navigate at all; the next ten taps have to reach the
  // passcode screen.
  for (let taps = 0; taps < 10; taps += 1) expect(tap()).toBe(0);
  for (let taps = 0; taps < 10; taps += 1) tap();
  expect(navigate).toHaveBeenCalledWith(ROOT.PASSCODE_SECURITY, expect.anything());
});
