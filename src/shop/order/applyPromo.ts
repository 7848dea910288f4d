import { kestroSetters } from '#/foundation/services/useKestro';
import { stateStore } from '#/foundation/store/stateStore';
import { kestroAPI } from '../data/kestroAPI';

/** Puts a promo code on the order that is about to be paid. False: nothing has changed. */
export async function applyPromo(promoCode: string): Promise<boolean> {
  const current = () => stateStore.getState().kestro.preOrderDetails;
  const order = current();
  if (!order?.id) return false;
  const reduced = await kestroAPI.kestroPreOrderUpdate({ orderId: order.id, promoCode });
  // It is good for this order alone.
  if (reduced?.id !== order.id || current()?.id !== order.id) return false;
  kestroSetters.setPreOrderDetails({ ...order, ...reduced });
  return true;
}
