import { currentTexts } from '#/foundation/appState';
import { socialServiceName } from '#/foundation/rules/socialService';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';

/** The user has signed in, but his passcode was made with another account. */
export function tellWrongAccount(service: string | undefined): void {
  const { Invalid, Account, please_try_again } = currentTexts();
  showToast(fluent(`${Invalid} ${socialServiceName(service)} ${Account}. ${please_try_again}`), 'long');
}
