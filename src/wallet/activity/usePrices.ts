import { useState } from 'react';
import { tokenPrices } from '#/foundation/api/endpoints';
import { activeTokens, isStaging } from '#/foundation/appState';
import { sameText } from '#/foundation/rules/wallets';
import type { HistoryItem } from '#/foundation/types';

type Prices = Readonly<Record<string, number>>;

/** The last known price, for when the backend can't be reached. */
const heldPrice = (symbol: string): number =>
  activeTokens().find((token) => sameText(token.symbol, symbol))?.price ?? 0;

/** Prices of the coins in the history, in USD by upper-case symbol; 0 when unknown. */
export function usePrices() {
  const [prices, setPrices] = useState<Prices>({});

  /** Loads all missing prices in one request. */
  const askPrices = async (records: readonly HistoryItem[]): Promise<void> => {
    const symbols = Array.from(new Set(records.map(({ symbol }) => symbol))).filter((symbol) => !prices[symbol]);
    if (symbols.length === 0) return;
    const found = await tokenPrices(symbols, isStaging());
    setPrices((before) => {
      const learned = symbols.map((symbol) => [symbol, found[symbol] || before[symbol] || heldPrice(symbol)] as const);
      const isNews = learned.some(([symbol, price]) => before[symbol] !== price);
      return isNews ? { ...before, ...Object.fromEntries(learned) } : before;
    });
  };
  return { prices, askPrices };
}
