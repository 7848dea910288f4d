/** What can be imported, and how a typed or pasted text is read for each kind. */
import type { LangText, TextKey } from '#/i18n/keys';

export type ImportType = 'recoveryPhrase' | 'privateKeyEVM' | 'privateKeyBTC' | 'privateKeySolana' | 'zemraBackup';

interface ImportKind {
  /** For sentences of the screen's own. */
  title: (texts: LangText) => string;
  /** What it looks like. */
  description: TextKey;
  /** What it is, for a page of its own. */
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

/** The text as it is meant, whatever the blanks, tabs and line breaks that came with it. */
export function normalise(text: string, type: ImportType): string {
  if (type === 'zemraBackup') return text.replaceAll(/\s+/g, '').toLowerCase();
  const line = text.replaceAll(/\s+/g, ' ').trim();
  return type === 'privateKeySolana' ? line : line.toLowerCase();
}
