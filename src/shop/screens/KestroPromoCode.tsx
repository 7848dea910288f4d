/*
 * Lets the user type a promo code and has applyPromo try it on the order. The field starts with
 * the name of the order's first discount, if there is one. The footer button runs apply through
 * alone, whose isBusy feeds the frame's soft loader. The boolean from applyPromo picks the toast
 * and decides whether the screen closes.
 */
import { useState } from 'react';
import { useKestro } from '#/foundation/services/useKestro';
import { useLang } from '#/foundation/services/useLang';
import { useAlone } from '#/foundation/timing/alone';
import { showToast, withdrawToasts } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainInput } from '#/ui/inputs/MainInput';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useStoreFrame } from '../entry/useStoreFrame';
import { storeName } from '../lib/texts';
import { applyPromo } from '../order/applyPromo';

/** Applies a promo code to the current order. */
export default function KestroPromoCode({ navigation, route }: ScreenProps<'KESTRO_PROMO_CODE'>) {
  const { langText } = useLang();
  const { preOrderDetails } = useKestro();
  const { alone, isBusy } = useAlone();
  // Without a discount the field starts empty. The initial value counts on the first render alone,
  // so a later change of preOrderDetails doesn't overwrite what the user is typing.
  const [promoCode, setPromoCode] = useState(preOrderDetails?.discount?.[0]?.name ?? '');

  const apply = async (): Promise<void> => {
    // Remove pending messages: they would seem to be about the new code.
    withdrawToasts();
    const isApplied = await applyPromo(promoCode);
    showToast(isApplied ? langText.promo_applied_successfully : langText.promo_not_applied);
    // The user may have left while applyPromo was running; going back then would close a different
    // screen. After a refusal the screen stays, with the code still in the field to correct.
    if (isApplied && navigation.isFocused()) Navigation.goToBack(navigation);
  };
  return (
    <MainContainer
      {...useStoreFrame({
        isESIM: Boolean(route.params?.isESIM),
        prefixHeading: storeName(langText),
        mainHeading: langText.promo_code,
        subHeading: fluent(`${langText.Input} KOVA Store ${langText.promo_code}`),
      })}
      loadingSoft={isBusy}
      content={
        <MainInput
          testID="store_promo"
          smallCorner
          label={langText.promo_code}
          value={promoCode}
          onChangeText={setPromoCode}
        />
      }
      footerButtons={{
        main: {
          text: fluent(`${langText.Apply} ${langText.Promo}`),
          action: () => void alone(apply),
          testId: 'store_promo_apply',
        },
      }}
    />
  );
}
