/*
 * Checks what derivationsList makes of given choices: the texts, the checked radio button, the
 * worth and the tap action. Choices and display settings are passed in directly, so no address is
 * derived and no balance fetched.
 */
import { expect, test, vi } from 'vitest';
import { ImageUri } from '#/assets/pictures';
import type { DerivationPath } from '#/foundation/types';
import { en } from '#/i18n/en';
import { derivationsList, type PathSelection } from './rows';

const shown = { langText: en, curSign: '€', curRate: 0.5, tint: '#000' };
const nativeToken = { symbol: 'eth', price: 3000 };
const choice = (path: DerivationPath['path'], balance: string): DerivationPath => ({
  path,
  address: '0x9858EfFD232B4033E47d90003D41EC34EcaEda94',
  balance,
  default: path === 0,
});

test('a row for each account, with its balance', () => {
  const onPathSelection = vi.fn<(selection: PathSelection) => void>();
  const pathDataSelected = [choice(0, '1.5'), choice(1, '')];
  const list = { chainType: 'evm', nativeToken, pathDataSelected, onPathSelection } as const;
  const rows = derivationsList({ ...list, selectedPath: 1 }, shown);
  // The worth is 1.5 coins × 3000 × 0.5 = 2,250. The second balance is empty, which means not read
  // yet, so its row has dots and no worth.
  expect(rows).toMatchObject([
    { img: ImageUri.radioUnchecked, t1: '0x985...Eda94', t2: 'Account Number #0', t3: 'ETH 1.5', t4: '€2,250' },
    { img: ImageUri.radioChecked, t2: 'Account Number #1', t3: 'ETH ...', t4: '' },
  ]);
  rows[0]?.action();
  expect(onPathSelection).toHaveBeenCalledWith({
    path: 0,
    chainType: 'evm',
    address: choice(0, '').address,
    balance: '1.5',
  });
  // Without selectedPath, the choice marked as default is checked, here path 0.
  expect(derivationsList(list, shown)[0]?.img).toBe(ImageUri.radioChecked);
});

test('labels of Bitcoin and Solana, and a worth of 0 without a price', () => {
  const row = (chainType: 'btc' | 'svm', path: string) =>
    derivationsList(
      { chainType, nativeToken: undefined, pathDataSelected: [choice(path, '2')], onPathSelection: () => {} },
      shown,
    )[0];
  // A missing price counts as 0, and the worth is still shown because the balance of 2 is known.
  expect(row('btc', 'p2wpkh')).toMatchObject({ t2: 'Native Segwit (P2WPKH)', t4: '€0' });
  expect(row('svm', "m/44'/501'")?.t2).toBe("m/44'/501'");
});
