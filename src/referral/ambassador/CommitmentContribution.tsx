/*
 * Renders one step of the ambassador application: weekly hours as radio buttons, activities as
 * checkboxes, and a free text field for others. The component holds no answers itself. It reads
 * them from the shared form, and a change goes back as a partial update through setFormData, after
 * which the new store value decides what is shown as selected.
 */
import { useLang } from '#/foundation/services/useLang';
import { figure } from '#/ui/atoms/figure';
import { MainInputField } from '#/ui/inputs/MainInputField';
import { Checks, Question, RadioSelector } from './parts';
import { useAmbassadorForm } from './useAmbassadorForm';

/**
 * The keys are what gets stored in formData.weeklyHours; the texts are for display. The buttons
 * follow the order written here because no key is a plain integer. A key such as '5' would be
 * moved to the front by Object.entries.
 */
const hours = { less_than_5: '< 5', '5_to_10': '5-10', more_than_10: '10+' };

export function CommitmentContribution() {
  const { langText } = useLang();
  const { formData, setFormData } = useAmbassadorForm();
  return (
    <>
      <Question text={langText.how_many_hours_per_week}>
        <RadioSelector
          name="commitment"
          items={Object.entries(hours).map(([weeklyHours, text]) => ({
            selected: formData.weeklyHours === weeklyHours,
            text: figure(text),
            // Tapping the middle button stores '5_to_10', which makes the comparison above true
            // for that item and false for the other two.
            action: () => setFormData({ weeklyHours }),
          }))}
        />
      </Question>
      <Question text={langText.which_activities_interested}>
        <Checks
          field="interestedActivities"
          name="activity"
          options={[
            ['content_creation', langText.ambassador_activity_content_creation],
            ['community_building', langText.ambassador_activity_community_building],
            ['local_events', langText.ambassador_activity_local_events],
            ['translation', langText.ambassador_activity_translation],
          ]}
        />
      </Question>
      <Question text={langText.Others}>
        <MainInputField
          testID="other_activities"
          label={langText.list_down_here}
          value={formData.otherActivities}
          onChangeText={(otherActivities) => setFormData({ otherActivities })}
          maxWidthPer={100}
          smallCorner
        />
      </Question>
    </>
  );
}
