/*
 * Renders the button in a right-to-left layout and reads the transform of its image to tell
 * whether the icon is mirrored.
 */
import { render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { Provider } from 'react-redux';
import { ImageUri } from '#/assets/pictures';
import { stateStore } from '#/foundation/store/stateStore';
import { Themes } from '../atoms/themes';
import { NavButton } from './NavButton';

// Vitest moves this call above the imports, so the button already loads with `isRTL` set. The
// other constants keep their real values.
vi.mock('#/foundation/constants', async (real) => ({ ...(await real<object>()), isRTL: true }));

test('right-to-left layouts mirror icons, but not flags', () => {
  const { colors } = Themes[0];
  const shared = {
    colors,
    tintColor: colors.primaryText,
    large: false,
    outlined: true,
    action: undefined,
    testID: 'nav',
  };
  const isTurned = (text: string | undefined, icon: object) =>
    render(
      <Provider store={stateStore}>
        <NavButton {...shared} text={text} icon={icon} />
      </Provider>,
    ).container.querySelector('img')?.style.transform !== '';
  expect(isTurned(undefined, ImageUri.backIcon as object)).toBe(true);
  // The text is what keeps this picture upright.
  expect(isTurned('AE', { uri: 'https://flags.example/ae.svg' })).toBe(false);
});
