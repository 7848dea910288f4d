import { kestroSetters } from '#/foundation/services/useKestro';
import { stateStore } from '#/foundation/store/stateStore';
import { kestroAPI } from '../data/kestroAPI';

/** Applies a promo code to the current order. Returns false if nothing has changed. */
export async function applyPromo(promoCode: string): Promise<boolean> {
  const current = () => stateStore.getState().kestro.preOrderDetails;
  const order = current();
  if (!order?.id) return false;
  const reduced = await kestroAPI.kestroPreOrderUpdate({ orderId: order.id, promoCode });
  // The code is only valid for this order.
  if (reduced?.id !== order.id || current()?.id !== order.id) return false;
  kestroSetters.setPreOrderDetails({ ...order, ...reduced });
  return true;
}
