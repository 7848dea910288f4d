import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { setPassCodeProcessLog } from '#/foundation/services/usePasscode';
import { useStaging } from '#/foundation/services/useStaging';
import { useAppSelector } from '#/foundation/store/hooks';
import type { PasscodeNavData } from '#/foundation/types';
import { isIOS } from '#/platform/device';
import type { StackNavigation } from '#/ui/navigation/screens';
import { returnToOpener, updateCheck } from '../core/gate';
import { updateWalletData } from '../lifecycle/unlock';
import { useGateSheet, type GateSheet } from './useGateSheet';

export interface GateParams {
  /** The screen that asks for the passcode; undefined when the app is to be unlocked. */
  isFrom?: string;
  /** Handed back to the send screen. */
  passcodeNavData?: PasscodeNavData;
}

interface Gate extends GateParams {
  navigation: StackNavigation;
  /** Called after a sheet has closed. */
  onSheetClosed?: () => void;
}

/** The next step after the right passcode, and the sheets of the passcode screen. */
export function usePasscodeModals({ navigation, isFrom, passcodeNavData, onSheetClosed }: Gate) {
  const { isDeveloper } = useStaging();
  const [loading, setLoading] = useState(false);
  const [isResetAllowed, allowReset] = useState(isDeveloper === true);
  const [sheet, setSheet] = useState<GateSheet>();
  const version = useVersion(isFrom);

  /** Returns to the screen that asked, or unlocks the app. False when the unlock failed; the user has been told. */
  const onProceed = async (passcode: string): Promise<boolean> => {
    if (returnToOpener({ navigation, isFrom, passcodeNavData, passcode })) {
      // The passcode screen is done: going back skips it.
      navigation.addListener('focus', () => navigation.goBack());
      return true;
    }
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
        setSheet({ about: 'alert', dots: text });
        if (isIOS) allowReset(true);
      },
    });
    setLoading(false);
    return isOpen;
  };

  const securityRollupModal = useGateSheet(sheet ?? version.sheet, () => {
    if (sheet) setSheet(undefined);
    else version.close();
  });
  const isSheetOpen = securityRollupModal !== undefined;
  const wasSheetOpen = useRef(false);
  const returned = useEffectEvent(() => onSheetClosed?.());
  useEffect(() => {
    // A closing sheet returns the focus to its former place, so move it only after that.
    if (wasSheetOpen.current && !isSheetOpen) returned();
    wasSheetOpen.current = isSheetOpen;
  }, [isSheetOpen]);

  return {
    loading,
    updateRequired: version.isRequired,
    onProceed,
    onForgetPasscode: (hasBiometricButton: boolean) => {
      setSheet({ about: 'forgot' });
      if (isIOS && !hasBiometricButton) allowReset(true);
    },
    /** Undefined unless the user may delete everything. */
    onResetClick: isResetAllowed ? () => setSheet({ about: 'reset' }) : undefined,
    securityRollupModal,
  };
}

/** Whether an update is required, and the sheet that says so until it is closed. */
function useVersion(isFrom: string | undefined) {
  const published = useAppSelector(({ setting }) => setting.serverSettings);
  const [isClosed, setClosed] = useState(false);
  const { isRequired, storeUrl } = updateCheck(published, isFrom);
  const sheet: GateSheet | undefined = storeUrl === undefined || isClosed ? undefined : { about: 'update', storeUrl };
  return { isRequired, sheet, close: () => setClosed(true) };
}
