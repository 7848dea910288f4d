/*
 * Shows banners and a slider, and writes out what their callbacks did. The count of runs and the
 * list of reported slides are texts with test ids, so it can be seen whether a press or a swipe
 * was reported once, twice or not at all. The index of the slide lives here: it goes down to the
 * slider and comes back through `setIndex`.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { GenericText } from '../../atoms/GenericText';
import { MainButton } from '../../atoms/MainButton';
import { useTheme } from '../../atoms/useTheme';
import { MainSlider } from '../../lists/MainSlider';
import { TopBanner } from '../../lists/TopBanner';
import { Shown } from '../Shown';

/**
 * Imitates work that takes time; the promise always resolves.
 */
const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

export function Banners() {
  const { colors } = useTheme();
  // Runs from 0 to 2 for the three slides. The Next button stays at the last one, as Math.min(2 +
  // 1, 2) is 2.
  const [slide, setSlide] = useState(0);
  const [told, tell] = useState('');
  const [runs, setRuns] = useState(0);
  return (
    <>
      <Shown as="TopBanner">
        <TopBanner
          banners={[
            {
              t1: 'Purevia: Track Portfolio',
              t2: 'Track your assets in one place.',
              icon: ImageUri.closeIcon,
              iconSize: 16,
              // Takes 0.3 s and leaves `runs` alone, so if a tap on the icon also set off the
              // banner, the count would show it.
              iconAction: () => wait(300),
              onPress: async () => {
                // Counted before the wait, so a second run that starts within that second shows up
                // at once. The updater form keeps both even if they come before the next render.
                setRuns((count) => count + 1);
                await wait(1000);
              },
              testId: 'banner_task',
            },
            { t1: 'Rewards', t2: 'This month', t3: '$1,250', t4: '+4 %', testId: 'banner_figure' },
          ]}
        />
        <GenericText text={`Runs: ${runs}`} testId="banner_runs" />
      </Shown>
      <Shown as="TopBanner under maintenance">
        <TopBanner
          banners={[
            {
              t1: 'KOVA Store under maintenance',
              t2: 'This module is under maintenance kindly proceed with caution or check again later.',
              backgroundColor: '#c0c079',
            },
          ]}
        />
      </Shown>
      <Shown as="MainSlider">
        <MainSlider
          bannersCount={3}
          bannerIndex={slide}
          setIndex={(index) => {
            setSlide(index);
            // Appends to the earlier reports: slides 1, 2 and 1 leave "121". The Next button sets
            // the slide without writing here, so what appears comes from the slider.
            tell(`${told}${index}`);
          }}
          slideItem={(index) => (
            <View
              testID="slide"
              style={{
                height: 120,
                alignItems: 'center',
                justifyContent: 'center',
                borderRadius: 16,
                backgroundColor: colors.shadedBG,
              }}
            >
              <GenericText text={`Slide ${index}`} fontSize={24} fontWeight="800" />
            </View>
          )}
        />
        <GenericText text={told} testId="told_slides" />
        <MainButton text="Next" onPress={() => setSlide(Math.min(slide + 1, 2))} />
      </Shown>
    </>
  );
}
