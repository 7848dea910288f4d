/*
 * Lists the regional plans of the selected operator. A tap writes the operator back to the shared
 * selection with the plan attached as its region, then opens the screen for picking a value. Both
 * ways of cancelling drop the operator and go back.
 */
import { ImageUri } from '#/assets/pictures';
import { useKestro } from '#/foundation/services/useKestro';
import { useLang } from '#/foundation/services/useLang';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useStoreFrame } from '../entry/useStoreFrame';

/** Selects one of the regional plans of an operator. */
export default function KestroOperatorRegion({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { selectedOperator: operator, setSelectedOperator } = useKestro();
  const cancel = (): void => {
    setSelectedOperator(null);
    Navigation.goToBack(navigation);
  };
  // The operator is null once cancel has run, and the screen may render again before it is gone,
  // hence the empty object.
  const { denomination } = operator ?? {};
  // Regional plans are read from fixed denominations only; for another type the list is empty.
  const plans = denomination?.type === 'FIXED' ? denomination.geographicalRechargePlans : undefined;
  return (
    <MainContainer
      {...useStoreFrame({ mainHeading: 'Select Region', subHeading: operator?.name, leftAction: cancel })}
      topBar="default"
      content={
        <MainList
          showSearch={false}
          list={(plans ?? []).map((plan, index) => ({
            img: { uri: operator?.imageUrl },
            imgNotRound: true,
            imgFullSize: true,
            t1: plan.locationName,
            icon: ImageUri.arrowForwardSmall,
            iconRTL: true,
            tintRightIcon: colors.primaryText,
            testId: `${operator?.name}_${index}`,
            action: () => {
              // Also narrows the type, so that the spread below surely copies a real operator.
              if (!operator?.id) return;
              // Suppliers send the values unsorted.
              const fixedRecipient = [...(plan.fixedRecipient ?? [])].sort((a, b) => a - b);
              // The sort above works on a copy, so the plan in the shared state keeps its order.
              // Its numeric comparator turns [100, 20, 5] into [5, 20, 100]; the default order
              // compares text and would leave 100 first. The operator is stored before navigating
              // because the next screen works from the selection.
              setSelectedOperator({ ...operator, selectedRegion: { ...plan, fixedRecipient } });
              Navigation.goToKestroItemSelector(navigation);
            },
          }))}
        />
      }
      footerButtons={{ main: { text: langText.Cancel, action: cancel, testId: 'store_region_cancel' } }}
    />
  );
}
