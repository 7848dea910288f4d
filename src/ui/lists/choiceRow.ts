import type { ThemeColors } from '../atoms/themes';
import type { listButtonObj } from './listButtonObj';

/** A row among others to choose from; the chosen one has a stronger edge. */
export const choiceRow = (
  isChosen: boolean,
  { primaryText, listBorder, shadedBG }: ThemeColors,
): Pick<listButtonObj, 'style' | 'selected'> => ({
  selected: isChosen,
  style: {
    marginTop: 8,
    borderRadius: 12,
    borderWidth: isChosen ? 3 : 1,
    // Rows have none of their own at the top.
    borderTopWidth: isChosen ? 3 : 1,
    borderColor: isChosen ? primaryText : listBorder,
    backgroundColor: shadedBG,
  },
});
