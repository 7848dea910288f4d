import { useState } from 'react';
import { numAdj } from '#/foundation/format/numbers';
import { parseDecimalInput } from '#/foundation/inputs';
import { currentCur, useCur } from '#/foundation/services/useCur';
import { convert, type ZakatAssetInput } from './lib/zakat';

/** An entry with its value parsed. */
export interface ReadEntry extends Omit<ZakatAssetInput, 'value'> {
  value: number;
}

const valueOf = ({ value }: ZakatAssetInput): number | undefined => (value.trim() ? parseDecimalInput(value) : 0);

/**
 * Form state of the asset cards on a screen, by key. At most one card is open. `isMoney`: values are in the display
 * currency.
 */
export function useAssetEntries(isMoney: boolean) {
  const { curISO } = useCur();
  const [entries, setEntries] = useState<ReadonlyMap<string, ZakatAssetInput>>(new Map());
  const [opened, open] = useState<string>();
  const [refused, refuse] = useState<string>();

  /** The entry's text, converted to the current display currency. */
  const shown = (entry: ZakatAssetInput): string => {
    const value = valueOf(entry);
    if (!isMoney || !value || entry.cur.iso === curISO) return entry.value;
    return numAdj.str(numAdj.r(convert(value, entry.cur, currentCur()), 6));
  };
  const change = (key: string, changed: Partial<ZakatAssetInput>) => {
    if (refused === key) refuse(undefined);
    setEntries((before) => {
      const entry = before.get(key) ?? { value: '', sale: false, cur: currentCur() };
      return new Map(before).set(key, { ...entry, ...changed });
    });
  };

  return {
    /** The card's props that come from this state. */
    card: (key: string) => {
      const entry = entries.get(key);
      return {
        value: entry ? shown(entry) : '',
        sale: entry?.sale ?? false,
        isOpen: opened === key,
        isRefused: refused === key,
        onOpen: () => open(opened === key ? undefined : key),
        onChange: (value: string) => change(key, { value, cur: currentCur() }),
        onSale: (sale: boolean) => change(key, { sale }),
      };
    },
    /** Returns all parsed entries, or undefined if one isn't a number: its card opens and is marked. */
    read: (): [string, ReadEntry][] | undefined => {
      const all: [string, ReadEntry][] = [];
      for (const [key, entry] of entries) {
        const value = valueOf(entry);
        if (value === undefined) {
          open(key);
          refuse(key);
          return undefined;
        }
        all.push([key, { ...entry, value }]);
      }
      return all;
    },
  };
}
