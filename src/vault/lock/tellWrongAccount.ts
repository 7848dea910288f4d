import { currentTexts } from '#/foundation/appState';
import { socialServiceName } from '#/foundation/rules/socialService';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';

/** Tells the user that the passcode was made with another social account. */
export function tellWrongAccount(service: string | undefined): void {
  const { Invalid, Account, please_try_again } = currentTexts();
  showToast(fluent(`${Invalid} ${socialServiceName(service)} ${Account}. ${please_try_again}`), 'long');
}
