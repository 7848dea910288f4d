/** The display currency. Screens show amounts in USD times its rate. */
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

/** The current currency, for services. Components use the hook. */
export const currentCur = (): CurData => curData;

function setCur(iso: string, rate: number): void {
  curData = { iso, sign: currenciesData[iso]?.symbol ?? '', rate };
  tell(curData);
}

const ask = createLatest();

/**
 * Loads a currency's rate, and shows amounts in it. `persist` saves the choice. Returns the rates, or undefined if
 * there is none: then the previous currency stays. Of several choices the last one counts, whichever answer comes last.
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

/** Restores the saved choice with its last known rate, then loads today's. Runs once, however many screens call it. */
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

/** Retries until the rate has loaded, or another currency is chosen. */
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
    /** Formats an amount in USD in the display currency. */
    worth: (usd: number | undefined, write?: (sum: number) => string) => worthText(usd, { sign, rate }, write),
    updateCur,
  };
}
