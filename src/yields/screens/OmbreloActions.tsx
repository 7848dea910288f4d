/*
 * Shows the order that the amount screen built and lets the user carry it out. The order arrives
 * as a route parameter and is kept in state; useZap turns it into a press handler and the flags
 * that drive the button, the loading display and the back control. The fact rows are derived from
 * the same order, so the summary and the action describe one and the same deposit or withdrawal.
 * Without an order the content is left out and the button is disabled.
 */
import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { addNumeral, numAdj } from '#/foundation/format/numbers';
import { toCoin } from '#/foundation/format/units';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { useBackControl } from '#/ui/inputs/useBackControl';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { MainList } from '#/ui/lists/MainList';
import type { ScreenProps } from '#/ui/navigation/screens';
import { tokenRow } from '../cards/tokenRow';
import { availableOf } from '../lib/amounts';
import { roiOf } from '../lib/vaults';
import type { ZapOrder } from '../zap/order';
import { useZap } from '../zap/useZap';

/** Summary of a deposit or a withdrawal, with the buttons to approve and confirm it. */
export default function OmbreloActions({ navigation, route }: ScreenProps<'OMBRELO_ACTIONS'>) {
  const { colors } = useTheme();
  const { langText } = useLang();
  // useState keeps the order of the first render, so later changes to the route parameters don't
  // alter what the user is about to confirm.
  const [order] = useState(route.params?.txParams);
  // The button's label checks isBusy first, then needsApproval, and only then names the action.
  // The same `press` therefore serves both the approval and the confirmation.
  const { needsApproval, isBusy, isWorking, press } = useZap(order, navigation);
  // Default back navigation is held off while isWorking is true.
  const { onBackPress } = useBackControl({ navigation, preventDefaultBack: isWorking });
  // Called even without an order, because hooks must run in the same order on each render; the
  // result is then an empty list.
  const rows = useRows(order);

  const { Deposit, Withdraw, Approve, in_progress, deposit_amount, withdraw_amount } = langText;
  const isWithdrawal = order?.vaultAction === 'withdraw';
  const action = isWithdrawal ? Withdraw : Deposit;
  const { token, decimalAmount } = order ?? {};
  return (
    <MainContainer
      topBar="default"
      footerBarSelection="apps"
      loading={isWorking}
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: onBackPress,
        prefixHeading: 'OmbreLO',
        mainHeading: token?.name ?? '_',
        subHeading:
          token &&
          `${isWithdrawal ? withdraw_amount : deposit_amount} ${token.symbol} ${numAdj.c(toCoin(decimalAmount, token.decimals))}`,
      }}
      content={
        order && (
          <>
            <MainList
              testId="zap_token"
              showSearch={false}
              style={{ marginBottom: 16 }}
              list={[
                tokenRow({
                  token: order.token,
                  chainId: order.entry.trade.chainId,
                  colors,
                  caption: langText.Available,
                }),
              ]}
            />
            <MainList testId="zap" showSearch={false} buttonsHeight={44} list={rows} />
          </>
        )
      }
      footerButtons={{
        main: {
          text: isBusy ? in_progress : needsApproval ? Approve : action,
          testId: 'zap_confirm',
          disabled: isBusy || !order,
          action: () => void press(),
        },
      }}
    />
  );
}

/**
 * Builds the caption and value rows. Rates are stored as fractions and multiplied by 100, so a
 * performanceFee of 0.1 is shown as 10 %. The early return must stay below the hook calls.
 */
function useRows(order: ZapOrder | undefined): listButtonObj[] {
  const { langText } = useLang();
  const { worth: fiat } = useCur();
  if (!order) return [];
  const { token, vaultAction, entry } = order;
  const { vault, trade } = entry;
  const isDeposit = vaultAction === 'deposit';
  const { Investment, status, VROI, TVL, compound_period, deposit_fee, performance_fee, vault_token_price } = langText;
  // The optional third element limits a row to one kind of order: the investment appears for
  // withdrawals, the deposit fee for deposits.
  const facts: [caption: string, value: string, isShown?: boolean][] = [
    [Investment, fiat(Number(availableOf(token)) * token.price), !isDeposit],
    [status, vault.paused ? 'Retired' : 'Active'],
    [VROI, `${numAdj.c(roiOf(trade) * 100)}%`],
    [TVL, `$${addNumeral(trade.totalValue)}`],
    [compound_period, '24h'],
    [deposit_fee, '0.01%', isDeposit],
    [performance_fee, `${numAdj.c(trade.performanceFee * 100)}%`],
    [vault_token_price, fiat(token.price)],
  ];
  // The default applies only to undefined, so rows without a flag stay and rows with false are
  // dropped.
  return facts.filter(([, , isShown = true]) => isShown).map(([t1, t3]) => ({ t1, t3 }));
}
