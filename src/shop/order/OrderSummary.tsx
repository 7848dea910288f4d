/*
 * Lays out the summary that `useKOVAStoreOrder` prepares: its card, rows, fee menu and footer
 * buttons. The screen itself adds only the headings and the paying wallet's address, and does no
 * pricing or paying. The same screen serves eSIM packages and other items, told apart by `isESIM`.
 */
import { View } from 'react-native';
import { getFormattedAddress } from '#/foundation/display';
import { ownAddress } from '#/foundation/rules/wallets';
import { useKestro } from '#/foundation/services/useKestro';
import { useLang } from '#/foundation/services/useLang';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import { fluent } from '#/i18n/fluent';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import { useStoreFrame } from '../entry/useStoreFrame';
import { useKOVAStoreOrder } from './useKOVAStoreOrder';

/** Summary of a purchase before the payment. */
export function OrderSummary({ isESIM }: { isESIM: boolean }) {
  const { langText } = useLang();
  const { walletDetail } = useUserWallet();
  const { selectedStoreToken } = useKestro();
  // What remains in `order` is the loading state and the footer buttons.
  const { list, cardComponent, feeSelectionMenu, isPackageView, ...order } = useKOVAStoreOrder({ isESIM });
  // A token without an id counts as no token, so `ownAddress` gets undefined instead of an
  // incomplete one.
  const address = getFormattedAddress(
    ownAddress(walletDetail, selectedStoreToken?.id ? selectedStoreToken : undefined),
  );
  // The frame is held while the order is loading. An eSIM package can be viewed under its own
  // heading, and a missing name or address is dropped together with its dash.
  const frame = useStoreFrame({
    isESIM,
    isHeld: order.loading,
    mainHeading: isPackageView
      ? fluent(`${langText.Package} ${langText.Details}`)
      : fluent(`${langText.Order} ${langText.Summary}`),
    subHeading: [walletDetail?.name, address].filter(Boolean).join(' - '),
  });
  return (
    <MainContainer
      {...frame}
      loading={order.loading}
      loadingSoft={order.loadingSoft}
      content={
        <>
          {cardComponent}
          <MainList testId="store_order" showSearch={false} buttonsHeight={46} list={list} />
          <View style={{ width: '100%', alignItems: 'center', marginTop: 16 }}>{feeSelectionMenu}</View>
        </>
      }
      footerButtons={order.footerButtons}
    />
  );
}
