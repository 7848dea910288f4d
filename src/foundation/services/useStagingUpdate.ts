/** The environment of the app, and the hidden switch to the other one. A change applies from the next start. */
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

/** Stores a missing flag as off. If it can't be read, it rejects and writes nothing. */
async function loadFlag(key: Flag): Promise<boolean> {
  const stored = await loadData(key);
  if (stored === undefined) await saveData(key, false);
  return stored ?? false;
}

/** Loads the stored flags, and returns whether the environment is staging. A flag that can't be read stays as it is. */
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

/** True from the switch to the restart. Late answers from the old environment must not be stored. */
export const isEnvironmentSwitched = (): boolean => switched;

async function switchEnvironment(): Promise<boolean> {
  const wasStagingKey = isStaging();
  const changes = {
    isStagingKey: !wasStagingKey,
    // Wallets can have this environment's addresses even if the last switch to it wasn't finished.
    wasStagingKey,
    isDeveloper: true,
    // The server's settings contain payment addresses, which differ between the environments.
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

/** The length check keeps an empty code in the settings from matching at once. */
const isAccessCode = (code: string): boolean => code.length === codeLength && code === settings().DEVELOPER_ACCESS_CODE;

/** Adds a digit to the code. A complete but wrong code ends the attempt. */
function nextAttempt({ taps, code }: Attempt, event: 'tap' | 'cancel' | { digit: string }): Attempt {
  if (event === 'tap') return { taps: taps + 1, code };
  if (event === 'cancel') return noAttempt;
  const typed = code + event.digit;
  return typed.length < codeLength || isAccessCode(typed) ? { taps, code: typed } : noAttempt;
}

/**
 * For a screen with the hidden switch: `toggleUpdate` counts the taps on its target. In production the sixth tap opens
 * a keypad, described by `securityModal`. In staging it switches at once.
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
