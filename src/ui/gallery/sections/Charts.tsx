/*
 * Gives the chart components fixed sizes and data, so that a change in their drawing stands out.
 * For the line charts, GraphPoints first turns numbers into points and GenericCanvas then draws
 * them; the other charts take their figures directly.
 */
import { View } from 'react-native';
import { useTheme } from '../../atoms/useTheme';
import { Dial } from '../../charts/Dial';
import { DualColourChart } from '../../charts/DualColourChart';
import { GenericCanvas } from '../../charts/GenericCanvas';
import { GraphPoints } from '../../charts/graph';
import { IndicatorCircle } from '../../charts/IndicatorCircle';
import { prices } from '../samples';
import { Shown } from '../Shown';

export function Charts() {
  const { colors } = useTheme();
  // Used for the large chart and the first small one, so the same day can be compared at both
  // sizes.
  const series = { data: prices, close: true };
  // Each size is spread into both GraphPoints and GenericCanvas. The two have to agree, since
  // points computed for one box wouldn't fit a canvas of another size.
  const large = { width: 350, height: 124 };
  const small = { width: 64, height: 24 };
  // The series [1, 1] is the edge case: its lowest and highest values are equal, which leaves a
  // range of 0 to scale by. The circle gets 90 of 120, three quarters of its total.
  return (
    <>
      <Shown as="GenericCanvas">
        <GenericCanvas
          {...large}
          outlineColor={colors.greenText}
          points={GraphPoints({ ...large, ...series, gapVertical: 24 })}
        />
      </Shown>
      <Shown as="GenericCanvas: small, falling, flat">
        <View style={{ flexDirection: 'row', gap: 24 }}>
          <GenericCanvas
            {...small}
            outlineColor={colors.greenText}
            points={GraphPoints({ ...small, ...series, gapVertical: 4 })}
          />
          <GenericCanvas
            {...small}
            outlineColor={colors.redText}
            points={GraphPoints({ ...small, data: [5, 4, 4.5, 3, 2.4, 1], gapVertical: 4 })}
          />
          <GenericCanvas
            {...small}
            outlineColor={colors.newThemeColor}
            points={GraphPoints({ ...small, data: [1, 1], gapVertical: 4 })}
          />
        </View>
      </Shown>
      <Shown as="IndicatorCircle">
        <IndicatorCircle
          size={180}
          strokeWidth={1}
          progressStrokeWidth={10}
          progressTime={90}
          totalTime={120}
          textTop="Qibla 28°"
          textLabel="ISHA"
          textBottom="0.5 Hours"
        />
      </Shown>
      <Shown as="Dial">
        <Dial percent={86} width={304} />
      </Shown>
      <Shown as="DualColourChart">
        <DualColourChart
          colors={colors}
          width={350}
          height={150}
          graphPoints={prices}
          colourTop={colors.greenText}
          colourBottom={colors.redText}
          startTime={0}
          endTime={0}
          fill
        />
      </Shown>
    </>
  );
}
