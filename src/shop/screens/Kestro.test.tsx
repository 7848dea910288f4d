/*
 * Runs the start screen of the store against a stubbed fetch and fake timers, and counts the
 * toasts while the server first refuses the categories, then the cards, then nothing. Each stage
 * lifts one refusal and lets time pass, so the screen has to recover by its own repeated requests.
 */
import { act, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ROOT } from '#/foundation/routes';
import { stateStore } from '#/foundation/store/stateStore';
import { stillStack } from '../../../test/stack';
import { toasts } from '../../../test/toasts';
import Kestro from './Kestro';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('a refusal is told once, however often the prepaid cards are asked for again', async () => {
  const refused = { categories: true, cards: true };
  const replies = {
    categories: { categories: [{ id: 3, name: 'Payment cards' }] },
    cards: { giftCards: [{ id: 8, name: 'Sadaqa Card' }] },
  };
  const asked: string[] = [];
  vi.stubGlobal('fetch', async (address: string) => {
    const { pathname, searchParams } = new URL(address);
    // Other store requests get an empty success, so only the two lists under test can cause a
    // toast.
    if (!pathname.includes('/store/gift/card/')) return Response.json({ status: 200, data: {} });
    const which = pathname.includes('category') ? 'categories' : 'cards';
    asked.push(`${which} ${searchParams.get('categoryId')}`);
    // A refusal arrives as a normal HTTP response with status 400 in its body.
    return Response.json(
      refused[which] ? { status: 400, message: `No ${which} today` } : { status: 200, data: replies[which] },
    );
  });
  const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
  render(
    <Provider store={stateStore}>
      <Kestro navigation={stillStack} route={{ key: 'store', name: ROOT.KESTRO, params: undefined }} />
    </Provider>,
  );
  await pass(11_000);
  expect(toasts).toEqual(['No categories today']);
  expect(screen.getAllByText('Unavailable').length).toBeGreaterThan(0);
  // The cards can be requested only now, as their request needs the category id. Their refusal is
  // therefore the second toast.
  refused.categories = false;
  await pass(16_000);
  expect(toasts).toEqual(['No categories today', 'No cards today']);
  refused.cards = false;
  await pass(5000);
  expect(screen.getAllByText(/Sadaqa Card/i).length).toBeGreaterThan(0);
  // The set ignores how often each request was repeated. It shows that the cards were never
  // requested without category 3.
  expect(new Set(asked)).toEqual(new Set(['categories null', 'cards 3']));
});
