import { useState } from 'react';
import { numAdj } from '#/foundation/format/numbers';
import { parseDecimalInput } from '#/foundation/inputs';
import { currentCur, useCur } from '#/foundation/services/useCur';
import { convert, type ZakatAssetInput } from './lib/zakat';

/** What was entered, with its figure read. */
export interface ReadEntry extends Omit<ZakatAssetInput, 'value'> {
  value: number;
}

const valueOf = ({ value }: ZakatAssetInput): number | undefined => (value.trim() ? parseDecimalInput(value) : 0);

/** What is typed on the cards of a screen, by their keys. One card is open at most. `isMoney`: in the display currency. */
export function useAssetEntries(isMoney: boolean) {
  const { curISO } = useCur();
  const [entries, setEntries] = useState<ReadonlyMap<string, ZakatAssetInput>>(new Map());
  const [opened, open] = useState<string>();
  const [refused, refuse] = useState<string>();

  /** The text in today's currency. */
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
    /** A card's part of its properties. */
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
    /** All entries in their order. Nothing when one is no number: its card opens and shows it. */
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
