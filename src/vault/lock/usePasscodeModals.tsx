/** What happens once the passcode is right, and the sheets that the lock shows when something is not. */
import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { goToBrowser } from '#/foundation/browser';
import { checkAppVersion } from '#/foundation/services/useAppSettings';
import { useLang } from '#/foundation/services/useLang';
import { setPassCodeProcessLog } from '#/foundation/services/usePasscode';
import { useStaging } from '#/foundation/services/useStaging';
import { useAppSelector } from '#/foundation/store/hooks';
import { showToast } from '#/foundation/toast';
import type { PasscodeNavData } from '#/foundation/types';
import { isIOS } from '#/platform/device';
import { useTheme } from '#/ui/atoms/useTheme';
import { BaseRollup } from '#/ui/inputs/BaseRollup';
import type { DialogProps } from '#/ui/inputs/dialog';
import { MainInputField } from '#/ui/inputs/MainInputField';
import type { StackNavigation } from '#/ui/navigation/screens';
import { returnToOpener } from '../core/gate';
import { updateWalletData } from '../lifecycle/unlock';
import { deleteAllData } from '../removeWallets';

export interface GateParams {
  /** Who asks for the passcode; nobody when the app is to be unlocked. */
  isFrom?: string;
  /** Goes back to the send screen. */
  passcodeNavData?: PasscodeNavData;
}

type Sheet = 'update' | 'forgot' | 'alert' | 'reset';

/** To be typed before everything is deleted. */
const resetWord = 'GXMCYJ HNZ';

interface Gate extends GateParams {
  navigation: StackNavigation;
  /** The user is back from a sheet. */
  onSheetClosed?: () => void;
}

export function usePasscodeModals({ navigation, isFrom, passcodeNavData, onSheetClosed }: Gate) {
  const { isDeveloper } = useStaging();
  const [loading, setLoading] = useState(false);
  const [isResetAllowed, allowReset] = useState(isDeveloper === true);
  const [sheet, setSheet] = useState<Exclude<Sheet, 'update'>>();
  const [dots, setDots] = useState('');
  const version = useVersion();

  /** Goes back to whoever asked, else unlocks the app. False when that failed: the user has been told. */
  const onProceed = async (passcode: string): Promise<boolean> => {
    if (returnToOpener({ navigation, isFrom, passcodeNavData, passcode })) return true;
    const lines: string[] = [];
    setLoading(true);
    const isOpen = await updateWalletData({
      navigation,
      passCode: passcode,
      processLog: (line) => {
        if (!line) return;
        lines.unshift(line);
        setPassCodeProcessLog([...lines]);
      },
      showSecurityModal: (text) => {
        setDots(text);
        setSheet('alert');
        if (isIOS) allowReset(true);
      },
    });
    setLoading(false);
    return isOpen;
  };

  return {
    loading,
    /** True as long as nobody knows, at a start. */
    updateRequired: version.isOutdated ?? !isFrom,
    onProceed,
    onForgetPasscode: (hasBiometricButton: boolean) => {
      setSheet('forgot');
      if (isIOS && !hasBiometricButton) allowReset(true);
    },
    /** There while the user may delete everything. */
    onResetClick: isResetAllowed ? () => setSheet('reset') : undefined,
    securityRollupModal: useSheet({
      sheet: sheet ?? (version.isShown ? 'update' : undefined),
      dots,
      storeUrl: version.storeUrl,
      close: () => {
        if (sheet) setSheet(undefined);
        else version.close();
        onSheetClosed?.();
      },
    }),
  };
}

/** Whether a newer version is out. Nobody knows before the server's settings are there. */
function useVersion() {
  const published = useAppSelector(({ setting }) => setting.serverSettings);
  const [isClosed, setClosed] = useState(false);
  const isOutdated = published?.iosStoreUrl ? checkAppVersion(published).update : undefined;
  return {
    isOutdated,
    isShown: isOutdated === true && !isClosed,
    storeUrl: published?.androidStoreUrl,
    close: () => setClosed(true),
  };
}

interface SheetState {
  sheet: Sheet | undefined;
  /** At the end of the alert, they tell support where it came from. */
  dots: string;
  storeUrl: string | undefined;
  close: () => void;
}

function useSheet({ sheet, dots, storeUrl, close }: SheetState) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const [typed, setTyped] = useState('');

  const confirmReset = () => {
    if (typed === resetWord) void deleteAllData();
    else showToast(`${langText.exact_match} ${langText.Required}: ${resetWord}`);
  };
  const closeOnly = { positive: langText.Close, onPressPositive: close, onPressPositiveTestId: 'gate_sheet_close' };
  const sheets: Record<Sheet, DialogProps> = {
    update: {
      icon: ImageUri.arrowUpward,
      title: langText.update_required,
      description: langText.update_required_note,
      positive: langText.Update,
      onPressPositive: () => goToBrowser(storeUrl),
      onPressPositiveTestId: 'gate_update',
    },
    forgot: {
      icon: ImageUri.infoIcon,
      title: langText.forgot_passcode,
      description: langText.forgot_passcode_note,
      ...closeOnly,
    },
    alert: {
      icon: ImageUri.infoIcon,
      title: langText.security_alert,
      description: `${langText.security_alert_note}${dots}`,
      ...closeOnly,
    },
    reset: {
      title: `${langText.Delete} ${langText.All}`,
      description: `${langText.delete_all_notice}: ${resetWord}`,
      customElement: (
        <MainInputField
          colors={colors}
          testID="gate_reset_word"
          label={resetWord}
          value={typed}
          onChangeText={(text) => setTyped(text.toUpperCase())}
        />
      ),
      positive: `${langText.Confirm} ${langText.Delete}`,
      onPressPositive: confirmReset,
      onPressPositiveTestId: 'gate_reset_confirm',
      negative: langText.Cancel,
      onPressNegative: close,
      onPressNegativeTestId: 'gate_reset_cancel',
    },
  };
  return BaseRollup(
    sheet && {
      colors,
      isVisibleModal: true,
      height: sheet === 'reset' ? '70%' : '55%',
      closeIcon: true,
      closeAction: close,
      ...sheets[sheet],
    },
  );
}
