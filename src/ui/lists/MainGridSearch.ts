import type { gridObj } from './gridObj';

interface TileSearch {
  data: readonly (gridObj | null | undefined)[];
  searchValue: string;
  /** Called with a tile's name after its own action. */
  eventName?: (name: string | undefined) => void;
  /** The text of the only tile if nothing is found. */
  noItemsText: string;
}

/** The tiles with this text in their name or details, whatever its case. */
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
