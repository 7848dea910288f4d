import type { ThemeColors } from '../atoms/themes';
import type { listButtonObj } from './listButtonObj';

/** A row to choose from. The selected one has a thicker border. */
export const choiceRow = (
  isChosen: boolean,
  { primaryText, listBorder, shadedBG }: ThemeColors,
): Pick<listButtonObj, 'style' | 'selected'> => ({
  selected: isChosen,
  style: {
    marginTop: 8,
    borderRadius: 12,
    borderWidth: isChosen ? 3 : 1,
    // Rows have no top border of their own.
    borderTopWidth: isChosen ? 3 : 1,
    borderColor: isChosen ? primaryText : listBorder,
    backgroundColor: shadedBG,
  },
});
