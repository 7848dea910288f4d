import type { ScreenTable } from '#/ui/navigation/screens';

export const screens = {
  PASSCODE_SECURITY: () => import('./screens/PasscodeNew'),
  APP_SECURITY: () => import('./screens/SecurityOptions'),
  SOCIAL_LOGIN: () => import('./screens/SocialLogin'),
  IMPORT_WALLET: () => import('./screens/ImportWallet'),
  IMPORT_WALLET_INPUT: () => import('./screens/ImportWalletInput'),
  IMPORT_ADDRESS_TYPE: () => import('./screens/ImportAddressType'),
  SECURITY_ZEMRA_CODE: () => import('./screens/SecurityZemraCode'),
  KEY_PHRASE: () => import('./screens/SecurityPhrase'),
  SECURITY_BACKUP_CHECK: () => import('./screens/SecurityBackupCheck'),
  CONFIRM_KEY_PHRASE: () => import('./screens/SecurityPhraseConfirm'),
  WALLET_LIST: () => import('./screens/WalletList'),
} satisfies ScreenTable;
