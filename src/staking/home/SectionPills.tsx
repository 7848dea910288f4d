/*
 * Draws a fixed table of sections as a row of tabs and reports taps. It keeps no state: the parent
 * owns the selected section, and a tap shows only once the parent passes the new one back.
 */
import { View } from 'react-native';
import { GenericText } from '#/ui/atoms/GenericText';
import { Tap } from '#/ui/atoms/Tap';
import { useTheme } from '#/ui/atoms/useTheme';

export type Section = 'STAKING' | 'SESSION' | 'VOTING' | 'DOCS';

/**
 * The order here is the order on screen. The value is also the React key and the end of the
 * testID, as in `vexa_STAKING`.
 */
const sections: readonly { label: string; value: Section }[] = [
  { label: 'Staking', value: 'STAKING' },
  { label: 'Session', value: 'SESSION' },
  { label: 'Voting', value: 'VOTING' },
  { label: 'Docs', value: 'DOCS' },
];

/**
 * Also the corner radius: anything above half the height, here 18, gives fully round ends.
 */
const height = 36;

interface SectionPillsProps {
  section: Section;
  setSection: (section: Section) => void;
}

/** Tabs for the sections of the staking home screen. */
export function SectionPills({ section, setSection }: SectionPillsProps) {
  const { clear, newThemeColor, shadedBG } = useTheme().colors;
  return (
    <View
      accessibilityRole="tablist"
      style={{ flexDirection: 'row', justifyContent: 'space-between', gap: 8, width: '90%', marginBottom: 16 }}
    >
      {sections.map(({ label, value }) => {
        // The border is equally wide in both states and only changes colour, so selecting a tab
        // doesn't shift the row.
        const selected = value === section;
        return (
          <Tap
            key={value}
            testID={`vexa_${value}`}
            accessibilityRole="tab"
            accessibilityState={{ selected }}
            edge={height}
            onPress={() => setSection(value)}
            style={{
              flexGrow: 1,
              alignItems: 'center',
              justifyContent: 'center',
              minHeight: height,
              paddingHorizontal: 8,
              borderWidth: 2,
              borderRadius: height,
              borderColor: selected ? newThemeColor : shadedBG,
              backgroundColor: selected ? clear : shadedBG,
            }}
          >
            <GenericText text={label} fontSize={14} fontWeight="800" />
          </Tap>
        );
      })}
    </View>
  );
}
