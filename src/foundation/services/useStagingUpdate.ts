/** Which environment the app runs in, and the hidden switch to the other one. The change holds from the next start. */
import { useEffect, useReducer, useRef } from 'react';
import { currentTexts, isStaging } from '../appState';
import { restartSoon } from '../phone';
import { settings } from '../settings/settings';
import { asTexts, loadData, saveData, saveTexts } from '../storage/cache';
import { useAppSelector } from '../store/hooks';
import { stateStore } from '../store/stateStore';
import { showToast } from '../toast';
import { setIsDeveloper, setIsStaging } from './useStaging';

type Flag = 'isStagingKey' | 'wasStagingKey' | 'isDeveloper';

/** A missing flag is stored as off. Rejects when it can't be read: nothing is written then. */
async function loadFlag(key: Flag): Promise<boolean> {
  const stored = await loadData(key);
  if (stored === undefined) await saveData(key, false);
  return stored ?? false;
}

/** Takes over the stored flags, and tells whether the environment is staging. What can't be read stays as it is. */
export async function stagingCheck(): Promise<boolean> {
  const { staging } = stateStore.getState();
  const [isDeveloper, isStaging] = await Promise.all([
    loadFlag('isDeveloper').catch(() => staging.isDeveloper ?? false),
    loadFlag('isStagingKey').catch(() => staging.isStaging ?? false),
  ]);
  setIsDeveloper(isDeveloper);
  setIsStaging(isStaging);
  return isStaging;
}

/** Whether the wallets' data was last loaded from the other environment. */
export async function envUpdateRequired(): Promise<boolean> {
  try {
    const [isStaging, wasStaging] = await Promise.all([loadFlag('isStagingKey'), loadFlag('wasStagingKey')]);
    return isStaging !== wasStaging;
  } catch {
    return false;
  }
}

export const envUpdateDone = (isStaging: boolean): Promise<boolean> => saveData('wasStagingKey', isStaging);

let switched = false;

/** True from the switch to the restart: what still arrives from this environment must not be stored. */
export const isEnvironmentSwitched = (): boolean => switched;

async function switchEnvironment(): Promise<boolean> {
  const wasStagingKey = isStaging();
  const changes = {
    isStagingKey: !wasStagingKey,
    // Wallets can have this environment's addresses though the switch to it was never finished.
    wasStagingKey,
    isDeveloper: true,
    // The server's settings hold addresses that payments go to, other ones in each environment.
    appServerSetting: undefined,
    // Coins have other ids there.
    firstCoins: undefined,
  };
  switched = true;
  if (await saveTexts(asTexts(changes))) {
    restartSoon();
    return true;
  }
  switched = false;
  showToast(currentTexts().something_went_wrong_please);
  return false;
}

interface Attempt {
  taps: number;
  code: string;
}

const noAttempt: Attempt = { taps: 0, code: '' };
const tapsNeeded = 6;
const codeLength = 6;

/** The length keeps a code that was left empty in the settings from matching at once. */
const isAccessCode = (code: string): boolean => code.length === codeLength && code === settings().DEVELOPER_ACCESS_CODE;

/** A digit is added to the code; the last one of a wrong code ends the attempt. */
function nextAttempt({ taps, code }: Attempt, event: 'tap' | 'cancel' | { digit: string }): Attempt {
  if (event === 'tap') return { taps: taps + 1, code };
  if (event === 'cancel') return noAttempt;
  const typed = code + event.digit;
  return typed.length < codeLength || isAccessCode(typed) ? { taps, code: typed } : noAttempt;
}

/**
 * For a screen that offers the hidden switch: `toggleUpdate` counts the taps on its target. In production the sixth
 * opens the keypad, which `securityModal` describes; in staging it switches at once.
 */
export function useStagingUpdate() {
  const isStaging = useAppSelector(({ staging }) => staging.isStaging);
  const [{ taps, code }, tell] = useReducer(nextAttempt, noAttempt);
  const isSwitching = useRef(false);
  const isTapped = taps >= tapsNeeded;

  useEffect(() => {
    const isAllowed = isStaging ? taps >= tapsNeeded : isAccessCode(code);
    if (!isAllowed || isSwitching.current) return;
    isSwitching.current = true;
    void switchEnvironment().then((done) => (isSwitching.current = done));
  }, [isStaging, taps, code]);

  return {
    toggleUpdate: () => tell('tap'),
    securityModal: {
      visible: isTapped && !isStaging,
      onDigit: (digit: string) => tell({ digit }),
      onCancel: () => tell('cancel'),
    },
  };
}
