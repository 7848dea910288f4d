/*
 * Offers the fixed values of the chosen card or operator as radio rows and keeps the tapped one in
 * local state. The shared Kestro selection receives it only when the Select button is pressed.
 * From there an operator leads to the phone number screen, and a card to the token list. Leaving
 * through the header action undoes the selection that led here.
 */
import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { tokenListOpenFrom } from '#/foundation/constants';
import { useKestro } from '#/foundation/services/useKestro';
import { useLang } from '#/foundation/services/useLang';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useChosenItem } from '../entry/useChosenItem';
import { useStoreFrame } from '../entry/useStoreFrame';
import { valueLine } from '../lib/amounts';
import { describedAs } from '../lib/texts';

/** Selects one of the fixed values of a card or a top-up. */
export default function KestroItemSelector({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { item, isOperator, values, rate } = useChosenItem();
  const { selectedOperator, setSelectedAmount, setSelectedOperator, setSelectedProduct } = useKestro();
  // Rows are compared with this by value, not by index, so two equal values would both appear
  // checked. While it is undefined, the Select button stays disabled.
  const [chosen, choose] = useState<number>();

  // An operator with a selected region stays selected, because the region screen builds its list
  // of plans from that operator and would be empty without it. An operator without a region is
  // cleared together with the product.
  const cancel = (): void => {
    setSelectedProduct(null);
    if (!selectedOperator?.selectedRegion) setSelectedOperator(null);
    Navigation.goToBack(navigation);
  };
  // The local choice is cleared after it is stored. If this screen stays mounted below the next
  // one, coming back shows no checked row and a disabled button.
  const goOn = (): void => {
    setSelectedAmount(chosen ?? null);
    choose(undefined);
    if (isOperator) Navigation.goToKestroSelectPhone(navigation);
    else Navigation.goToActiveTokens(navigation, { isFrom: tokenListOpenFrom.fromKestroOrder });
  };
  // Only operators with fixed values have these descriptions. A selected region replaces the
  // operator's own denomination as their source, so that the texts belong to the same plan as the
  // values.
  const descriptions =
    isOperator && item?.denomination?.type === 'FIXED'
      ? (item.selectedRegion ?? item.denomination).fixedRecipientDescriptions
      : undefined;
  return (
    <MainContainer
      {...useStoreFrame({ mainHeading: 'Select Item', subHeading: values?.name, leftAction: cancel })}
      content={
        <MainList
          testId="store_item"
          showSearch={false}
          list={(values?.isFixed ? (values.denominations?.fixedRecipient ?? []) : []).map((value, index) => ({
            img: value === chosen ? ImageUri.radioChecked : ImageUri.radioUnchecked,
            tintMainImg: colors.primaryText,
            imgNotRound: true,
            buttonBackgroundColor: value === chosen ? colors.newThemeBG : colors.shadedBG,
            t1: valueLine(value, { currency: values?.localCur ?? 'USD', rate }),
            t2: describedAs(descriptions, value),
            icon: item?.imageUrl ? { uri: item.imageUrl } : undefined,
            iconNotRound: true,
            iconFullSize: true,
            heightFlexible: true,
            testId: `store_item_${index}`,
            action: () => choose(value),
          }))}
        />
      }
      footerButtons={{
        main: {
          text: langText.Select,
          action: goOn,
          disabled: chosen === undefined,
          testId: 'store_item_select',
        },
      }}
    />
  );
}
