/*
 * Starts a two-step tour and registers the element that its second step points at. A press hands
 * over the steps first and then mounts the element anew, whose layout event registers it again for
 * the tour just started.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { setIsDeveloper } from '#/foundation/services/useStaging';
import { GenericText } from '../../atoms/GenericText';
import { MainButton } from '../../atoms/MainButton';
import { useTutorial } from '../../tours/useTutorial';
import { setTutorialTour } from '../../tours/useTutorialData';
import { Shown } from '../Shown';

/**
 * Links the second step to the element, so both have to use this same id.
 */
const anchor = 'gallery_anchor';

export function Tours() {
  const { tutorialRegister } = useTutorial();
  // Counts the starts. It makes each tour's id differ from the last, and as the `key` of the
  // element it makes React mount a new one, which fires `onLayout` again.
  const [starts, setStarts] = useState(0);
  const start = () => {
    setIsDeveloper(true);
    setTutorialTour({
      id: `gallery ${starts}`,
      steps: [
        { id: 'welcome', placement: 'center', text: 'Welcome. This tour has two steps.' },
        { id: anchor, text: 'It points at things on the page.', isLast: true },
      ],
    });
    // A tour forgets all positions, so this element is laid out again.
    setStarts(starts + 1);
  };
  return (
    <Shown as="TutorialOverlay">
      <MainButton solid text="Start a tour" onPress={start} />
      <View key={starts} onLayout={(event) => tutorialRegister(anchor, event)} style={{ marginTop: 24 }}>
        <GenericText text="Something to know" fontSize={16} />
      </View>
    </Shown>
  );
}
