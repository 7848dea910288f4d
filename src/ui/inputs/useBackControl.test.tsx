import { fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, it } from 'vitest';
import { stateStore } from '#/foundation/store/stateStore';
import { onToast } from '#/foundation/toast';
import { stillStack } from '../../../test/stack';
import type { StackNavigation } from '../navigation/screens';
import { useBackControl, type BackControl } from './useBackControl';

const calls: string[] = [];
onToast(({ text }) => calls.push(text));

const navigation: StackNavigation = { ...stillStack, goBack: () => calls.push('back') };

function Screen(options: BackControl) {
  const { onBackPress } = useBackControl({ navigation, ...options });
  return <button onClick={onBackPress}>Back</button>;
}
const screens = (first: BackControl, second?: BackControl) => (
  <Provider store={stateStore}>
    <Screen {...first} />
    {second && <Screen {...second} />}
  </Provider>
);
const pressKey = () => fireEvent.keyDown(window, { key: 'Escape' });

it('does what the screen wants at that moment, by key and by button', () => {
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

  // The newest screen gets the key.
  rerender(screens({}, { customBackNav }));
  pressKey();
  rerender(screens({}));
  pressKey();
  expect(calls).toEqual(['step', 'back']);
});
