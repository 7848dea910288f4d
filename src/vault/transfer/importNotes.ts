/** Messages about the import of a backup code. */
import { numAdj } from '#/foundation/format/numbers';
import { socialServiceName } from '#/foundation/rules/socialService';
import { fluent } from '#/i18n/fluent';
import type { LangText } from '#/i18n/keys';
import type { Restored } from './restoreWallets';
import type { OpenedCode } from './zemraCode';

type Problem = Extract<OpenedCode, { problem: string }>['problem'];

/** Why a code could not be decrypted. */
export function problemNote(problem: Problem, socialType: string, texts: LangText): string {
  const service = socialServiceName(socialType);
  switch (problem) {
    case 'passcode':
      return texts.change_passcode_to_match;
    case 'account':
      return service ? fluent(`${texts.imported_failed_social} ${service}`) : texts.social_login_not_supported;
    case 'damaged':
      return fluent(`${texts.Invalid} ${texts.backup_code}`);
  }
}

/** The message before the wallets of a backup code are imported. */
export function foundNote({ wallets, contacts }: { wallets: number; contacts: number }, texts: LangText): string {
  const found = [texts.Found, numAdj.c(wallets), texts.wallets];
  if (contacts > 0) found.push(texts.and, numAdj.c(contacts), texts.contacts);
  return fluent(`${found.join(' ')}. ${texts.importing_in} ~${Math.round(wallets / 2)} ${texts.minutes}`);
}

/** The message after that import. Wallets that existed already don't count as failed. */
export function restoredNote({ added, failed, empty, isRefused }: Restored, texts: LangText): string {
  const lost = (count: number) => fluent(`${texts.import_wallet_failed_for} ${count} ${texts.Wallets}`);
  if (isRefused) return fluent(`${texts.import_failed}. ${texts.please_try_again}`);
  if (added === 0) return failed > 0 ? lost(failed) : texts.no_new_wallets;
  const success = fluent(`${texts.successfully_imported} ${added} ${texts.Wallets}`);
  return failed + empty > 0 ? `${success}. ${lost(failed + empty)}` : success;
}
