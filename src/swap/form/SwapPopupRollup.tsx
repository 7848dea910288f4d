/*
 * Builds the slippage sheet as a plain object for the screen's container; it calls no hooks. A
 * choice is kept in two steps: marking an option changes only the temporary value, and Apply
 * copies that into the selected one.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import type { LangText } from '#/i18n/keys';
import { GenericText } from '#/ui/atoms/GenericText';
import type { ThemeColors } from '#/ui/atoms/themes';
import type { MainContainerParm } from '#/ui/frame/MainContainer';
import { TopNavBar } from '#/ui/frame/TopNavBar';
import { OptionsSelector } from '#/ui/inputs/OptionsSelector';
import { swapSlippageOptions } from '../lib/defaults';

interface SlippageSheet {
  colors: ThemeColors;
  langText: LangText;
  setSlippagePopupOpen: (isOpen: boolean) => void;
  /** The marked option, until it is applied. */
  tempSlippage: number;
  /**
   * Called for each option the user marks, while the sheet stays open.
   */
  setTempSlippage: (slippage: number) => void;
  /**
   * Called only by Apply, so the slippage in use stays as it was while the user is still choosing.
   */
  setSelectedSlippage: (slippage: number) => void;
}

/** The sheet for the slippage tolerance. */
export function SwapPopupRollup(sheet: SlippageSheet): MainContainerParm['popupRollup'] {
  const { colors, langText, setSlippagePopupOpen, tempSlippage, setTempSlippage, setSelectedSlippage } = sheet;
  // Shared by the close icon, Cancel and the container's own close action. It leaves the temporary
  // value as it is and applies nothing.
  const close = () => setSlippagePopupOpen(false);
  return {
    height: '60%',
    closeAction: close,
    content: (
      <View style={{ flexGrow: 1, width: '100%', alignItems: 'center', gap: 24, paddingHorizontal: '5%' }}>
        <TopNavBar
          colors={colors}
          center
          mainHeading={langText.Slippage}
          rightIcon={ImageUri.closeIcon}
          rightAction={close}
          rightIconTestId="slippage_close"
        />
        <GenericText colors={colors} text={langText.slippage_description} fontSize={14} />
        <OptionsSelector
          colors={colors}
          options={swapSlippageOptions}
          selectedOption={tempSlippage}
          setSelectedOption={setTempSlippage}
        />
      </View>
    ),
    buttons: {
      light: { text: langText.Cancel, action: close },
      main: {
        text: langText.Apply,
        // Takes the option that was marked in the latest render, then closes. Pressing it with
        // nothing changed sets the same value again.
        action: () => {
          setSelectedSlippage(tempSlippage);
          close();
        },
      },
    },
  };
}
