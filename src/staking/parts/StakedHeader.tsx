/*
 * Stacks the staking picture, a caption and a large amount, without any state or calculation.
 */
import { ImageUri } from '#/assets/pictures';
import { GenericText } from '#/ui/atoms/GenericText';
import { Picture } from '#/ui/atoms/Picture';

interface StakedHeaderProps {
  name: string;
  /**
   * Shown as it is, so the caller formats the number and adds the unit, as in 'vKOVA' plus the
   * weight.
   */
  figure: string;
}

/** Picture of staked coins, with a name and an amount. */
export const StakedHeader = ({ name, figure }: StakedHeaderProps) => (
  <>
    <Picture source={ImageUri.totalStakedKOVA} resizeMode="contain" style={{ width: 120, height: 72 }} />
    <GenericText text={name} styles={{ marginTop: 8 }} />
    <GenericText text={figure} fontSize={20} fontWeight="800" styles={{ marginBottom: 16 }} />
  </>
);
