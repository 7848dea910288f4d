/*
 * Draws a row of tabs from a fixed table and marks the one that matches `tab`. The selection
 * belongs to the parent: a press only reports the new value through `setTab`, and the highlight
 * moves when the parent passes it back. Each label is the tab's name followed by a count taken
 * from the proposals it was given.
 */
import { View } from 'react-native';
import type { VEXAProposal } from '#/foundation/records/staking';
import { raisedShadow } from '#/ui/atoms/shadows';
import { GenericText } from '#/ui/atoms/GenericText';
import { Tap } from '#/ui/atoms/Tap';
import { useTheme } from '#/ui/atoms/useTheme';
import { getProposalCount, type ProposalTab } from '../lib/proposals';

/**
 * The order here is the order on the screen. `value` is used for the filter, the React key and the
 * test id, whereas `name` is only displayed.
 */
const tabs: readonly { name: string; value: ProposalTab }[] = [
  { name: 'All', value: 'ALL' },
  { name: 'Active', value: 'ACTIVE' },
  { name: 'Ended', value: 'ENDED' },
  { name: 'Your Proposals', value: 'YOUR_PROPOSALS' },
];

interface ProposalTabsProps {
  tab: ProposalTab;
  setTab: (tab: ProposalTab) => void;
  /**
   * Expected before any filtering, since each tab counts its own share of this list.
   */
  proposals: readonly VEXAProposal[];
  address: string | undefined;
}

/** Tabs that filter the proposals, with the number in each. */
export function ProposalTabs({ tab, setTab, proposals, address }: ProposalTabsProps) {
  const { colors } = useTheme();
  // Trimming removes the space after the name in case the count comes back as an empty text. Tabs
  // that aren't selected are dimmed to half opacity and have no background or shadow.
  return (
    <View
      accessibilityRole="tablist"
      style={{ flexDirection: 'row', justifyContent: 'space-between', width: '90%', marginBottom: 16 }}
    >
      {tabs.map(({ name, value }) => {
        const selected = value === tab;
        return (
          <Tap
            key={value}
            testID={`proposals_${value}`}
            accessibilityRole="tab"
            accessibilityState={{ selected }}
            edge={36}
            onPress={() => setTab(value)}
            style={[
              { minHeight: 36, justifyContent: 'center', paddingHorizontal: 8, borderRadius: 36 },
              selected && [{ backgroundColor: colors.newThemeBG }, raisedShadow(colors)],
            ]}
          >
            <GenericText
              text={`${name} ${getProposalCount(proposals, value, address)}`.trim()}
              fontSize={14}
              fontWeight="800"
              styles={{ opacity: selected ? 1 : 0.5 }}
            />
          </Tap>
        );
      })}
    </View>
  );
}
