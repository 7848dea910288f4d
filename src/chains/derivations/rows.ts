/*
 * Turns the address choices of one chain family into rows that a radio list can show as they are.
 * derivationsList decides which row is checked, labels each derivation in its family's way and
 * works out what the balance is worth. It keeps no state: a tap hands the choice to
 * onPathSelection, and the check mark moves only when the caller passes the new selectedPath back
 * in.
 */
import type { ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { getFormattedAddress } from '#/foundation/display';
import { ChainType } from '#/foundation/enums';
import { Decimal } from '#/foundation/format/decimal';
import { numAdj } from '#/foundation/format/numbers';
import type { BtcAddressType, DerivationPath, UserToken } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import type { LangText } from '#/i18n/keys';

export interface PathSelection extends Pick<DerivationPath, 'path' | 'address' | 'balance'> {
  chainType: ChainType;
}

/** A row of the radio list: address, derivation, balance and its worth. */
export interface DerivationRow {
  img: ImageSourcePropType;
  tintMainImg: string;
  t1: string;
  t2: string;
  t3: string;
  t4: string;
  action: () => void;
}

export interface DerivationsList {
  chainType: ChainType;
  /** The family's own coin. */
  nativeToken: Partial<Pick<UserToken, 'symbol' | 'price'>> | undefined;
  /**
   * Undefined gives an empty list of rows.
   */
  pathDataSelected: readonly DerivationPath[] | undefined;
  selectedPath?: DerivationPath['path'];
  onPathSelection: (selection: PathSelection) => void;
}

interface Shown {
  langText: LangText;
  curSign: string;
  curRate: number;
  tint: string;
}

export const selectionOf = ({ path, address, balance }: DerivationPath, chainType: ChainType): PathSelection => ({
  path,
  chainType,
  address,
  balance,
});

const btcTypeNames: Readonly<Record<BtcAddressType, string>> = {
  p2wpkh: 'Native Segwit',
  p2tr: 'Taproot',
  p2pkh: 'Legacy',
  p2sh: 'Nested SegWit',
};

/** The name of a Bitcoin address type; empty for any other text. */
const btcPathName = (type: string): string => Object.entries(btcTypeNames).find(([key]) => key === type)?.[1] ?? '';

export function derivationsList(
  { chainType, nativeToken, pathDataSelected = [], selectedPath, onPathSelection }: DerivationsList,
  { langText, curSign, curRate, tint }: Shown,
): DerivationRow[] {
  // Paths are numbers or text, so both sides are compared as lower-case text. A selected path of 0
  // must count as a selection, hence ?? and not ||. With neither a selection nor a default, no row
  // is checked.
  const selected = String(selectedPath ?? pathDataSelected.find((choice) => choice.default)?.path).toLowerCase();
  const symbol = nativeToken?.symbol?.toUpperCase() ?? '';
  const label = {
    evm: (path: string) => fluent(`${langText.account_number} #${path}`),
    btc: (path: string) => `${btcPathName(path)} (${path.toUpperCase()})`,
    svm: (path: string) => path,
  }[chainType];

  return pathDataSelected.map((choice) => {
    const path = String(choice.path);
    // An empty balance counts as 0 to keep the product a number; its worth is not shown below.
    const value = new Decimal(choice.balance || 0).times(nativeToken?.price ?? 0).times(curRate);
    // Addresses are shown before their balances are known.
    const isRead = choice.balance !== '';
    return {
      img: path.toLowerCase() === selected ? ImageUri.radioChecked : ImageUri.radioUnchecked,
      tintMainImg: tint,
      t1: getFormattedAddress(choice.address),
      t2: label(path),
      t3: `${symbol} ${isRead ? numAdj.c(choice.balance) : '...'}`,
      t4: isRead ? curSign + numAdj.c(value.toFixed()) : '',
      // Hands over the balance this row was built with, which is still empty when the tap comes
      // before the balances.
      action: () => onPathSelection(selectionOf(choice, chainType)),
    };
  });
}
