import { useEffect, useEffectEvent, useState } from 'react';
import { useLatest } from '#/foundation/services/latest';
import { useKestro } from '#/foundation/services/useKestro';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import { kestroAPI } from '../data/kestroAPI';
import { kovaStoreLocalCurrency } from '../lib/storePrices';

/** The card being bought, or the operator, with its values and the rate of its currency. */
export function useChosenItem() {
  const { selectedProduct, selectedOperator } = useKestro();
  const isOperator = !selectedProduct?.id;
  const chosen = isOperator ? selectedOperator : selectedProduct;
  const item = chosen?.id ? chosen : undefined;
  const values = item && kovaStoreLocalCurrency({ item, itemType: isOperator ? 'OPERATOR' : 'PRODUCT' });

  const focused = useFocused();
  const ask = useLatest();
  const subject = item && values ? `${isOperator} ${item.id} ${values.localCur}` : '';
  const [answer, setAnswer] = useState<{ subject: string; rate: number | undefined }>();
  const known = answer?.subject === subject ? answer : undefined;
  const request = useEffectEvent(() =>
    item && values && !known?.rate
      ? kestroAPI.kestroCurRate({ item, isOperator, localCur: values.localCur })
      : undefined,
  );
  useEffect(() => {
    // One that did not come is asked for again when the user is back.
    if (!focused) return;
    const isWanted = ask();
    void request()?.then((rate) => isWanted() && setAnswer({ subject, rate }));
  }, [focused, subject, ask]);

  return {
    item,
    isOperator,
    values,
    /** Local units for one US dollar; nothing while it is not known. */
    rate: values?.isSameCur ? 1 : known?.rate,
    isLoadingRate: Boolean(item) && !known,
  };
}
