import { ImageUri } from '#/assets/pictures';
import { pictureSource } from '#/foundation/display';
import type { ThemeColors } from '../atoms/themes';
import type { listButtonObj } from './listButtonObj';

/** A coin with its chain as a badge, for a row. Missing pictures become a plain circle. */
export function coinPictures(
  coin: string | undefined,
  chain: string | undefined,
  { listBorder }: Pick<ThemeColors, 'listBorder'>,
): Pick<listButtonObj, 'img' | 'tintMainImg' | 'imgS' | 'tintImgS'> {
  const [logo, badge] = [pictureSource(coin), pictureSource(chain)];
  return {
    img: logo ?? ImageUri.logoPlaceholderCircle,
    tintMainImg: logo ? undefined : listBorder,
    imgS: badge ?? ImageUri.logoPlaceholderCircle,
    tintImgS: badge ? undefined : listBorder,
  };
}
