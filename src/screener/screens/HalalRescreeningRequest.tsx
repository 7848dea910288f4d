import type { CryptoInsightCoin } from '#/foundation/records/screener';
import { MainContainer } from '#/ui/frame/MainContainer';
import type { ScreenProps } from '#/ui/navigation/screens';
import type { ScreenedCoin, ScreeningRequest } from '../lib/screeningRequest';
import { RequestDetails } from '../requests/RequestDetails';
import { requestedCoin } from '../requests/requestRows';
import { RequestSummary } from '../requests/RequestSummary';

interface HalalRescreeningRequestParams {
  /** From its own page or from a request. */
  requestToken: CryptoInsightCoin | ScreenedCoin;
  isRequestDetails: boolean;
  requestOrderDetails: ScreeningRequest;
}

/** A request to judge a coin: a new one, or one of the history. */
export default function HalalRescreeningRequest({ navigation, route }: ScreenProps<HalalRescreeningRequestParams>) {
  const { requestToken, isRequestDetails, requestOrderDetails: order } = route.params ?? {};
  const coin = requestedCoin(requestToken, order);
  if (isRequestDetails && order) return <RequestDetails navigation={navigation} coin={coin} order={order} />;
  // Opened by its name alone, there is nothing to ask about.
  if (!coin.id) return <MainContainer topBar="placeholder" footerBarSelection="apps" />;
  return <RequestSummary navigation={navigation} coin={coin} />;
}
