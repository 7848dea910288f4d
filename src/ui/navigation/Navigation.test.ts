/*
 * Checks the functions that open screens against a fake stack which only writes down the calls it
 * gets. One test goes through all routes, a table compares exact calls, and the last test is
 * mainly for the type checker.
 */
import { expect, test } from 'vitest';
import { ROOT } from '#/foundation/routes';
import { Navigation } from './Navigation';
import type { StackNavigation } from './screens';

/** A stack that records its calls. */
function createStack() {
  const calls: unknown[][] = [];
  const note =
    (name: string) =>
    (...given: unknown[]) =>
      void calls.push([name, ...given]);
  const stack: StackNavigation = {
    navigate: note('navigate'),
    push: note('push'),
    pop: note('pop'),
    reset: note('reset'),
    goBack: note('goBack'),
    canGoBack: () => true,
    isFocused: () => true,
    addListener: () => () => undefined,
  };
  return { stack, calls };
}

/**
 * The cast gives all functions one signature, so the loop can call them with a stack alone. Their
 * other arguments are then undefined, which they have to bear.
 */
const openers = Object.values(Navigation) as ((stack: StackNavigation | undefined, params?: object) => void)[];

test('every route has a function that opens it', () => {
  const opened = new Set<unknown>();
  for (const open of openers) {
    const { stack, calls } = createStack();
    open(stack);
    open(undefined);
    const [, target] = calls.at(-1) ?? [];
    // For `reset` the target is a state with routes, for `navigate` and `push` the route's name.
    // Going back has no target and adds undefined, which matches no route.
    opened.add(typeof target === 'object' ? (target as { routes: { name: string }[] }).routes[0]?.name : target);
  }
  expect(Object.values(ROOT).filter((name) => !opened.has(name))).toEqual([]);
});

test.each<[string, (stack: StackNavigation) => void, unknown[][]]>([
  [
    'a payment started elsewhere replaces its screen',
    (stack) => Navigation.goToSendToken(stack, { walletAddress: '0x1', skipCurrentScreen: true }),
    [['pop'], ['navigate', 'sendtoken', { walletAddress: '0x1', skipCurrentScreen: true }]],
  ],
  [
    'the wallet becomes the only screen, with empty parameters',
    (stack) => Navigation.goToMain(stack),
    [['reset', { index: 0, routes: [{ name: 'wallet', params: {} }] }]],
  ],
  [
    'single values are passed under their names',
    (stack) => Navigation.goToFundSent(stack, '0xabc', 137),
    [['reset', { index: 0, routes: [{ name: 'fundssent', params: { recipientTransaction: '0xabc', chainId: 137 } }] }]],
  ],
])('%s', (_, open, expected) => {
  const { stack, calls } = createStack();
  open(stack);
  expect(calls).toEqual(expected);
});

// The type checker complains about an expected error that doesn't occur, so loosened types are
// noticed there. At run time the three calls go through as usual, and the count only confirms
// that.
test('an unknown route, a wrong parameter and one that no screen takes do not compile', () => {
  const { stack, calls } = createStack();
  // @ts-expect-error There is no such route.
  stack.push('nowhere');
  // @ts-expect-error It is called `side`.
  Navigation.goToFendoxTrade(stack, { sides: 'buy' });
  // @ts-expect-error That screen takes nothing.
  stack.push('swap', { amount: '1' });
  expect(calls).toHaveLength(3);
});
