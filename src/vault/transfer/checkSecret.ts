import { loadChains } from '#/chains/load';
import type { TextKey } from '#/i18n/keys';
import type { ImportType } from './importKinds';

/** Validates a phrase or private key. Returns the text key of the error; undefined when it is valid. */
export async function refusalOf(text: string, type: Exclude<ImportType, 'zemraBackup'>): Promise<TextKey | undefined> {
  const { isHexString, isPhaseValid, validateSolanaPrivateKey } = await loadChains();
  switch (type) {
    case 'recoveryPhrase':
      return isPhaseValid(text) ? undefined : 'invalid_recovery_phrase';
    case 'privateKeySolana':
      return validateSolanaPrivateKey(text) ? undefined : 'invalid_private_key_sol';
    case 'privateKeyEVM':
      return isHexString(text) ? undefined : 'invalid_private_key';
    case 'privateKeyBTC':
      return text ? undefined : 'invalid_private_key';
  }
}
