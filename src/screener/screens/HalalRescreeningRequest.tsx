import { MainContainer } from '#/ui/frame/MainContainer';
import type { ScreenProps } from '#/ui/navigation/screens';
import { RequestDetails } from '../requests/RequestDetails';
import { requestedCoin } from '../requests/requestRows';
import { RequestSummary } from '../requests/RequestSummary';

/** A screening request: a new one, or one from the history. */
export default function HalalRescreeningRequest({ navigation, route }: ScreenProps<'HALAL_RESCREENING_REQUEST'>) {
  const { requestToken, isRequestDetails, requestOrderDetails: order } = route.params ?? {};
  const coin = requestedCoin(requestToken, order);
  if (isRequestDetails && order) return <RequestDetails navigation={navigation} coin={coin} order={order} />;
  // A link can open this screen without a coin.
  if (!coin.id) return <MainContainer topBar="placeholder" footerBarSelection="apps" />;
  return <RequestSummary navigation={navigation} coin={coin} />;
}
