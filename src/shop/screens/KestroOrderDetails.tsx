/*
 * Chooses between an opened order and the summary of a new one, depending on whether the shared
 * selection has a base order. Its id is the key, so another order mounts a fresh component.
 */
import { useKestro } from '#/foundation/services/useKestro';
import type { ScreenProps } from '#/ui/navigation/screens';
import { OpenedOrder } from '../order/OpenedOrder';
import { OrderSummary } from '../order/OrderSummary';

/** Shows a new order, or one from the history. */
export default function KestroOrderDetails({ navigation, route }: ScreenProps<'KESTRO_ORDER_DETAIL'>) {
  const { selectedOrder } = useKestro();
  return selectedOrder?.baseOrder ? (
    <OpenedOrder key={selectedOrder.baseOrder.id} navigation={navigation} selection={selectedOrder} />
  ) : (
    <OrderSummary isESIM={Boolean(route.params?.isESIM)} />
  );
}
