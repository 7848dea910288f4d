import type { CryptoInsightCoin } from '#/foundation/records/screener';
import { MainContainer } from '#/ui/frame/MainContainer';
import type { ScreenProps } from '#/ui/navigation/screens';
import type { ScreenedCoin, ScreeningRequest } from '../lib/screeningRequest';
import { RequestDetails } from '../requests/RequestDetails';
import { requestedCoin } from '../requests/requestRows';
import { RequestSummary } from '../requests/RequestSummary';

interface HalalRescreeningRequestParams {
  /** From the coin's own page, or from a request. */
  requestToken: CryptoInsightCoin | ScreenedCoin;
  isRequestDetails: boolean;
  requestOrderDetails: ScreeningRequest;
}

/** A screening request: a new one, or one from the history. */
export default function HalalRescreeningRequest({ navigation, route }: ScreenProps<HalalRescreeningRequestParams>) {
  const { requestToken, isRequestDetails, requestOrderDetails: order } = route.params ?? {};
  const coin = requestedCoin(requestToken, order);
  if (isRequestDetails && order) return <RequestDetails navigation={navigation} coin={coin} order={order} />;
  // A link can open this screen without a coin.
  if (!coin.id) return <MainContainer topBar="placeholder" footerBarSelection="apps" />;
  return <RequestSummary navigation={navigation} coin={coin} />;
}
