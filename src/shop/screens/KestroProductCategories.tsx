/*
 * Lets the user switch gift card categories on and off. Changes go to the shared selection at
 * once, so the Filter button merely returns to the previous screen. The selection is kept from
 * being empty: an empty one is filled with all categories, and switching off the last one is
 * refused.
 */
import { useEffect } from 'react';
import { ImageUri } from '#/assets/pictures';
import type { KestroCategory } from '#/foundation/records/store';
import { useKestro } from '#/foundation/services/useKestro';
import { useLang } from '#/foundation/services/useLang';
import { showToast } from '#/foundation/toast';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useStoreFrame } from '../entry/useStoreFrame';
import { toggled } from '../lib/shelves';

/** Selects the categories of gift cards to show. */
export default function KestroProductCategories({ navigation }: ScreenProps) {
  const { langText } = useLang();
  const { storeCategories, selectedCategories, setSelectedCategories } = useKestro();
  // True only once there are categories to select. Without the second condition, the effect would
  // write an empty list over an empty list while none are known.
  const isEmpty = selectedCategories.length === 0 && storeCategories.length > 0;
  useEffect(() => {
    if (isEmpty) setSelectedCategories(storeCategories);
  }, [isEmpty, storeCategories, setSelectedCategories]);

  const toggle = (category: KestroCategory): void => {
    // A missing result means the change was refused, so the selection stays and a toast says why.
    // If the last category could be removed, the effect above would select all of them again, and
    // one tap would tick every row.
    const next = toggled(selectedCategories, category);
    if (next) setSelectedCategories(next);
    else showToast(langText.one_category_min);
  };
  const frame = useStoreFrame({ mainHeading: langText.select_categories });
  return (
    <MainContainer
      {...frame}
      content={
        <MainList
          testId="store_category"
          showSearch={false}
          list={storeCategories.map((category) => ({
            t1: category.name,
            icon: selectedCategories.some(({ id }) => id === category.id)
              ? ImageUri.enabledIcon
              : ImageUri.disabledIcon,
            action: () => toggle(category),
          }))}
        />
      }
      footerButtons={{
        light: {
          text: langText.Reset,
          // Resetting means everything selected, the same state the effect produces for an empty
          // selection.
          action: () => setSelectedCategories(storeCategories),
          testId: 'store_categories_reset',
        },
        main: {
          text: langText.Filter,
          action: () => Navigation.goToBack(navigation),
          testId: 'store_categories_filter',
        },
      }}
    />
  );
}
