/*
 * Spreads the tabs over one row and names those without a testId by the list and their place: the
 * second tab of coins is coins_tab_1.
 */
import { View } from 'react-native';
import { useTheme } from '../atoms/useTheme';
import { TabButton, type tabObj } from './TabButton';

interface ListTabsProps {
  tabs: readonly tabObj[];
  testId: string;
  padding: number | undefined;
}

/**
 * Two tabs get 32, three get 20. A padding of 0 is kept, as the default replaces only undefined.
 */
export function ListTabs({ tabs, testId, padding = tabs.length < 3 ? 32 : 20 }: ListTabsProps) {
  const { colors } = useTheme();
  return (
    <View
      accessibilityRole="tablist"
      style={{
        flexDirection: 'row',
        justifyContent: 'space-between',
        gap: 8,
        width: '100%',
        marginVertical: 4,
        paddingHorizontal: padding,
      }}
    >
      {tabs.map((tab, index) => (
        <TabButton key={index} {...tab} colors={colors} testId={tab.testId ?? `${testId}_tab_${index}`} />
      ))}
    </View>
  );
}
