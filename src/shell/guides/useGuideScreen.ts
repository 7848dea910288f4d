/*
 * Picks a guide by its name and builds it from the current colours, texts and navigation. The
 * builders are plain functions, so the hooks are called here and their results passed on in the
 * context.
 */
import { useMemo } from 'react';
import { useLang } from '#/foundation/services/useLang';
import { useColors } from '#/ui/atoms/useTheme';
import { Navigation } from '#/ui/navigation/Navigation';
import { fendoxGuide, parvantaGuide, vexaGuide } from './appGuides';
import { backupDone } from './backupDone';
import type { Guide, GuideContext } from './guide';
import { startGuide } from './startGuide';

/**
 * `satisfies` checks every builder but keeps the exact keys, from which `GuideName` is derived.
 */
const guides = {
  get_started: startGuide,
  backup_done: backupDone,
  fendox: fendoxGuide,
  parvanta: parvantaGuide,
  vexa: vexaGuide,
} satisfies Record<string, (context: GuideContext) => Guide>;

export type GuideName = keyof typeof guides;

/** Links can name an unknown guide or none. Then the only way on is the launcher. */
const noGuide = ({ navigation }: GuideContext): Guide => ({
  screens: [],
  leave: () => Navigation.goToAppScreen(navigation),
});

export function useGuideScreen({
  navigation,
  guideName,
  socialType,
}: Pick<GuideContext, 'navigation' | 'socialType'> & { guideName?: GuideName }): Guide {
  const colors = useColors();
  const { langText } = useLang();
  // Keeps the same guide object between renders until an input changes; a new language or theme
  // builds it again.
  return useMemo(() => {
    // The type of `guideName` is no guarantee at run time, hence the fallback for a name without
    // an entry.
    const guide = (guideName && guides[guideName]) ?? noGuide;
    return guide({ navigation, colors, langText, socialType });
  }, [guideName, navigation, colors, langText, socialType]);
}
