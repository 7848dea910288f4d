/*
 * Shows three dropdowns for the way prayer times are calculated and writes each choice to the
 * shared settings as soon as it is made. The selected options are read back from those settings,
 * and the only local state is which menu is open. That is why the Save button and the back icon do
 * the same: by then nothing is left to save.
 */
import { Fragment, useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { FLIGHT_TIMES_NAME } from '#/foundation/constants';
import type { PrayerSettings } from '#/foundation/records/islamic';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { CustomDropdownList } from '#/ui/inputs/CustomDropdownList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { ASR_METHODS, CALC_METHODS, POLAR_METHODS } from '../lib/prayerTimes';
import { useFlightTimesData } from '../useFlightTimesData';

/**
 * Used to reserve space below the rows: a list of 12 methods would add 12 * 44 = 528.
 */
const optionHeight = 44;

/** Settings for the calculation of prayer times. Each choice is saved at once. */
export default function FlightSettings({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { allSettings, updateSettings } = useFlightTimesData();
  // Holds one setting at most, so opening a menu closes the one before.
  const [opened, setOpened] = useState<keyof PrayerSettings>();

  // Calls the dropdown as a function rather than as an element, since it returns its row and its
  // menu separately and they are placed apart below. The calls have to stay unconditional and in
  // the same order, as for hooks.
  const choice = (
    setting: keyof PrayerSettings,
    label: string,
    values: readonly string[],
    nameOf: (value: string) => string,
  ) =>
    CustomDropdownList({
      colors,
      open: opened === setting,
      setDropDown: (isOpen) => setOpened(isOpen ? setting : undefined),
      dropdownWidth: '65%',
      styles: { marginBottom: 16 },
      dropdownData: {
        label,
        options: values.map(nameOf),
        defaultOption: values.indexOf(allSettings[setting]),
        // The index counts in the same values that made the options and the default. A list
        // filtered in only one of these places would save the wrong method.
        onChange: (index) => void updateSettings({ [setting]: values[index] }),
      },
    });
  // 'Other' and 'Unresolved' are known to the calculation lists but are not offered here. Below,
  // the menus of all three come before the rows.
  const choices = [
    choice('asrMethod', langText.asr_method, ASR_METHODS, (value) =>
      value === 'shafi' ? langText.shafi_note : langText.Hanafi,
    ),
    choice(
      'calcMethod',
      langText.Calculation,
      CALC_METHODS.filter((name) => name !== 'Other'),
      (name) => name,
    ),
    choice(
      'polarCircle',
      langText.Calculation,
      POLAR_METHODS.filter((name) => name !== 'Unresolved'),
      (name) => fluent(`${langText.Nearest} ${name === 'AqrabBalad' ? langText.City : langText.Day}`),
    ),
  ];
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="apps"
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        prefixHeading: FLIGHT_TIMES_NAME,
        mainHeading: langText.Settings,
      }}
      content={
        <>
          {choices.map(({ overlay }, index) => (
            <Fragment key={index}>{overlay}</Fragment>
          ))}
          {choices.map(({ row }, index) => (
            <Fragment key={index}>{row}</Fragment>
          ))}
          {/* Room to scroll to the end of the longest menu. */}
          {opened && <View style={{ height: CALC_METHODS.length * optionHeight }} />}
        </>
      }
      footerButtons={{ main: { text: langText.Save, action: () => Navigation.goToBack(navigation) } }}
    />
  );
}
