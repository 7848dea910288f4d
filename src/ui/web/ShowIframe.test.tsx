/*
 * Checks the heights that `ShowIframe` gives its frame on Android while the viewport shrinks, as
 * it does when a keyboard opens. A fake scroll window supplies the viewport height through
 * context, and each case compares the frame's style at 600 and then at 300 points.
 */
import { act, cleanup, render, screen } from '@testing-library/react';
import type { ViewStyle } from 'react-native';
import { expect, test, vi } from 'vitest';
import { createListeners } from '#/foundation/listeners';
import { ScrollWindowContext, type ScrollWindow } from '../lists/scrollWindow';
import { ShowIframe } from './ShowIframe';

vi.mock('#/platform/device', async (original) => ({ ...(await original()), platformOS: 'android' }));
// The stub's parent element is the frame itself, which is where `heights` reads the style.
vi.mock('#/platform/webPage', () => ({ WebPage: () => <div data-testid="page" /> }));

/** The viewport of a frame, whose height a test can change. */
function createWindow() {
  const listeners = createListeners<'scroll' | 'size'>();
  // At 0 the first render has no limit; it starts with the first `resize`.
  let height = 0;
  const scrollWindow: ScrollWindow = {
    read: () => ({ offset: 0, height }),
    listen: listeners.add,
    measure: () => undefined,
    reveal: () => undefined,
  };
  const resize = (to: number) =>
    act(() => {
      // Changed before the listeners are told, as they read the height again at once.
      height = to;
      listeners.tell('size');
    });
  return { scrollWindow, resize };
}

const page = () => screen.getByTestId('page');
const heights = () => {
  const { minHeight, maxHeight } = page().parentElement?.style ?? {};
  return [minHeight, maxHeight];
};

/**
 * The limit is the viewport less 16: 600 gives 584, 300 gives 284. A minimum of 500 fits under 584
 * and stays, but drops to 284 above the keyboard.
 */
const cases: [asked: ViewStyle, whole: string[], aboveKeyboard: string[]][] = [
  [{ minHeight: 780 }, ['584px', '584px'], ['284px', '284px']],
  [{ minHeight: 500, maxHeight: 780 }, ['500px', '584px'], ['284px', '284px']],
  // As high as its parent.
  [{}, ['', '584px'], ['', '284px']],
  // Lower pages keep their height.
  [{ minHeight: 200, maxHeight: 200 }, ['200px', '200px'], ['200px', '200px']],
  [{ minHeight: 0, maxHeight: 0 }, ['0px', '0px'], ['0px', '0px']],
];

test('on Android, a page leaves space to scroll the screen by, also above the keyboard, and is not loaded again', () => {
  for (const [containerStyle, whole, aboveKeyboard] of cases) {
    const { scrollWindow, resize } = createWindow();
    render(
      <ScrollWindowContext value={scrollWindow}>
        <ShowIframe url="about:blank" containerStyle={containerStyle} />
      </ScrollWindowContext>,
    );
    const loaded = page();
    resize(600);
    expect(heights()).toEqual(whole);
    resize(300);
    expect(heights()).toEqual(aboveKeyboard);
    // The same element means that the page was not mounted again.
    expect(page()).toBe(loaded);
    cleanup();
  }
});
