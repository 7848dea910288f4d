/** The kinds of import, with their texts, and how a typed or pasted text is cleaned up for each. */
import type { LangText, TextKey } from '#/i18n/keys';

export type ImportType = 'recoveryPhrase' | 'privateKeyEVM' | 'privateKeyBTC' | 'privateKeySolana' | 'zemraBackup';

interface ImportKind {
  /** A name to build the screen's sentences with. */
  title: (texts: LangText) => string;
  /** Describes its format. */
  description: TextKey;
  /** Explains what it is, on the info page. */
  info: TextKey;
}

const key: ImportKind = {
  title: ({ private_key }) => private_key,
  description: 'private_key_des',
  info: 'private_key_info',
};

export const importKinds: Readonly<Record<ImportType, ImportKind>> = {
  recoveryPhrase: {
    title: ({ recovery_phrase }) => recovery_phrase,
    description: 'recovery_phrase_des',
    info: 'recovery_phrase_info',
  },
  privateKeyEVM: key,
  privateKeyBTC: key,
  privateKeySolana: { ...key, info: 'private_key_info_sol' },
  zemraBackup: {
    title: ({ backup_code }) => ['Zemra', backup_code].join(' '),
    description: 'zemra_backup_des',
    info: 'zemra_backup_info',
  },
};

/** Removes stray spaces and line breaks, and lower-cases everything but Solana keys, which are case-sensitive. */
export function normalise(text: string, type: ImportType): string {
  if (type === 'zemraBackup') return text.replaceAll(/\s+/g, '').toLowerCase();
  const line = text.replaceAll(/\s+/g, ' ').trim();
  return type === 'privateKeySolana' ? line : line.toLowerCase();
}
