/*
 * Dispatches actions to the one real store and compares the state that its reducers leave. The
 * store lives as long as the module and isn't rebuilt between tests, so what one test dispatches
 * is still there for the next. Hence the test of the initial state has to stay first, and the
 * others set the fields they compare, or read them beforehand.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { expect, test } from 'vitest';
import { removePassCodeDetail, setPassCodeDetail } from './sections/passcode';
import {
  clearDraftTransactionAssetRedux,
  clearPortfolioRedux,
  setPortfolioRedux,
  setTotalPortfolioDataRedux,
} from './sections/portfolioContext';
import { resetAmbassadorForm, setAmbassadorCurrentStep, setAmbassadorFormData } from './sections/referral';
import { setTokenFiltersRedux } from './sections/userToken';
import { setWalletKitRedux } from './sections/walletConnect';
import { stateStore } from './stateStore';

const getState = () => stateStore.getState();
const dispatch = (action: UnknownAction) => stateStore.dispatch(action);

test('before anything has loaded, there are the built-in chains, and the maps are empty', () => {
  const { chain, passcode, staging, userWallet } = getState();
  expect(chain.allChainSupported.map(({ nativeTokenSymbol }) => nativeTokenSymbol).join()).toBe(
    'BTC,ETH,POL,AVAX,BNB,FTM,CRO,ARB,OPT',
  );
  expect(chain.allChainSupported.filter(({ isEvmChain }) => !isEvmChain)).toHaveLength(1);
  expect(chain.allChains).toEqual({});
  expect(passcode.passCodeDetail).toEqual({});
  expect(staging.isStaging).toBeUndefined();
  expect(userWallet.walletDetail).toBeNull();
});

test('a payload replaces the field, and is frozen', () => {
  const filters = { enabled: true };
  dispatch(setTokenFiltersRedux(filters));
  dispatch(setTokenFiltersRedux({ small: true }));
  expect(getState().userToken.tokenFilters).toEqual({ small: true });
  // The toolkit's reducers (Immer) freeze the payload itself, and it stays frozen after the second
  // dispatch has replaced it. Modules run in strict mode, where writing to a frozen object throws
  // instead of being ignored.
  expect(() => (filters.enabled = false)).toThrow(TypeError);
});

test('a live object is stored by reference', () => {
  class Client {
    sessions = 0;
  }
  const client = new Client();
  // Any class will do: the real client's belongs to its library.
  dispatch({ ...setWalletKitRedux(null), payload: client });
  // Throws if the store has frozen the client; `toBe` below then rules out a copy.
  client.sessions += 1;
  expect(getState().walletConnect.walletKit).toBe(client);
});

test('locking clears the record', () => {
  dispatch(setPassCodeDetail({ password: '123456', isActive: true }));
  dispatch(removePassCodeDetail());
  expect(getState().passcode.passCodeDetail).toEqual({});
});

test('the open portfolio: only given fields change, even to undefined; clearing empties the totals too', () => {
  dispatch(setTotalPortfolioDataRedux({ total: 1, allPortfolioData: [], overallSummary: {} }));
  dispatch(setPortfolioRedux({ portfolioId: 7, portfolioType: 'imported', accountId: 3 }));
  // `accountId` is given, so undefined overwrites the 3; `portfolioId` isn't, so the 7 stays.
  dispatch(setPortfolioRedux({ portfolioName: 'Savings', accountId: undefined }));
  dispatch(clearDraftTransactionAssetRedux());
  expect(getState().portfolioContext).toMatchObject({
    portfolioId: 7,
    portfolioName: 'Savings',
    accountId: undefined,
    totalPortfoliosData: { total: 1 },
  });
  dispatch(clearPortfolioRedux());
  // Holds whether clearing removes the keys or sets them to undefined.
  expect(Object.values(getState().portfolioContext).every((value) => value === undefined)).toBe(true);
});

test('the ambassador form can be reset', () => {
  // Read before any change: it is both the base of the edited form and the expected result after
  // the reset.
  const { ambassadorFormData } = getState().referral;
  dispatch(setAmbassadorFormData({ ...ambassadorFormData, fullName: 'Aisha', topCountriesIds: [1] }));
  dispatch(setAmbassadorCurrentStep(3));
  dispatch(resetAmbassadorForm());
  expect(getState().referral).toEqual({ ambassadorFormData, ambassadorCurrentStep: 1 });
});
