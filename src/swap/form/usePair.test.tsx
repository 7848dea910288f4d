/*
 * Checks that usePair returns a full pair in its very first render, before effects have filled the
 * store, and still has it afterwards.
 */
import { renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { addActiveUserTokens } from '#/foundation/services/useUserToken';
import { stateStore } from '#/foundation/store/stateStore';
import type { UserToken } from '#/foundation/types';
import { usePair } from './usePair';

// Loading does nothing here, so the tokens stay those that the test adds.
vi.mock('#/wallet/useUserTokensData', () => ({ useUserTokensData: () => ({ getAssetsEnabled: () => undefined }) }));

test('the first drawing has two coins already', () => {
  const token = (id: number) => ({ id, symbol: `T${id}`, address: `0x${id}`, bal: '1', price: 10 - id }) as UserToken;
  // Has to come before the hook is rendered, as the first pair is worked out from the tokens
  // already in the store.
  addActiveUserTokens([token(1), token(2)], stateStore.getState().userWallet.currentWalletId);
  const drawn: unknown[] = [];
  renderHook(
    () => {
      const { fromToken, toToken } = usePair();
      drawn.push([fromToken?.id, toToken?.id]);
    },
    { wrapper: ({ children }: { children: ReactNode }) => <Provider store={stateStore}>{children}</Provider> },
  );
  // The first entry shows the inferred pair, the last one the pair after the store took over.
  expect(drawn[0]).toEqual([1, 2]);
  expect(drawn.at(-1)).toEqual([1, 2]);
  expect(stateStore.getState().userToken.fromToken).toMatchObject({ id: 1 });
});
