/*
 * Checks where handBack sends a scanned text, using a stack that records its moves instead of
 * navigating. Each expectation lists the moves in order, so it also proves that the scanner closes
 * before another screen opens.
 */
import { expect, test } from 'vitest';
import { stateStore } from '#/foundation/store/stateStore';
import type { RouteParams } from '#/ui/navigation/screens';
import { createStack } from '#/vault/core/testVault';
import { importedText } from '#/vault/importedText';
import { handBack } from './handBack';

/** The calls to the navigation stack, in order. */
function scan(params: RouteParams['QR_CODE_SCAN']): [string, object?][] {
  const moves: [string, object?][] = [];
  // Serves as both navigate and push, so the tests hold whichever of the two Navigation calls.
  const go = (name: string, sent?: object) => void moves.push([name, sent]);
  const stack = {
    ...createStack().navigation,
    // handBack pops only when this is true, and every expected list begins with 'closed'.
    canGoBack: () => true,
    pop: () => void moves.push(['closed']),
    navigate: go,
    push: go,
  };
  handBack(stack, params, 'abc');
  return moves;
}

test.each([
  [{ isFrom: 'sendtoken' }, 'sendtoken', { walletAddress: 'abc' }],
  [{ isFrom: 'addcontact' }, 'addcontact', { walletAddress: 'abc' }],
  [{ isFrom: 'addCustomToken' }, 'addCustomToken', { tokenAddress: 'abc' }],
  [{ isFrom: 'sendnftto' }, 'sendnftto', { importAddress: 'abc' }],
  [
    { isFrom: 'pureviaPortfolioImportWallet', data: { portfolioTitle: 'Mine' } },
    'pureviaPortfolioImportWallet',
    { portfolioTitle: 'Mine', scannedAddress: 'abc' },
  ],
])('opened with %o, the scanned text goes to %s', (params, name, sent) =>
  expect(scan(params)).toEqual([['closed'], [name, sent]]),
);

// 'wallet' has no entry among the takers, and a missing isFrom becomes an empty string, which has
// none either. Both end after the pop.
test('without a known opener the text goes nowhere', () => {
  expect(scan({ isFrom: 'wallet' })).toEqual([['closed']]);
  expect(scan({})).toEqual([['closed']]);
});

test('links and secrets are never passed as route parameters', () => {
  expect(scan({ isFrom: 'walletConnect' })).toEqual([['closed'], ['walletConnect', undefined]]);
  expect(stateStore.getState().links.deepLink).toBe('abc');

  const data = { importType: 'privateKeyEVM', chainSymbol: 'ETH' } as const;
  // Skips the 'closed' move. The empty default keeps the destructuring from throwing if there is
  // no second move, so the next expectation reports the failure.
  const [, [name, sent] = []] = scan({ isFrom: 'importWalletInput', data });
  expect(name).toBe('importWalletInput');
  expect(sent).toEqual({ ...data, importString: expect.not.stringContaining('abc') });
  // The route parameter is the key under which importedText holds the scanned text.
  expect(importedText.get((sent as { importString: string }).importString)).toBe('abc');
});
