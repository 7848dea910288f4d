import { ImageUri } from '#/assets/pictures';
import { pictureSource } from '#/foundation/display';
import type { ThemeColors } from '#/ui/atoms/themes';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import type { ZakatAsset } from '../lib/zakat';

/** Picture of an asset in a list row. Only coins keep their own colours, others get the text colour. */
export const assetPicture = ({ icon, name }: ZakatAsset, colors: ThemeColors): listButtonObj => ({
  img: pictureSource(icon) ?? ImageUri.stableToken,
  imgNotRound: true,
  imgFullSize: true,
  tintMainImg: name ? undefined : colors.primaryText,
});
