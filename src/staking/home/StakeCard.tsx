/*
 * Turns the locked amount and the list of buttons it is given into a card, adding the value in the
 * user's currency and the countdown of the phase. It decides nothing about staking itself: the
 * parent chooses the buttons and their actions. Button positions are registered for the guided
 * tours under their testID.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { numAdj } from '#/foundation/format/numbers';
import { unknown, worthText } from '#/foundation/format/worth';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { GenericText } from '#/ui/atoms/GenericText';
import { Icon } from '#/ui/atoms/Icon';
import { MainButton } from '#/ui/atoms/MainButton';
import { useTheme } from '#/ui/atoms/useTheme';
import { useTutorial } from '#/ui/tours/useTutorial';
import { currentPhase } from '../lib/cycle';
import { Card } from '../parts/Card';
import { useKOVAPrice } from './useKOVAPrice';

/**
 * One button of the card; the card only lays it out and calls its action.
 */
export interface StakeButton {
  text: string;
  /**
   * Passed on to MainButton as it is; left out for the less prominent action.
   */
  solid?: boolean;
  action: () => void;
  /** Also used by the guided tours. */
  testID: string;
}

interface StakeCardProps {
  /** Undefined until it is known. */
  locked: number | undefined;
  /** Undefined until they are known. Their space is reserved. */
  buttons: readonly StakeButton[] | undefined;
}

/** The locked KOVA, the time left in the current phase, and the action buttons. */
export function StakeCard({ locked, buttons }: StakeCardProps) {
  const { primaryText } = useTheme().colors;
  const { langText } = useLang();
  const { curISO, curRate } = useCur();
  const { tutorialRegister } = useTutorial();
  const price = useKOVAPrice();
  // A locked amount of 0 is known and has a worth of 0, so it is compared with undefined, while a
  // missing price makes the worth unknown. For example, 200 KOVA at a price of 0.5 are handed over
  // as 100, together with the rate and sign of the chosen currency.
  const worth = worthText(price && locked !== undefined ? locked * price : undefined, {
    sign: `${curISO} `,
    rate: curRate,
  });
  // Two buttons get a width of 48 each, and a single one gets 100. An empty list of buttons counts
  // as known, so no space is reserved for it; that happens only while the list is undefined. The
  // testID is also the React key, so it must be unique within the card.
  return (
    <Card testID="vexa_stake" style={{ marginBottom: 0 }}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 12 }}>
        <Icon image={ImageUri.vexaAppIcon} size={36} tintColor={primaryText} />
        <GenericText text={fluent(`KOVA ${langText.Stake}`)} fontSize={16} fontWeight="600" />
      </View>
      <View style={{ flexDirection: 'row', alignItems: 'flex-end', gap: 12 }}>
        <Icon image={ImageUri.stackKovaIcon} size={36} />
        <View style={{ flex: 1 }}>
          <GenericText
            text={`KOVA ${locked === undefined ? unknown : numAdj.c(locked)}`}
            fontSize={24}
            fontWeight="800"
            testId="vexa_locked"
          />
          <GenericText text={worth} />
        </View>
        <View style={{ alignItems: 'flex-end' }}>
          <GenericText text={currentPhase().countdown} fontSize={16} fontWeight="800" left={false} />
          <GenericText text={langText.time_remaining} left={false} />
        </View>
      </View>
      <View style={{ flexDirection: 'row', justifyContent: 'space-between', minHeight: buttons ? 0 : 60 }}>
        {buttons?.map(({ text, solid, action, testID }) => (
          <MainButton
            key={testID}
            testID={testID}
            small
            buttonWidth={buttons.length > 1 ? 48 : 100}
            solid={solid}
            text={text}
            onPress={action}
            onLayout={(event) => tutorialRegister(testID, event)}
          />
        ))}
      </View>
    </Card>
  );
}
