/*
 * Lists the rows of the security settings in display order: ways to sign in, biometrics if
 * supported, then the rule for transactions. While the kind of user is unknown, the first group is
 * left out.
 */
import type { TextKey } from '#/i18n/keys';

interface Lock {
  /** Undefined until it is known. */
  isSocialUser: boolean | undefined;
  isBiometricSupported: boolean;
}

/**
 * `Extract` drops names that `TextKey` lacks, so a row in `ways` without a text does not compile.
 */
export type SecurityRow = Extract<
  TextKey,
  | 'change_passcode'
  | 'switch_to_twitter_login'
  | 'switch_to_apple_login'
  | 'switch_to_passcode'
  | 'Biometric'
  | 'require_transactions'
>;

const ways = {
  typed: ['change_passcode', 'switch_to_twitter_login', 'switch_to_apple_login'],
  social: ['switch_to_passcode'],
} as const satisfies Record<string, readonly SecurityRow[]>;

/** The rows of the security settings. */
export const securityRows = ({ isSocialUser, isBiometricSupported }: Lock): SecurityRow[] => [
  ...(isSocialUser === undefined ? [] : isSocialUser ? ways.social : ways.typed),
  ...(isBiometricSupported ? ['Biometric' as const] : []),
  'require_transactions',
];
