/*
 * Renders MainList with the real store and checks what a user or a screen reader finds: when the
 * search field appears, when its text is cleared, who filters, what an empty list says and which
 * action a press runs. show renders a list once and returns ways to change its props and to read
 * the page again, so a test can follow one mounted list through several states.
 */
import { act, cleanup, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { Provider } from 'react-redux';
import { afterEach, expect, it, vi } from 'vitest';
import { stateStore } from '#/foundation/store/stateStore';
import { MainList } from './MainList';
import type { MainListType } from './MainListType';

afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

/**
 * The names depend on the index alone, while t3 starts with the given prefix: rows(12, '2') are
 * the same coins as rows(12) with other prices.
 */
const rows = (count: number, t3 = '1') =>
  Array.from({ length: count }, (_, index) => ({ t1: `Coin ${index}`, t3: `${t3}${index}` }));

function show(first: MainListType) {
  const list = (props: MainListType) => (
    <Provider store={stateStore}>
      <MainList testId="coins" {...props} />
    </Provider>
  );
  const { rerender, container } = render(list(first));
  return {
    container,
    // Renders into the same container, so the list keeps its state: a search text that disappears
    // was cleared by the list itself.
    change: (next: MainListType) => rerender(list(next)),
    field: () => screen.queryByTestId<HTMLInputElement>('input_field_main_list_search'),
    shown: () => screen.queryAllByText(/^Coin \d+$/).map(({ textContent }) => textContent),
  };
}

it('offers a search for more than five rows, unless told otherwise', () => {
  const { field, change } = show({ list: rows(5) });
  expect(field()).toBeNull();
  change({ list: rows(6) });
  expect(field()).not.toBeNull();
  change({ list: rows(6), showSearch: false });
  expect(field()).toBeNull();
  change({ list: rows(1), showSearch: false, serverSearch: () => undefined });
  expect(field()).not.toBeNull();
});

it('clears the search when other rows are shown, but not when prices change', async () => {
  const tabs = (chosen: number) => ['A', 'B'].map((text, index) => ({ text, selected: index === chosen }));
  const { field, change, shown } = show({ list: rows(12), tabs: tabs(0) });
  await userEvent.type(field() as HTMLInputElement, 'coin 1');
  expect(shown()).toEqual(['Coin 1', 'Coin 10', 'Coin 11']);
  change({ list: rows(12, '2'), tabs: tabs(0) });
  expect(shown()).toHaveLength(3);
  // Coin 11 is gone, so these count as other rows. With the search kept, Coin 1 and Coin 10 would
  // be shown, not all 11.
  change({ list: rows(11), tabs: tabs(0) });
  expect(shown()).toHaveLength(11);

  await userEvent.type(field() as HTMLInputElement, 'coin 1');
  change({ list: rows(11), tabs: tabs(1) });
  expect(field()?.value).toBe('');
});

it('leaves the search to the server if there is one', async () => {
  const asked: string[] = [];
  const { field, shown } = show({ list: rows(3), serverSearch: (text) => asked.push(text) });
  await userEvent.type(field() as HTMLInputElement, 'ab');
  // The empty text comes before a key is pressed: the server is also asked at the start.
  expect(asked).toEqual(['', 'a', 'ab']);
  // No name contains "ab", so three rows show that the list didn't filter them itself.
  expect(shown()).toHaveLength(3);
});

it('waits a second before it says that the list is empty', () => {
  // This comes before the list is rendered, so that its timer is a fake one.
  vi.useFakeTimers();
  const { change, container } = show({ list: [] });
  expect(screen.getByText('Loading...')).toBeTruthy();
  act(() => void vi.advanceTimersByTime(1000));
  expect(screen.getByText('No Data Found')).toBeTruthy();
  // Without a list nothing is drawn, unlike with an empty one.
  change({});
  expect(container.textContent).toBe('');
});

it('runs only the action of the pressed part', async () => {
  const pressed: string[] = [];
  const press = (name: string) => () => pressed.push(name);
  show({
    list: [
      { t1: 'Whole', img: { uri: 'a' }, action: press('row') },
      { t1: 'Title', t1Action: press('title'), t2: 'Second', t2Action: press('second'), action: press('other') },
      { t1: 'Blocked', noClick: true, t2: 'Still', t2Action: press('still'), action: press('never') },
    ],
  });
  for (const text of ['Whole', 'Title', 'Second', 'Blocked', 'Still']) await userEvent.click(screen.getByText(text));
  // A picture without its own action belongs to its row.
  const [picture] = screen.getByTestId('coins_button_0').querySelectorAll('img');
  await userEvent.click(picture as HTMLElement, { pointerEventsCheck: 0 });
  await vi.waitFor(() => expect(pressed).toEqual(expect.arrayContaining(['title', 'second', 'still'])));
  // One "row" is from the text "Whole" and one from its picture. Neither "other" nor "never" may
  // appear.
  expect(pressed.filter((name) => !['title', 'second', 'still'].includes(name))).toEqual(['row', 'row']);
});

it('tells screen readers once what a row is about, and first what its press does', () => {
  const action = () => undefined;
  show({
    list: [
      { t1: 'Ether', t3: '5', icon: { uri: 'menu' }, iconAction: action, action },
      { t1: 'Gold', spokenPrefix: 'Delete', action },
    ],
  });
  expect(screen.getByRole('button', { name: 'Ether 5' })).toBeTruthy();
  // The row's own name already says these words, so the texts are hidden.
  for (const text of ['Ether', '5']) expect(screen.getByText(text).closest('[aria-hidden="true"]')).not.toBeNull();
  expect(screen.getByRole('button', { name: 'Delete Gold' })).toBeTruthy();
});
