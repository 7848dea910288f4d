/*
 * Drives the whole frame as a user would, with a fake stack that can be covered and uncovered.
 * Most of the tests are about the wait of a button that has just appeared: a press within it is
 * ignored, unless the user has just typed or chosen something elsewhere. These use fake timers, so
 * each pause is exact. The store is the app's own and isn't reset between tests, so the passcode
 * set in the last test would hold for any test placed after it.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { eventName, screenName } from '#/foundation/services/useAnalytics';
import { setPassCodeDetail } from '#/foundation/store/sections/passcode';
import { stateStore } from '#/foundation/store/stateStore';
import { showToast } from '#/foundation/toast';
import { press, tapAt } from '../../../test/press';
import { stillStack } from '../../../test/stack';
import { GenericText } from '../atoms/GenericText';
import { Tap } from '../atoms/Tap';
import { Themes } from '../atoms/themes';
import { BaseModal } from '../dialogs/BaseModal';
import { TextField } from '../inputs/TextField';
import { ScreenNavigation } from '../navigation/ScreenNavigation';
import type { StackNavigation } from '../navigation/screens';
import { MainContainer, type MainContainerParm } from './MainContainer';
import { ToastPill } from './ToastPill';

// With `spy`, the real functions still run, and their calls are recorded.
vi.mock('#/foundation/services/useAnalytics', { spy: true });

/** A stack whose screen can be covered and uncovered. */
function createStack() {
  let focused = true;
  const listeners = new Set<() => void>();
  const navigate = vi.fn<StackNavigation['navigate']>();
  const stack: StackNavigation = {
    ...stillStack,
    navigate,
    isFocused: () => focused,
    // Ignores the event's name: each listener is told of both covering and uncovering.
    addListener: (_, listener) => {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
  const cover = (covered: boolean) =>
    act(async () => {
      // Changed before the listeners are told, since they may ask `isFocused` at once.
      focused = !covered;
      listeners.forEach((tell) => tell());
    });
  return { stack, navigate, cover };
}

const frame = (stack: StackNavigation, props: MainContainerParm) => (
  <Provider store={stateStore}>
    <ScreenNavigation value={stack}>
      <MainContainer {...props} />
    </ScreenNavigation>
  </Provider>
);

// The analytics spies are shared by all tests, so their recorded calls have to be dropped.
beforeEach(() => vi.clearAllMocks());
afterEach(() => {
  vi.useRealTimers();
  cleanup();
});

test("a covered screen doesn't change, and nothing of it lies over the next one", async () => {
  const { stack, cover } = createStack();
  const drawn = (text: string, loading = false) => frame(stack, { loading, content: <GenericText text={text} /> });
  const { rerender } = render(drawn('100', true));
  expect(screen.getByTestId('loader')).toBeTruthy();

  await cover(true);
  // The new content arrives while the screen is covered. It must stay at 100 until the screen is
  // uncovered.
  rerender(drawn('200', true));
  expect(screen.getByText('100')).toBeTruthy();
  expect(screen.queryByTestId('loader')).toBeNull();

  await cover(false);
  expect(screen.getByText('200')).toBeTruthy();
});

test('a message appears above the loader that dims the app, and outlasts it', () => {
  const { stack } = createStack();
  // The pill is a sibling of the frame, as it has to outlive the loader.
  const drawn = (loading: boolean) => [<ToastPill key="toast" />, <div key="frame">{frame(stack, { loading })}</div>];
  const { rerender, container } = render(drawn(true));
  act(() => showToast('Language changed'));
  // The loader's modal is drawn outside the container, so a toast outside it too has moved to the
  // modal's layer. Below the modal, it would be dimmed.
  expect(container.contains(screen.getByTestId('toast'))).toBe(false);
  rerender(drawn(false));
  expect(container.contains(screen.getByTestId('toast'))).toBe(true);
});

test('each sheet is named by its own heading', () => {
  vi.useFakeTimers();
  const { stack } = createStack();
  const sheet = (name?: string) =>
    frame(stack, { popupRollup: { content: name && <GenericText text={name} isHeading /> } });
  const { rerender } = render(sheet());
  // Two rounds, because the second sheet must not keep the name of the first.
  for (const name of ['Savings', 'Rent']) {
    rerender(sheet(name));
    expect(screen.getByRole('dialog').ariaLabel).toBe(name);
    rerender(sheet());
    // It slides out.
    act(() => void vi.advanceTimersByTime(1000));
    expect(screen.queryByRole('dialog')).toBeNull();
  }
});

test('each return to a screen counts as a view of the same name, even if its heading has changed', async () => {
  const { stack, cover } = createStack();
  const named = (mainHeading: string) => frame(stack, { headingBar: { prefixHeading: 'Wallet', mainHeading } });
  // The view is named by the headings of the first render. "Savings" comes later and must not
  // change the name, or one screen would be counted under two.
  const { rerender } = render(named('...'));
  rerender(named('Savings'));
  await cover(true);
  await cover(false);
  // The frame of an earlier test may still report its view.
  const views = () => vi.mocked(screenName).mock.calls.filter(([{ name }]) => name?.startsWith('Wallet'));
  const view = [{ name: 'Wallet_...', type: 'MainContainer' }];
  await vi.waitFor(() => expect(views()).toEqual([view, view]));
});

test('a press on a footer button is logged before its action, a disabled button does neither', async () => {
  const { stack } = createStack();
  const send = vi.fn<() => void>();
  const buttons = (disabled: boolean) => ({ footerButtons: { main: { text: 'Send', action: send, disabled } } });
  const { rerender } = render(frame(stack, buttons(true)));
  // Without this, user-event may refuse to click a disabled button that takes no pointer events,
  // and the test would fail before it checks anything.
  const user = userEvent.setup({ pointerEventsCheck: 0 });
  await user.click(screen.getByTestId('button_Send'));
  expect(send).not.toHaveBeenCalled();

  rerender(frame(stack, buttons(false)));
  await press('button_Send');
  expect(send).toHaveBeenCalledTimes(1);
  expect(vi.mocked(eventName).mock.calls).toEqual([['FOOTER_CTA_CLICK___Send']]);
});

/** A button, and a tap on it after a pause in ms, which returns what it has done. */
function createButton() {
  const pressed: string[] = [];
  const press = (text: string) => () => void pressed.push(text);
  // Looks the button up by id for each tap, so it hits whichever button is there by then.
  const tap = (wait: number) => {
    act(() => void vi.advanceTimersByTime(wait));
    fireEvent.click(screen.getByTestId('main'));
    // Empties the list while returning it, so each tap reports only its own presses.
    return pressed.splice(0);
  };
  return { press, tap, button: (text: string) => ({ main: { text, testId: 'main', action: press(text) } }) };
}

test('presses on a button that has just appeared are ignored, and restart its delay', async () => {
  vi.useFakeTimers();
  const { stack, cover } = createStack();
  const { button, tap } = createButton();
  const shown = (text: string, more: MainContainerParm = {}) => frame(stack, { footerButtons: button(text), ...more });
  const { rerender } = render(shown('Start'));
  // Waits until the first button accepts presses, and discards the press on it.
  tap(800);
  rerender(shown('Next'));
  // The third tap comes 1200 ms after the button appeared, but only 600 after the second tap, so
  // it is still ignored. The fourth has 800 ms without a tap before it and counts.
  expect([tap(0), tap(600), tap(600), tap(800)]).toEqual([[], [], [], ['Next']]);
  rerender(shown('Confirm'));
  // Once a press has counted, the next one needs no pause.
  expect([tap(0), tap(600), tap(800), tap(0)]).toEqual([[], [], ['Confirm'], ['Confirm']]);

  // Another screen, a sheet or the loader has covered it.
  await cover(true);
  await cover(false);
  expect([tap(0), tap(800)]).toEqual([[], ['Confirm']]);
  // The caption is the same before and after, so it is the uncovering alone that starts the wait
  // again.
  for (const over of [{ popupRollup: { content: 'Sure?' } }, { loading: true }]) {
    rerender(shown('Confirm', over));
    rerender(shown('Confirm'));
    expect([tap(0), tap(800)]).toEqual([[], ['Confirm']]);
  }
});

const [{ colors }] = Themes;
/**
 * Two kinds of input after which the next press is taken as meant. Each test below runs once with
 * either.
 */
const elsewhere: [string, () => void][] = [
  [
    'types',
    () => {
      const field = screen.getByTestId<HTMLInputElement>('name');
      // Adds a letter each time, because React reports no change if the value stays the same.
      fireEvent.change(field, { target: { value: `${field.value}A` } });
    },
  ],
  ['ticks a box', () => fireEvent.click(screen.getByTestId('box'))],
];

test.each(elsewhere)('who %s can press the footer button at once, but not that of a dialog or sheet', (_, input) => {
  vi.useFakeTimers();
  const { stack } = createStack();
  const { button, press, tap } = createButton();
  const content = [
    <TextField key="name" testID="name" />,
    <Tap key="box" testID="box" accessibilityRole="checkbox" onPress={() => undefined} />,
  ];
  const shown = (text: string) => frame(stack, { content, footerButtons: button(text) });
  const { rerender } = render(shown('Start'));
  tap(800);
  // The press came after the button, which is waiting.
  rerender(shown('Next'));
  expect(tap(0)).toEqual([]);
  input();
  expect(tap(0)).toEqual(['Next']);
  // The press came before the button.
  input();
  rerender(shown('Confirm'));
  expect(tap(0)).toEqual(['Confirm']);
  // The button changes while the finger is on it.
  input();
  // Only the start of a press: the click follows in `tap`, when the button already says "Pay". A
  // press begun on one button must not count for another.
  fireEvent.mouseDown(screen.getByTestId('main'));
  rerender(shown('Pay'));
  expect(tap(0)).toEqual([]);

  input();
  // The dialog's button takes the id `main`, so that `tap` finds it as well.
  const dialog = { colors, isVisibleModal: true, positive: 'Connect', onPressPositiveTestId: 'main' };
  rerender(frame(stack, { content: <BaseModal {...dialog} onPressPositive={press('Connect')} /> }));
  // In a dialog the input before doesn't shorten the wait: the first tap is ignored, and the one
  // after 800 ms counts.
  expect([tap(0), tap(800)]).toEqual([[], ['Connect']]);
  // Removes the dialog first, so that only one button has the id when the sheet opens.
  rerender(frame(stack, { content }));
  input();
  rerender(frame(stack, { content, popupRollup: { content: 'Pay?', buttons: button('Pay') } }));
  expect([tap(0), tap(800)]).toEqual([[], ['Pay']]);
});

test('who has typed and presses a button before it is enabled can press it at once when it is', () => {
  vi.useFakeTimers();
  const { stack } = createStack();
  const { button, tap } = createButton();
  const field = <TextField testID="name" />;
  const shown = (text: string, disabled = false) =>
    frame(stack, { content: field, footerButtons: { main: { ...button(text).main, disabled } } });
  const { rerender } = render(shown('Proceed', true));
  // Presses and releases without a click, as the button is still disabled. Only the attempt is
  // there for the frame to notice.
  const pressEarly = (text: string) => {
    rerender(shown(text, true));
    fireEvent.mouseDown(screen.getByTestId('main'));
    fireEvent.mouseUp(screen.getByTestId('main'));
  };
  const type = () =>
    fireEvent.change(screen.getByTestId('name'), {
      target: { value: `${screen.getByTestId<HTMLInputElement>('name').value}A` },
    });
  type();
  pressEarly('Proceed');
  rerender(shown('Proceed'));
  expect(tap(0)).toEqual(['Proceed']);
  // The second tap of a double tap hits the next screen's button, which is still loading.
  pressEarly('Pay');
  rerender(shown('Pay'));
  expect(tap(0)).toEqual([]);
  // The button has become another one.
  type();
  pressEarly('Updating');
  rerender(shown('Buy'));
  expect(tap(0)).toEqual([]);
});

test('a double tap on a row presses no button of the screen that it opens', () => {
  vi.useFakeTimers();
  const { stack } = createStack();
  const paid = vi.fn<() => void>();
  const pay = { main: { text: 'Pay', testId: 'main', action: paid } };
  const row = <Tap testID="row" onPress={() => undefined} />;
  const { rerender } = render(frame(stack, { content: row }));
  // Taps the row at `from`, opens the next screen 300 ms later and taps its button at 720. Returns
  // how many payments that made.
  const openPay = (from: number) => {
    rerender(frame(stack, { content: row }));
    tapAt('row', from);
    act(() => void vi.advanceTimersByTime(300));
    rerender(frame(stack, { footerButtons: pay }));
    tapAt('main', 720);
    // Taking the calls out also resets the count for the next check.
    return paid.mock.calls.splice(0).length;
  };
  // 730 is only 10 away from the button, so the second tap may belong to a double tap and is
  // ignored. From 500, as below, the distance is 220 and it counts.
  expect(openPay(730)).toBe(0);
  act(() => void vi.advanceTimersByTime(800));
  tapAt('main', 720);
  expect(paid).toHaveBeenCalledTimes(1);
  paid.mockClear();
  // Elsewhere, it was a choice.
  expect(openPay(500)).toBe(1);
});

test('a list that reached its end too early loads more after the pause', () => {
  vi.useFakeTimers();
  const { stack } = createStack();
  const more = vi.fn<() => void>();
  render(frame(stack, { scrollRefresh: more }));
  // The only scroll event of the test, right after mounting. The later call must therefore come
  // from the frame, which has to remember that the end was reached.
  fireEvent.scroll(screen.getByTestId('frame_scroll'));
  act(() => void vi.advanceTimersByTime(1500));
  expect(more).not.toHaveBeenCalled();
  act(() => void vi.advanceTimersByTime(5000));
  expect(more).toHaveBeenCalledTimes(1);
});

test('a bar that fails to render leaves the content, and comes back', async () => {
  const { stack } = createStack();
  const log = vi.spyOn(console, 'log').mockReturnValue();
  // React reports errors caught by a boundary here too; silenced to keep the output readable.
  vi.spyOn(console, 'error').mockReturnValue();
  const headed = (text: unknown) =>
    frame(stack, { headingBar: { mainHeading: text as string }, content: <GenericText text="Balance" /> });
  // `Headings` takes each part of the list apart, so a null part throws during the render. The
  // cast in `headed` lets it past the type check.
  const { rerender } = render(headed([null]));
  expect(screen.getByText('Balance')).toBeTruthy();
  expect(log).toHaveBeenCalledWith('Screen MainContainer error', expect.anything());
  // New children make `FrameGuard` try again, so the bar returns without a new mount.
  rerender(headed('Savings'));
  expect(screen.getByText('Savings')).toBeTruthy();
});

test('once there is a passcode, all tabs open their screens, even the current one', async () => {
  const { stack, navigate } = createStack();
  render(frame(stack, { footerBarSelection: 'referral' }));
  // Without a passcode the tab isn't drawn at all, although it is the selected one.
  expect(screen.queryByTestId('footer_nav_referral')).toBeNull();
  act(() => void stateStore.dispatch(setPassCodeDetail({ password: '135790' })));
  await userEvent.click(screen.getByTestId('footer_nav_referral'));
  // Waits, because the tab navigates in a timeout after the press.
  await vi.waitFor(() => expect(navigate).toHaveBeenCalledWith('referralDashboard'));
});
