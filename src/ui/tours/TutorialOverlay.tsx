/*
 * Draws the active tour step over the app: a dimmed layer, an outline around the step's element
 * and a bubble with text and buttons. The step and the registered elements come from the tutorial
 * data. The element is measured in the window, and the bubble is placed from that area. Presses
 * only call tutorialNext or tutorialSkip, and the changed data then bring the next step here.
 * Centred steps have no element and skip the measuring.
 */
import { useEffect, useState } from 'react';
import { Animated, Modal, Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useLang } from '#/foundation/services/useLang';
import { useStaging } from '#/foundation/services/useStaging';
import type { TutorialStep } from '#/foundation/store/sections/tutorial';
import { useLatest } from '#/foundation/timing/latest';
import type { LangText } from '#/i18n/keys';
import { GenericText } from '../atoms/GenericText';
import { fade } from '../atoms/motion';
import { Tap } from '../atoms/Tap';
import { useTheme } from '../atoms/useTheme';
import { placeBubble, type Area } from './bubble';
import { tutorialNext, tutorialSkip } from './useTutorial';
import { useTutorialData } from './useTutorialData';

/**
 * Steps whose bubble goes above the element, as the footer leaves no room below it. This list
 * decides it, not the step's placement, of which only 'center' matters here.
 */
const footerSteps = ['footer_nav_wallet', 'footer_nav_apps', 'footer_nav_settings'];

/** The position of the current step's element. The last known one is used while the next is being measured. */
function useAnchorArea(): Area | undefined {
  const { anchors, isActive, activeStep } = useTutorialData();
  const [area, setArea] = useState<Area>();
  // Undefined for a centred step, and also while the step's element hasn't been registered, for
  // example because its screen is still opening.
  const anchor = isActive && activeStep && activeStep.placement !== 'center' ? anchors[activeStep.id] : undefined;
  const latest = useLatest();
  useEffect(() => {
    // Measuring answers later. By then another step may be current, and its area must not be
    // overwritten by this one.
    const isWanted = latest();
    anchor?.measureInWindow((x, y, width, height) => isWanted() && setArea({ x, y, width, height }));
  }, [anchor, latest]);
  // The stored area outlives its step, so it counts only while there is an element. Otherwise a
  // centred step would get the outline of the step before.
  return anchor && area;
}

interface TutorialOverlayProps {
  loading?: boolean;
  loadingSoft?: boolean;
}

/** Shows the current step of a tour, above everything else. Only for developers. */
export function TutorialOverlay({ loading, loadingSoft }: TutorialOverlayProps) {
  const { isDeveloper } = useStaging();
  const { isActive, activeStep } = useTutorialData();
  const area = useAnchorArea();
  if (!isDeveloper || loading || loadingSoft || !isActive || !activeStep) return null;
  // Waits for an element that is missing or not yet measured. The app stays usable meanwhile, as
  // no layer covers it.
  if (activeStep.placement !== 'center' && !area) return null;
  return <Step step={activeStep} area={area} />;
}

function Step({ step, area }: { step: TutorialStep; area: Area | undefined }) {
  const { colors } = useTheme();
  const window = useWindowDimensions();
  // Created once and kept for all renders. Step also stays mounted from one step to the next, so
  // the fade runs when the overlay appears, not at each step.
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => fade(opacity, 1, 200).start(), [opacity]);

  const above = footerSteps.includes(step.id);
  // Undefined for a centred step, which then has no arrow and uses the centred style.
  const place = area && placeBubble(area, window, above);
  // A triangle made of borders: the left and right ones are transparent, and the one with a width
  // of 12 gives the direction. A top border points down from a bubble above the element, a bottom
  // border points up. It starts in the middle and is moved sideways to the element.
  const arrow = place && (
    <View
      style={[
        styles.arrow,
        above ? { borderTopWidth: 12 } : { borderBottomWidth: 12 },
        { borderTopColor: colors.listBorder, borderBottomColor: colors.listBorder },
        { transform: [{ translateX: place.arrow }] },
      ]}
    />
  );
  // With an area, a press anywhere goes on. A centred step has no such layer, so a press beside
  // its bubble does nothing. The outline is 8 larger than the element on each side: 16 in width
  // and height.
  return (
    <Modal transparent visible animationType="none">
      <Animated.View style={[styles.layer, { opacity }]}>
        {area && (
          <Pressable testID="tutorial_layer" {...forFingers} style={StyleSheet.absoluteFill} onPress={tutorialNext} />
        )}
        {area && (
          <View
            style={[
              styles.outline,
              { left: area.x - 8, top: area.y - 8, width: area.width + 16, height: area.height + 16 },
              { borderColor: colors.newThemeColor },
            ]}
          />
        )}
        <Pressable
          {...forFingers}
          onPress={tutorialNext}
          style={place ? [styles.anchored, { top: place.top }] : styles.centred}
        >
          {!above && arrow}
          <View style={[styles.bubble, { backgroundColor: colors.newThemeBG, borderColor: colors.listBorder }]}>
            <GenericText text={step.text} fontSize={16} />
            <Buttons step={step} />
          </View>
          {above && arrow}
        </Pressable>
      </Animated.View>
    </Modal>
  );
}

/** A larger touch area. Keyboards and screen readers use the buttons. */
const forFingers = { accessible: false, tabIndex: -1 } as const;

/**
 * Centred steps are asked about first, as they open a tour and offer to cancel or begin it. The
 * last step has nothing left to skip, so its only button is Done.
 */
function captions({ placement, isLast }: TutorialStep, { Cancel, lets_go, Skip, Next, Done }: LangText) {
  if (placement === 'center') return { skip: Cancel, next: lets_go };
  return isLast ? { skip: undefined, next: Done } : { skip: Skip, next: Next };
}

function Buttons({ step }: { step: TutorialStep }) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { skip, next } = captions(step, langText);
  return (
    <View style={styles.buttons}>
      {skip && (
        <Tap testID="tutorial_skip" edge={16} onPress={tutorialSkip}>
          <GenericText text={skip} />
        </Tap>
      )}
      <Tap testID="tutorial_next" edge={16} onPress={tutorialNext}>
        <GenericText text={next} fontWeight="700" color={colors.newThemeColor} />
      </Tap>
    </View>
  );
}

/**
 * The outline ignores touches, so a press on the highlighted element reaches the layer below and
 * goes on with the tour.
 */
const styles = StyleSheet.create({
  layer: { flex: 1, justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.55)' },
  outline: { position: 'absolute', borderWidth: 2, borderRadius: 14, pointerEvents: 'none' },
  anchored: { position: 'absolute', left: 0, right: 0, paddingHorizontal: 16 },
  centred: { paddingHorizontal: 16 },
  bubble: { padding: 16, borderWidth: 2, borderRadius: 16 },
  arrow: {
    alignSelf: 'center',
    borderLeftWidth: 12,
    borderRightWidth: 12,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
  },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: 18, marginTop: 12 },
});
