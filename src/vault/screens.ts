import type { ScreenTable } from '#/ui/navigation/screens';

export const screens: ScreenTable = {
  PASSCODE: () => import('./screens/Passcode'),
  PASSCODE_SECURITY: () => import('./screens/PasscodeNew'),
  APP_SECURITY: () => import('./screens/SecurityOptions'),
  SOCIAL_LOGIN: () => import('./screens/SocialLogin'),
};
