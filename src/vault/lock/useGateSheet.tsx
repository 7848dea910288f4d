/*
 * Builds the one sheet that the passcode screen shows at a time: update, forgotten passcode,
 * security alert or deletion of all data. The caller holds the state that says which sheet is open
 * and passes `close` to clear it; only the typed confirmation is kept here. The result is
 * undefined without a sheet, which callers also use to tell whether one is open.
 */
import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { goToBrowser } from '#/foundation/browser';
import { useLang } from '#/foundation/services/useLang';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import type { DialogProps } from '#/ui/atoms/dialogProps';
import { useTheme } from '#/ui/atoms/useTheme';
import { BaseRollup } from '#/ui/dialogs/BaseRollup';
import { inCapitals } from '#/ui/inputs/capitals';
import { MainInputField } from '#/ui/inputs/MainInputField';
import { deleteAllData } from '../removeWallets';

export interface GateSheet {
  /**
   * Selects the entry in `dialogs`; the two optional fields below each serve one kind only.
   */
  about: 'update' | 'forgot' | 'alert' | 'reset';
  /** The store page of the update. */
  storeUrl?: string;
  /** Dots appended to the alert's text. Their number tells support where the alert came from. */
  dots?: string;
}

/** The user types this to confirm that everything is deleted. */
const resetWord = 'GXMCYJ HNZ';

/** The sheets of the passcode screen, for `popupRollup` of `MainContainer`. */
export function useGateSheet(sheet: GateSheet | undefined, close: () => void) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const [typed, setTyped] = useState('');
  if (!sheet) return undefined;

  // Letter case is ignored, but the rest must match exactly: a space at the end is enough to be
  // refused. A mismatch shows the word again and leaves the sheet open.
  const confirmReset = () => {
    if (typed.toUpperCase() === resetWord) void deleteAllData();
    else showToast(fluent(`${langText.exact_match} ${langText.Required}: ${resetWord}`));
  };
  const closeOnly = { positive: langText.Close, onPressPositive: close, onPressPositiveTestId: 'gate_sheet_close' };
  // The `Record` type demands a dialog for each kind, so a new kind in `GateSheet` does not
  // compile until it has one here.
  const dialogs: Record<GateSheet['about'], DialogProps> = {
    update: {
      icon: ImageUri.arrowUpward,
      title: langText.update_required,
      description: langText.update_required_note,
      positive: langText.Update,
      // Does not call `close`, so the sheet is still there when the user returns from the store.
      onPressPositive: () => goToBrowser(sheet.storeUrl),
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
      description: `${langText.security_alert_note}${sheet.dots ?? ''}`,
      ...closeOnly,
    },
    reset: {
      title: fluent(`${langText.Delete} ${langText.All}`),
      description: `${langText.delete_all_notice}: ${resetWord}`,
      customElement: (
        <MainInputField
          colors={colors}
          testID="gate_reset_word"
          label={resetWord}
          {...inCapitals(typed)}
          onChangeText={setTyped}
        />
      ),
      positive: fluent(`${langText.Confirm} ${langText.Delete}`),
      onPressPositive: confirmReset,
      onPressPositiveTestId: 'gate_reset_confirm',
      negative: langText.Cancel,
      onPressNegative: close,
      onPressNegativeTestId: 'gate_reset_cancel',
    },
  };
  // The chosen dialog is spread last, so its fields win over the common ones. The reset sheet is
  // taller because it also holds an input field.
  return BaseRollup({
    colors,
    isVisibleModal: true,
    height: sheet.about === 'reset' ? '70%' : '55%',
    closeIcon: true,
    closeAction: close,
    ...dialogs[sheet.about],
  });
}
