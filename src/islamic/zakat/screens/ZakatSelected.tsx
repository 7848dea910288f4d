/*
 * Lists the declared assets, lets the user delete some, and calculates the zakat from the rest.
 * Calculating needs the silver price, so it is requested as soon as the screen opens, and the
 * button waits for that answer or asks again. The list starts from the route parameters and is
 * then kept in local state, and both ways on, to the form and to the verdict, pass on that state
 * so that deletions last.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { numAdj } from '#/foundation/format/numbers';
import { currentCur, restoreCur, useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { useAlone } from '#/foundation/timing/alone';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { calculateZakat, convert, zakatAssetsInfo } from '../lib/zakat';
import { assetPicture } from '../parts/assetPicture';
import { useSilverPrice } from '../useSilverPrice';

/** List of the declared assets, with the button that calculates the zakat. */
export default function ZakatSelected({ navigation, route }: ScreenProps<'ZAKAT_SELECTED_ASSETS'>) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { curSign } = useCur();
  const [assets, setAssets] = useState(route.params?.assets ?? []);
  const { alone, isBusy } = useAlone();
  const fetchSilverPrice = useSilverPrice();
  // Holds the promise and not its result, so a press on the button can join a request that is
  // still running. A ref avoids a render.
  const asked = useRef<Promise<number | undefined>>(undefined);
  const askEarly = useEffectEvent(() => {
    // A failure becomes undefined here, so it causes no unhandled rejection and the button can try
    // again.
    asked.current = fetchSilverPrice().catch(() => undefined);
  });
  useEffect(() => askEarly(), []);

  const calculate = () =>
    alone(async () => {
      // Must finish before currentCur is read below, since the calculation uses that currency.
      await restoreCur();
      // Asks a second time only if the early request gave nothing. After an early failure each
      // further press makes a new request, so trying again can succeed.
      const silverPrice = (await asked.current) ?? (await fetchSilverPrice().catch(() => undefined));
      // The nisab depends on the silver price.
      if (!silverPrice) return showToast(langText.please_try_again);
      const verdict = calculateZakat({ assets, silverPrice, cur: currentCur(), types: zakatAssetsInfo(langText) });
      Navigation.goToZakatVerdict(navigation, verdict);
    });
  const addMore = () => Navigation.goToZakatAssetsList(navigation, assets);
  return (
    <MainContainer
      topBar="default"
      footerBarSelection="apps"
      loadingSoft={isBusy}
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: addMore,
        prefixHeading: langText.zakat_calculator,
        mainHeading: fluent(`${langText.Selected} ${langText.Assets}`),
      }}
      content={
        <MainList
          testId="zakat_adjust_portfolio"
          list={assets.map((asset, index) => ({
            ...assetPicture(asset, colors),
            spokenPrefix: langText.Delete,
            t1: asset.type,
            t2: `${curSign}${numAdj.c(convert(asset.value, asset.cur, currentCur()))}`,
            t3: '●',
            t3Color: asset.sale ? colors.greenText : colors.orangeText,
            t4: asset.sale ? langText.Traded : langText.not_traded,
            icon: ImageUri.deleteIconSmall,
            iconNotRound: true,
            tintRightIcon: colors.primaryText,
            // Deletes by place, because two assets can have the same type: from gold, gold, cash,
            // deleting place 1 leaves gold, cash.
            action: () => setAssets((before) => before.filter((_, place) => place !== index)),
          }))}
        />
      }
      footerButtons={{
        light: { text: 'Add More', action: addMore, testId: 'zakat_add_more' },
        main: { text: 'Calculate', action: calculate, disabled: isBusy, testId: 'zakat_calculate' },
      }}
    />
  );
}
