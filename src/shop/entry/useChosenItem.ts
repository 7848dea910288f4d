import { useKestro } from '#/foundation/services/useKestro';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';
import { kestroAPI } from '../data/kestroAPI';
import { kovaStoreLocalCurrency } from '../lib/storePrices';

/** The card being bought, or the operator, with its values and the rate of its currency. */
export function useChosenItem() {
  const { selectedProduct, selectedOperator } = useKestro();
  const isOperator = !selectedProduct?.id;
  const chosen = isOperator ? selectedOperator : selectedProduct;
  const item = chosen?.id ? chosen : undefined;
  const values = item && kovaStoreLocalCurrency({ item, itemType: isOperator ? 'OPERATOR' : 'PRODUCT' });

  const localCur = values?.localCur;
  const { answer: rate, isLoading } = useVisitAnswer(
    item && localCur && `${isOperator} ${item.id} ${localCur}`,
    async () => (item && localCur ? kestroAPI.kestroCurRate({ item, isOperator, localCur }) : undefined),
    { keepsFormer: true },
  );

  return {
    item,
    isOperator,
    values,
    /** Local units for one US dollar; nothing while it is not known. */
    rate: values?.isSameCur ? 1 : rate,
    isLoadingRate: isLoading,
  };
}
