import type { AddressTypes } from '#/foundation/enums';
import type { DerivationPathNavParam, SocialType } from '#/foundation/types';
import type { ScreenTable } from '#/ui/navigation/screens';
import type { GateParams } from './lock/usePasscodeModals';
import type { ImportType } from './transfer/importKinds';

declare module '#/ui/navigation/screens' {
  interface RouteParams {
    PASSCODE: GateParams;
    PASSCODE_SECURITY: {
      isFrom?: string;
      /** The hand-over ticket of the old passcode, when a social login is replaced by digits. */
      oldPasscode?: string;
    };
    SOCIAL_LOGIN: GateParams & {
      socialType: SocialType;
      isNew?: boolean;
      /** The hand-over ticket of a backup code, which is returned to the import screen. */
      importString?: string;
    };
    IMPORT_WALLET: { isFrom?: string };
    IMPORT_WALLET_INPUT: {
      importType: ImportType;
      /** The coin of the chain whose private key is imported. */
      chainSymbol?: string;
      /**
       * Hand-over tickets: of a text from another screen, and of the half passcode that a social sign-in gave for a
       * backup code.
       */
      importString?: string;
      backPass?: string;
      isFrom?: string;
    };
    IMPORT_ADDRESS_TYPE: DerivationPathNavParam;
    WALLET_LIST: { addressType: AddressTypes };
  }
}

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
