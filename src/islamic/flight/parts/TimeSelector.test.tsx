/*
 * Checks the keyboard and mouse behaviour of the time picker in a simulated page. The steps build
 * on each other, as every expectation starts from the time and the focus that the earlier keys
 * left behind.
 */
import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { useState } from 'react';
import { Provider } from 'react-redux';
import { expect, test } from 'vitest';
import { stateStore } from '#/foundation/store/stateStore';
import { TimeSelector } from './TimeSelector';

/**
 * Feeds each change back as the new time, which the picker needs because it keeps no time itself.
 */
function Clock() {
  const [time, setTime] = useState('08:59');
  return <TimeSelector time={time} onChange={setTime} />;
}

test('each column is one stop for the Tab key, and arrow keys change it', async () => {
  render(
    <Provider store={stateStore}>
      <Clock />
    </Provider>,
  );
  const user = userEvent.setup();
  const heard = () => screen.getAllByRole('slider').map((column) => column.getAttribute('aria-valuetext'));
  expect(heard()).toEqual(['08 Hours', '59 Minutes']);
  await user.tab();
  await user.keyboard('{ArrowUp}{ArrowUp}{ArrowDown}');
  await user.tab();
  // 59 is the last minute, so it stays.
  await user.keyboard('{ArrowUp}');
  expect(heard()).toEqual(['09 Hours', '59 Minutes']);
  await user.keyboard('{Home}{ArrowDown}');
  expect(heard()).toEqual(['09 Hours', '00 Minutes']);
  await user.tab();
  expect(document.activeElement).toBe(document.body);
  // The click also has to focus the column, or the next arrow key would go nowhere.
  await user.click(screen.getByTestId('hour_14'));
  await user.keyboard('{ArrowUp}');
  expect(heard()).toEqual(['15 Hours', '00 Minutes']);
});
