import type { gridObj } from './gridObj';

interface TileSearch {
  data: readonly (gridObj | null | undefined)[];
  searchValue: string;
  /** Told the name of a tile after its own action. */
  eventName?: (name: string | undefined) => void;
  /** What the one tile says that stands there when no other does. */
  noItemsText: string;
}

/** The tiles with a text in their name or details, whatever its case. */
export function MainGridSearch({ data, searchValue, eventName, noItemsText }: TileSearch): gridObj[] {
  const needle = searchValue.toLowerCase();
  const found = data.flatMap((tile) => {
    if (!tile || ![tile.name, tile.details].some((text = '') => text.toLowerCase().includes(needle))) return [];
    const action = () => {
      tile.action?.();
      eventName?.(tile.name);
    };
    return [{ ...tile, action: tile.action || eventName ? action : undefined }];
  });
  return found.length > 0 ? found : [{ name: noItemsText }];
}
