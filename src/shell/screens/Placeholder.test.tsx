/*
 * Renders the placeholder for each registered route that has no screen in the registry, and
 * compares its visible texts with the expected ones. A new route without a screen is picked up by
 * itself and fails here until a name fits it.
 */
import { cleanup, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { afterEach, expect, test } from 'vitest';
import { ROOT, type RouteKey } from '#/foundation/routes';
import { stateStore } from '#/foundation/store/stateStore';
import { stillStack } from '../../../test/stack';
import { Screens } from '../navigator/registry';
import { registeredRoutes } from '../navigator/routes';
import Placeholder from './Placeholder';

afterEach(cleanup);

function textsOf(key: RouteKey): string[] {
  render(
    <Provider store={stateStore}>
      <Placeholder navigation={stillStack} route={{ key, name: ROOT[key] }} />
    </Provider>,
  );
  // Collects each element with visible text, in document order. The cleanup that follows keeps one
  // route's texts out of the next.
  const texts = screen.getAllByText(/./).map(({ textContent }) => textContent);
  cleanup();
  return texts;
}

/**
 * Anchored at both ends, so a name with anything added doesn't pass.
 */
const names = /^(Aerivo|Fendox|KOVA Store|Ombrelo|Parvanta|Purevia|Referral|Swap|VEXA|Zakat Calculator|Zemra eSIM)$/;

test('a screen that is not built yet bears the name that people know it by', () => {
  const screens = registeredRoutes.filter((key) => !Screens[key]).map((key) => textsOf(key));
  // Exactly three texts in this order. A route without a matching subject would lack its name and
  // fail.
  for (const texts of screens) expect(texts).toEqual([expect.stringMatching(names), 'Coming Soon', 'Back']);
});
