/*
 * Shows one stored request without letting the user change it. The order supplies the status,
 * hash, payment and remarks, while the coin row comes from the separately passed `coin`; the
 * builders in requestRows.ts turn both into list rows. RequestFrame adds the headings, and the
 * footer button opens the payment's transaction in the explorer.
 */
import { View } from 'react-native';
import { isStaging } from '#/foundation/appState';
import { goToExplorer } from '#/foundation/browser';
import { getChainId } from '#/foundation/config';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { GenericText } from '#/ui/atoms/GenericText';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainList } from '#/ui/lists/MainList';
import type { StackNavigation } from '#/ui/navigation/screens';
import { Prose } from '../cards/Prose';
import type { ScreeningRequest } from '../lib/screeningRequest';
import { RequestFrame } from './RequestFrame';
import { coinRow, hashRow, paymentRow, stateRow, type RequestedCoin } from './requestRows';
import { useRowContext } from './useRowContext';

interface RequestDetailsProps {
  navigation: StackNavigation;
  coin: RequestedCoin;
  order: ScreeningRequest;
}

/** A request from the history: its status, the payment, and the remarks of both sides. */
export function RequestDetails({ navigation, coin, order }: RequestDetailsProps) {
  const { langText } = useLang();
  const context = useRowContext();
  const { txHash, paymentTokenId: token, tokenAmount: amount, amountInUsd: usd } = order;
  // The order of this array is the order on the screen. An order without a payment token gets
  // three rows instead of four, since paymentRow needs the token's symbol and chain.
  const rows = [
    stateRow(order, context),
    hashRow(order, context),
    coinRow(coin, context),
    ...(token ? [paymentRow({ token, amount, usd }, context)] : []),
  ];
  return (
    <RequestFrame
      navigation={navigation}
      heading={fluent(`${langText.Request} ${langText.Details}`)}
      coin={coin}
      order={order}
      content={
        <>
          <MainList testId="request" showSearch={false} list={rows} buttonsHeight={64} />
          <Words heading={langText.reason_to_request} text={order.remarks} testId="request_reason" />
          <Words heading={langText.admin_remarks} text={order.adminRemarks} testId="request_answer" />
          <Words heading={langText.failed_reason} text={order.failedReason} testId="request_failure" />
        </>
      }
      footerButtons={{
        main: {
          text: langText.check_explorer,
          disabled: !txHash || !token,
          // The explorer depends on the chain, so both the hash and the token are needed; the
          // button is disabled if either is missing. The staging flag goes into the choice of the
          // chain id.
          action: () => token && goToExplorer(txHash ?? undefined, getChainId(token.blockChain, isStaging())),
        },
      }}
    />
  );
}

/**
 * Renders nothing for null, undefined or empty text, so that no heading stands without a paragraph
 * below it.
 */
function Words({ heading, text, testId }: { heading: string; text: string | null | undefined; testId: string }) {
  const { colors } = useTheme();
  if (!text) return null;
  return (
    <View style={{ width: '90%', gap: 4, marginTop: 16 }}>
      <GenericText colors={colors} text={heading} color={colors.newThemeColor} fontWeight="800" />
      <Prose text={text} testId={testId} />
    </View>
  );
}
