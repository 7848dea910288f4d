/*
 * Takes an entered passcode through to an open app. The run checks the passcode, loads the
 * wallets, applies the stored registration, asks the backend and then opens the app. Nothing is
 * loaded before the passcode is accepted, and a backend without an answer holds up the opening
 * only for a short wait. If a step after the check throws, the passcode is cleared again and the
 * result is false.
 */
import { currentTexts } from '#/foundation/appState';
import { logError } from '#/foundation/services/useAnalytics';
import { getPasscodeDetail, removePasscode } from '#/foundation/services/usePasscode';
import { envUpdateRequired, stagingCheck } from '#/foundation/services/useStagingUpdate';
import { readData } from '#/foundation/storage/cache';
import { stateStore } from '#/foundation/store/stateStore';
import { inTime } from '#/foundation/timing/inTime';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import type { StackNavigation } from '#/ui/navigation/screens';
import { distrustRecord, keepPasscodeKind, passcodeOpens } from '../core/passcode';
import type { ProcessLog } from '../core/registration';
import { applyRegistration, storedRegistration } from '../core/registrationRecord';
import { openApp } from '../useProcessLinks';
import { checkRegistration } from './checkRegistration';
import { loadWallets, SecretsLost } from './loadWallets';

export interface Unlock {
  navigation: StackNavigation;
  /** In plain text: typed, or from biometrics or a social login. */
  passCode: string;
  /** Gets the progress messages. */
  processLog: ProcessLog;
  /** Shows the alert that the stored secrets can't be decrypted. `dots` is appended to its text. */
  showSecurityModal: (dots: string) => void;
}

/**
 * The run in progress. A call that arrives meanwhile gets this promise, and its own arguments,
 * passcode included, are ignored. Success and failure both clear it, so the next attempt starts
 * afresh.
 */
let running: Promise<boolean> | undefined;

/** Unlocks the app. True once it is open, otherwise the user has been told why. Calls during a run share its result. */
export const updateWalletData = (run: Unlock): Promise<boolean> =>
  (running ??= unlock(run).finally(() => (running = undefined)));

async function unlock({ navigation, passCode, processLog, showSecurityModal }: Unlock): Promise<boolean> {
  processLog(currentTexts().validation_started);
  const isAccepted = await passcodeOpens(passCode);
  // Only an exact false shows this message. Another falsy result ends the run too, without a toast
  // from here.
  if (isAccepted === false) showToast(currentTexts().invalid_passcode, 'long');
  if (!isAccepted) return false;
  try {
    await prepare(passCode, processLog);
    processLog(currentTexts().validation_successful);
    await openApp(navigation);
    return true;
  } catch (error) {
    removePasscode();
    logError({ screenIdentifier: 'update_wallet_data', error, data: 'Wallet update error' });
    const { validation_failed, something_went_wrong_please } = currentTexts();
    if (error instanceof SecretsLost) {
      // Lets a later attempt succeed with the passcode that the wallets are really encrypted with.
      // With a record for 135790 and wallets under 999999, 999999 is refused until 135790 has
      // passed the check and ended here.
      distrustRecord();
      processLog(validation_failed);
      showSecurityModal('...');
    } else {
      processLog(something_went_wrong_please);
      showToast(something_went_wrong_please, 'long');
    }
    return false;
  }
}

async function prepare(passCode: string, log: ProcessLog): Promise<void> {
  log(currentTexts().reading_wallet_settings);
  const [isStaging, isSwitched, currentId, record] = await Promise.all([
    stagingCheck(),
    envUpdateRequired(),
    readData('currentWalletId'),
    getPasscodeDetail(passCode, true),
  ]);
  if (!record) throw new Error('The passcode record could not be read again');
  void keepPasscodeKind(passCode);
  log(currentTexts().reading_wallet_data);
  await loadWallets({ passCode, isStaging, isSwitched, currentId, log });
  const registration = (await storedRegistration(isStaging)) ?? stateStore.getState().userWallet.userRegisterData;
  // Applied before the backend is asked, so the app has a registration even if no answer comes.
  if (registration) applyRegistration(registration);
  log(currentTexts().validating_wallet_online_data);
  await register({ isStaging, isSwitched, log });
}

const patienceMs = 3000;
const retryMs = 15_000;

/** Waits briefly for the backend. If it takes longer, the app opens and the registration goes on in the background. */
async function register({
  log,
  ...check
}: {
  isStaging: boolean;
  isSwitched: boolean;
  log: ProcessLog;
}): Promise<void> {
  // The check may outlast the wait. Its later messages are dropped, as the app is opening by then.
  let isWaiting = true;
  const isRegistered = await inTime(checkRegistration({ ...check, log: (line) => isWaiting && log(line) }), patienceMs);
  isWaiting = false;
  if (isRegistered) return;
  const { setup_failed, processing_now_note, connection_error } = currentTexts();
  log(fluent(`${setup_failed}. ${processing_now_note}`));
  log(connection_error);
  const unlocked = () => stateStore.getState().passcode.passCodeDetail;
  // Compared by identity after the delay: if the passcode detail was replaced meanwhile, for
  // example by locking, the retry is skipped. After a full wait it runs about 18 seconds (3 + 15)
  // after the first check began.
  const since = unlocked();
  setTimeout(() => unlocked() === since && void checkRegistration(check), retryMs);
}
