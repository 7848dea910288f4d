/*
 * Shows the inputs for choosing something. Their values live in the state of this component, go
 * down as props and come back through the setters. Nothing is stored, so a section that is left
 * and opened again has its first values back. Some samples share a value, so a tap on one changes
 * the others too.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { SliderTabs } from '../../atoms/SliderTabs';
import { useTheme } from '../../atoms/useTheme';
import { CheckBoxButton } from '../../inputs/CheckBoxButton';
import { OptionsSelector } from '../../inputs/OptionsSelector';
import { SelectWeekDuration } from '../../inputs/SelectWeekDuration';
import { TabButton } from '../../lists/TabButton';
import { WalletTypeSelector } from '../../lists/WalletTypeSelector';
import { Shown } from '../Shown';

/**
 * The label is what the user reads, the value is what ends up in the state: 0.5 becomes { label:
 * '0.5%', value: 0.5 }.
 */
const percents = [0.5, 1, 2, 5, 10].map((value) => ({ label: `${value}%`, value }));
/**
 * These labels are bare numbers, because the translated word for weeks is passed to the selector
 * separately.
 */
const weeks = [4, 13, 26, 52, 104].map((value) => ({ label: String(value), value }));

export function Choices() {
  const { colors } = useTheme();
  const { langText } = useLang();
  // Shared by both SliderTabs and the TabButtons, although their lists differ in length. A tap on
  // "Three" sets 2, and then no tab is active in the lists of two.
  const [tab, setTab] = useState(0);
  // This and `duration` start with values that are in their lists, 0.5 and 26, so there is a
  // matching option from the start.
  const [slippage, setSlippage] = useState(0.5);
  const [duration, setDuration] = useState(26);
  // Belongs to the first box. "Not yet" has a fixed `checked` of false but the same setter, so a
  // tap on it can change the first box and not itself.
  const [isChecked, check] = useState(true);
  const [isSmart, setSmart] = useState(true);
  return (
    <>
      <Shown as="SliderTabs">
        <SliderTabs
          colors={colors}
          tabs={[
            { name: langText.Send, icon: ImageUri.arrowUpward, isActive: tab === 0, action: () => setTab(0) },
            { name: langText.Receive, icon: ImageUri.arrowDownward, isActive: tab === 1, action: () => setTab(1) },
          ]}
        />
        <SliderTabs
          colors={colors}
          height={32}
          tabs={['One', 'Two', 'Three'].map((name, index) => ({
            name,
            isActive: tab === index,
            action: () => setTab(index),
          }))}
        />
      </Shown>
      <Shown as="TabButton, compact">
        <View style={{ flexDirection: 'row', gap: 24 }}>
          {['Screener', 'Portfolio'].map((text, index) => (
            <TabButton key={text} compact text={text} selected={tab === index} action={() => setTab(index)} />
          ))}
        </View>
      </Shown>
      <Shown as="OptionsSelector">
        <OptionsSelector colors={colors} options={percents} selectedOption={slippage} setSelectedOption={setSlippage} />
      </Shown>
      <Shown as="SelectWeekDuration">
        <SelectWeekDuration
          colors={colors}
          options={weeks}
          selectedOption={duration}
          setSelectedOption={setDuration}
          label={langText.weeks}
        />
      </Shown>
      <Shown as="CheckBoxButton">
        <View style={{ width: '90%' }}>
          <CheckBoxButton
            colors={colors}
            text="I have read and agree to the Ambassador Guidelines"
            checked={isChecked}
            setCheckbox={check}
            testId="agree"
          />
          <CheckBoxButton colors={colors} text="Not yet" checked={false} setCheckbox={check} />
        </View>
      </Shown>
      <Shown as="WalletTypeSelector">
        <WalletTypeSelector isSmartWallet={isSmart} setIsSmartWallet={setSmart} />
      </Shown>
    </>
  );
}
