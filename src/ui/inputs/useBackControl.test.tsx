/*
 * Checks what the back key and a back button do on a screen in front, behind another one, and with
 * nothing below it. Going back, custom steps and toasts all write to one list, so a single
 * comparison shows which action ran and in what order. Each check empties the list with splice for
 * the next one.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { afterEach, expect, it } from 'vitest';
import { stateStore } from '#/foundation/store/stateStore';
import { onToast } from '#/foundation/toast';
import { onBackKey } from '#/platform/backKey';
import { stillStack } from '../../../test/stack';
import { ScreenNavigation } from '../navigation/ScreenNavigation';
import { useBackControl, type BackControl } from './useBackControl';

afterEach(cleanup);

const calls: string[] = [];
onToast(({ text }) => calls.push(text));

const inFront = { ...stillStack, goBack: () => calls.push('back') };
/**
 * Not being focused is what makes the hook pass the key on.
 */
const covered = { ...inFront, isFocused: () => false };

function Screen(options: BackControl) {
  const { onBackPress } = useBackControl(options);
  return <button onClick={onBackPress}>Back</button>;
}
/**
 * The covered screen comes second, so it also starts listening after the one in front.
 */
const screens = (front: BackControl, late?: BackControl) => (
  <Provider store={stateStore}>
    <ScreenNavigation value={inFront}>
      <Screen {...front} />
    </ScreenNavigation>
    <ScreenNavigation value={covered}>{late && <Screen {...late} />}</ScreenNavigation>
  </Provider>
);
/**
 * Escape takes the part of the phone's back key here.
 */
const pressKey = () => fireEvent.keyDown(window, { key: 'Escape' });

// The screen stays mounted while its options change, so each press must use the latest ones.
// Blocking outranks a custom step, and without a message of its own the screen shows the general
// text.
it("back key and back button run the screen's current action", () => {
  const customBackNav = () => calls.push('step');
  const { rerender } = render(screens({}));
  pressKey();
  rerender(screens({ customBackNav }));
  pressKey();
  rerender(screens({ customBackNav, preventDefaultBack: true }));
  pressKey();
  rerender(screens({ preventDefaultBack: true, message: 'Importing' }));
  fireEvent.click(screen.getByText('Back'));
  expect(calls.splice(0)).toEqual(['back', 'step', 'Please wait for awhile.', 'Importing']);

  // A covered screen that is rendered last leaves the key to the one in front.
  rerender(screens({}, { customBackNav }));
  pressKey();
  expect(calls.splice(0)).toEqual(['back']);
});

it('a screen without others below leaves the key to the phone', () => {
  // push returns the new length, so this listener always reports the key as handled. It hears the
  // key only when the screen lets it pass.
  const stop = onBackKey(() => calls.push('phone') > 0);
  const alone = { ...inFront, canGoBack: () => false };
  const { rerender } = render(screens({ navigation: alone }));
  pressKey();
  // Blocking keeps the key even on the last screen, so the app isn't left in the middle of the
  // work.
  rerender(screens({ navigation: alone, preventDefaultBack: true, message: 'Importing' }));
  pressKey();
  expect(calls.splice(0)).toEqual(['phone', 'Importing']);
  stop();
});
