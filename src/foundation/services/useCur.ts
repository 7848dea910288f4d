/** The display currency. Amounts in USD times its rate are what people see. */
import { useEffect, useSyncExternalStore } from 'react';
import { curRates } from '../api/endpoints';
import { isStaging } from '../appState';
import { currenciesData } from '../constants';
import { worthText } from '../format/worth';
import { createListeners } from '../listeners';
import { asTexts, loadData, saveTexts } from '../storage/cache';
import { delayCode } from '../timing/delayCode';
import { createLatest } from '../timing/latest';
import type { CurData } from '../types';

const dollar: CurData = { iso: 'USD', sign: '$', rate: 1 };
const { add: onChange, tell } = createListeners<CurData>();
let curData: CurData = { ...dollar, rate: 0 };

/** The currency at this moment, for services; components use the hook. */
export const currentCur = (): CurData => curData;

function setCur(iso: string, rate: number): void {
  curData = { iso, sign: currenciesData[iso]?.symbol ?? '', rate };
  tell(curData);
}

const ask = createLatest();

/**
 * Fetches a currency's rate and shows amounts in it; `persist` keeps the choice. Gives the rates, or nothing when the
 * currency has none and the former one stays. Of several choices the last counts, whichever answer comes last.
 */
export async function updateCur(iso: string, persist = false): Promise<Record<string, number> | undefined> {
  if (!currenciesData[iso]) return undefined;
  const isWanted = ask();
  const rates = iso === 'USD' ? { USD: 1 } : await curRates(iso, isStaging());
  const rate = rates[iso];
  if (!rate) return undefined;
  if (isWanted()) {
    setCur(iso, rate);
    void saveTexts(asTexts({ curRates: rates, ...(persist && { curSelected: iso }) }));
  }
  return rates;
}

let restoring: Promise<void> | undefined;

/** Shows the saved choice at the rate last known, then asks for today's. Once in a run, however many screens ask. */
export const restoreCur = (): Promise<void> => (restoring ??= restore());

async function restore(): Promise<void> {
  const isWanted = ask();
  try {
    const [iso = 'USD', rates = {}] = await Promise.all([loadData('curSelected'), loadData('curRates')]);
    const isKnown = iso === 'USD' || (rates[iso] && currenciesData[iso]);
    if (!curData.rate) setCur(isKnown ? iso : 'USD', isKnown ? (rates[iso] ?? 1) : 1);
    if (isWanted() && !(await updateCur(iso))) void renewLater(iso);
  } catch (error) {
    console.debug('The display currency could not be read', error);
    if (!curData.rate) setCur('USD', 1);
  }
}

const pauseMs = 5000;

/** Asks for the rate until it has come, or another currency was chosen. */
async function renewLater(iso: string): Promise<void> {
  const isWanted = ask();
  await delayCode(pauseMs);
  if (isWanted() && !(await updateCur(iso))) await renewLater(iso);
}

export function useCur() {
  const { iso, sign, rate } = useSyncExternalStore(onChange, currentCur, currentCur);
  useEffect(() => void restoreCur(), []);
  return {
    curISO: iso,
    curSign: sign,
    curRate: rate,
    /** Writes a sum of USD. */
    worth: (usd: number | undefined, write?: (sum: number) => string) => worthText(usd, { sign, rate }, write),
    updateCur,
  };
}
