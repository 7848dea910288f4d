import type { ReactNode } from 'react';
import type { SocialType } from '#/foundation/types';
import type { LangText } from '#/i18n/keys';
import type { ThemeColors } from '#/ui/atoms/themes';
import type { StackNavigation } from '#/ui/navigation/screens';
import type { TextPart } from '../splash/TextParts';

interface GuideButton {
  text: string;
  action: () => void;
}

export interface GuideSlide {
  topContent: ReactNode;
  headingText?: readonly TextPart[];
  descriptionText: string;
  /** By default the button opens the next slide. */
  mainButton?: GuideButton;
  skipButton?: GuideButton;
  hideBrandingLogo?: boolean;
}

export interface Guide {
  screens: readonly GuideSlide[];
  /** Called by the back key on the first slide. Without it, the key does nothing there. */
  leave?: () => void;
}

export interface GuideContext {
  navigation: StackNavigation;
  colors: ThemeColors;
  langText: LangText;
  socialType?: SocialType;
}
