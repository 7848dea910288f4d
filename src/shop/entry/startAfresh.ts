import { kestroSetters as choose } from '#/foundation/services/useKestro';

/** Resets the choices of an earlier visit, except for the country and the categories. */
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
