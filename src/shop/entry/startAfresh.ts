import { kestroSetters as choose } from '#/foundation/services/useKestro';

/** Forgets what an earlier visit chose. The country and the categories stay. */
export function startAfresh(): void {
  choose.setSelectedOperator(null);
  choose.setSelectedProduct(null);
  choose.setSelectedCategory(null);
  choose.setSelectedOrder(null);
  choose.setSelectedPackage(null);
  choose.setSelectedPhoneNumber(null);
  choose.setSelectedAmount(null);
  choose.setSelectedStoreToken(null);
  choose.setPreOrderDetails(null);
  choose.setSelectedESIMOrderDetail(null);
}
