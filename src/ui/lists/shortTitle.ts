import { shortenText } from '#/foundation/display';
import type { listButtonObj } from './listButtonObj';

/** How many characters fit into a row. */
const room = 35;
const pictureWeight = 4;

/**
 * The title of a row. Words can wrap, but an address or a long name would push its neighbours away: if the row is too
 * short for all of them, only its start and end are shown. `growth` is the scale of the system font.
 */
export function shortTitle(row: listButtonObj, growth = 1): string {
  const { t1 = '', t3 = '', label = '', labelBelow, img, icon, heightFlexible, t1Large } = row;
  const pictures = (img ? pictureWeight : 0) + (icon ? pictureWeight : 0);
  const excess = t1.length + t3.length + (labelBelow ? 0 : label.length / 1.5) + pictures + 1 - room / growth;
  if (heightFlexible || t1Large || excess < 0 || t1.includes(' ')) return t1;
  const kept = Math.floor((t1.length - excess) / 2);
  return kept > 0 ? shortenText(t1, kept) : '...';
}
