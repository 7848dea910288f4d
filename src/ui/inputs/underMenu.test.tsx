/*
 * Opens whole screens as on Android and checks which text fields stop taking touches while a menu
 * or list is open over them. The helpers find a field by its test id and look through the views
 * around it as well, because touches may be switched off on any of these. The tests share one
 * store, so what one dispatches stays there for the next.
 */
import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { Provider } from 'react-redux';
import { afterEach, expect, test, vi } from 'vitest';
import { setCategoriesRedux } from '#/foundation/store/sections/vexa';
import { stateStore } from '#/foundation/store/stateStore';
import FlightInput from '#/islamic/flight/screens/FlightInput';
import VEXANewProposal from '#/staking/screens/VEXANewProposal';
import VEXAVote from '#/staking/screens/VEXAVote';
import ContactUpdate from '#/wallet/screens/ContactUpdate';
import { stillStack } from '../../../test/stack';
import type { Screen } from '../navigation/screens';

vi.mock('#/platform/device', async (original) => ({ ...(await original()), platformOS: 'android' }));
afterEach(cleanup);

/**
 * A still stack takes the place of a navigator, so a screen can be rendered alone.
 */
const open = (Shown: Screen) =>
  render(
    <Provider store={stateStore}>
      <Shown navigation={stillStack} route={{ key: 'form', name: 'form' }} />
    </Provider>,
  );
/**
 * The prefix is optional, since not every id carries it. The anchors keep "vote" from also
 * matching "vote_choice".
 */
const field = (name: string) => screen.getByTestId(new RegExp(`^(input_field_)?${name}$`));
/**
 * From the nearest view up to the root, without the element itself.
 */
const parents = ({ parentElement }: HTMLElement): HTMLElement[] =>
  parentElement ? [parentElement, ...parents(parentElement)] : [];
/** Whether the field or a view around it takes no touches. */
const isOff = (name: string) =>
  [field(name), ...parents(field(name))].some(({ style }) => style.pointerEvents === 'none');

test("on Android, the fields beside the menu of a contact's chains take no touches while it is open", async () => {
  open(ContactUpdate);
  const off = () => ['name', 'wallet', 'org', 'email'].filter(isOff);
  expect(off()).toEqual([]);
  await userEvent.click(screen.getByTestId('wallet_circle_menu_2_rightIcon'));
  // Only two of the four fields are switched off: wallet and email still take touches. A tap on
  // the veil closes the menu and gives the others back.
  expect(off()).toEqual(['name', 'org']);
  await userEvent.click(screen.getByTestId('menu_veil'));
  expect(off()).toEqual([]);
});

test('on Android, the fields of a proposal take no touches under the list of categories', async () => {
  // Must come before the screen opens its list, so that there is an entry to choose.
  stateStore.dispatch(setCategoriesRedux([{ id: '1', title: 'Community' }]));
  open(VEXANewProposal);
  const off = () => ['title_input', 'description_input'].filter(isOff);
  // The list can be closed by tapping its head again or by choosing the first entry, and both have
  // to give the touches back.
  for (const closing of ['new_category', 'new_category_0']) {
    await userEvent.click(screen.getByTestId('new_category'));
    expect(off()).toEqual(['title_input', 'description_input']);
    await userEvent.click(screen.getByTestId(closing));
    expect(off()).toEqual([]);
  }
});

test('on Android, the amount of a vote takes no touches under the list of choices', async () => {
  open(VEXAVote);
  for (const isOpen of [true, false]) {
    await userEvent.click(screen.getByTestId('vote_choice'));
    expect(isOff('vote')).toBe(isOpen);
  }
});

// Typing an airport's name brings up a list after a while, so the test waits for it with
// findByTestId. The departure field is off only while the arrival list is open, never under its
// own list.
test('on Android, the list of airports lies within the views around it, which move nothing, and over a field without touches', async () => {
  open(FlightInput);
  const off = () => ['departure_input', 'arrival_input'].filter(isOff);
  const type = (side: string, value: string) => fireEvent.change(field(`${side}_input`), { target: { value } });
  const order = () => parents(field('departure_input')).map(({ style }) => style.zIndex);
  type('departure', 'heathrow');
  await screen.findByTestId('airport_LHR');
  expect(off()).toEqual([]);

  // The field in which the user types keeps its place in the order, and so the focus.
  const before = order();
  // No airport matches this text, so the list disappears while the user is still typing.
  type('departure', 'heathrowe');
  await waitFor(() => expect(screen.queryByTestId('airport_LHR')).toBeNull());
  expect(order()).toEqual(before);

  type('arrival', 'heathrow');
  const around = parents(await screen.findByTestId('airport_LHR'));
  expect(off()).toEqual(['departure_input']);
  // The list's height is taken as the largest maxHeight around it. A view without one gives NaN,
  // which counts as 0.
  const height = Math.max(...around.map(({ style }) => parseFloat(style.maxHeight) || 0));
  // Finds the views whose top border makes room as high as the list. A negative margin takes that
  // room back: the inner view's is minus the height, which leaves 0, and the outer view's leaves
  // 32.
  const raised = around.filter(({ style }) => parseFloat(style.borderTopWidth) >= height);
  expect(raised.map(({ style }) => parseFloat(style.marginTop) + height)).toEqual([0, 32]);
});
