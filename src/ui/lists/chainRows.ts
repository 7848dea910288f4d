/*
 * Builds the rows of a chain filter: one for all chains, followed by one for each chain in the
 * given order. An undefined chain stands for "all" both in the selection and in what `choose`
 * receives, so the two match without a special value.
 */
import { ImageUri } from '#/assets/pictures';
import { logoUri } from '#/foundation/display';
import type { SupportedChain } from '#/foundation/types';
import type { ThemeColors } from '../atoms/themes';
import { choiceRow } from './choiceRow';
import type { listButtonObj } from './listButtonObj';

interface ChainRowsProps {
  chains: readonly SupportedChain[] | undefined;
  /** Undefined: all chains. */
  chainSelected: number | undefined;
  choose: (chain: number | undefined) => void;
  all: string;
  colors: ThemeColors;
}

export function chainRows({ chains = [], chainSelected, choose, all, colors }: ChainRowsProps): listButtonObj[] {
  // Without chains there is no "all" row either.
  if (chains.length === 0) return [];
  return [
    {
      ...choiceRow(chainSelected === undefined, colors),
      img: ImageUri.chainFilterIcon,
      tintMainImg: colors.primaryText,
      imgNotRound: true,
      t1: `${all} Mainnets`,
      action: () => choose(undefined),
      testId: 'chain_all',
    },
    ...chains.map(({ chainValueForMob, name, icon }) => ({
      ...choiceRow(chainValueForMob === chainSelected, colors),
      img: { uri: logoUri(icon) },
      t1: name,
      action: () => choose(chainValueForMob),
      testId: `chain_${chainValueForMob}`,
    })),
  ];
}
