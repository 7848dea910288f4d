/*
 * Turns the buyer's selection into one item with its amounts and exchange rate. The shared
 * selection decides between card and operator, the item's values give the local currency, and a
 * rate is requested only when both item and currency are known.
 */
import { useKestro } from '#/foundation/services/useKestro';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';
import { kestroAPI } from '../data/kestroAPI';
import { kovaStoreLocalCurrency } from '../lib/storePrices';

/** The selected card or operator, with its amounts and exchange rate. */
export function useChosenItem() {
  const { selectedProduct, selectedOperator } = useKestro();
  // Also true if nothing is selected. A product with an id wins over a selected operator.
  const isOperator = !selectedProduct?.id;
  const chosen = isOperator ? selectedOperator : selectedProduct;
  const item = chosen?.id ? chosen : undefined;
  const values = item && kovaStoreLocalCurrency({ item, itemType: isOperator ? 'OPERATOR' : 'PRODUCT' });

  const localCur = values?.localCur;
  // The key holds all that the request depends on, for example "true 7 AED" for operator 7 with
  // amounts in AED.
  const { answer: rate, isLoading } = useVisitAnswer(
    item && localCur && `${isOperator} ${item.id} ${localCur}`,
    async () => (item && localCur ? kestroAPI.kestroCurRate({ item, isOperator, localCur }) : undefined),
    { keepsFormer: true },
  );

  return {
    item,
    isOperator,
    values,
    /** Local currency units per US dollar; undefined while unknown. */
    rate: values?.isSameCur ? 1 : rate,
    isLoadingRate: isLoading,
  };
}
