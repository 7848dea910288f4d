import { useState } from 'react';
import { invalidAddress } from '#/chains/invalidAddress';
import { useLang } from '#/foundation/services/useLang';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import { stateStore } from '#/foundation/store/stateStore';
import { useAlone } from '#/foundation/timing/alone';
import type {
  CoinAmount,
  ConfirmSendRes,
  FeeLevels,
  PaidOrder,
  TxSpecs,
  UserToken,
  WalletDetail,
} from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import { useTheme } from '#/ui/atoms/useTheme';
import { CustomDropdownList } from '#/ui/inputs/CustomDropdownList';
import { useUserTokensData } from '#/wallet/useUserTokensData';
import { checkSend, type Checked } from './engine/checkSend';
import type { PaymentDraft } from './engine/estimate';
import { useFees } from './engine/useFees';
import { spendableOf, parseAmount } from './lib/checks';
import { feeLevels } from './lib/feeOptions';
import { pendingItem, type SendDetails, type SentPayment } from './lib/txRecord';
import { recordTx } from './recordTx';
import { sendPayment, type Patience } from './sendPayment';

export interface ConfirmSendParams {
  coinAmounts: readonly CoinAmount[];
  /** Send the whole balance; for one recipient only. */
  isMax?: boolean;
  /** A plain transfer when absent. */
  txSpecs?: TxSpecs;
  /** The order that it pays, if a server must be told: see `send/paidOrders.ts`. */
  order?: PaidOrder;
}

/** One payment, and how long to wait for it. */
export interface SendRequest extends ConfirmSendParams, Patience {
  /** The wallet that pays; the current one when absent. */
  walletDetail?: WalletDetail | null;
}

export type UseSendRes = ReturnType<typeof useSend>;

/** Payments in one token, for a screen. Each screen has an instance of its own, which makes one payment at a time. */
export function useSend(
  selectedToken?: UserToken | null,
  skipFeeEstimate?: boolean,
  defaultFeeLevel: FeeLevels = 'medium',
  isGaslessFlow?: boolean,
  draft?: PaymentDraft,
) {
  const { langText } = useLang();
  const { walletDetail } = useUserWallet();
  const { getAssetsEnabled } = useUserTokensData();
  const { alone, isBusy: sendingTx } = useAlone();
  const { fee, hasOptions, renewFees, ...fees } = useFees({
    token: selectedToken,
    wallet: walletDetail,
    skip: skipFeeEstimate,
    defaultLevel: defaultFeeLevel,
    isGaslessFlow,
    draft,
  });
  const { feeLevel, setFeeLevel } = fees;
  const feeSelectionMenu = <FeeMenu feeLevel={feeLevel} setFeeLevel={setFeeLevel} hasOptions={hasOptions} />;

  const { confirmedBTC } = fees;

  const lowBalanceTxt = (amount: string | number | undefined): string =>
    selectedToken && parseAmount(amount).gt(spendableOf(selectedToken, confirmedBTC))
      ? fluent(`${langText.Low} # ${langText.Balance}`, selectedToken.symbol.toUpperCase())
      : '';

  const confirmSend = async ({
    walletDetail: payer,
    onBroadcast,
    until,
    patience,
    ...request
  }: SendRequest): Promise<ConfirmSendRes> => {
    const wallet = payer ?? stateStore.getState().userWallet.walletDetail;
    if (!selectedToken || !wallet) return { status: 'refused' };
    const payment = { ...request, token: selectedToken, wallet, feeLevel, fee, confirmedBTC, isGaslessFlow };
    // Ignores a second press.
    const result = await alone(() => sendPayment(payment, { onBroadcast, until, patience }));
    if (result?.status === 'refused' && result.newFees) renewFees(result.newFees);
    // The user may have left the screen before the receipt came.
    if (result?.txHash) void getAssetsEnabled({ thisWalletDetail: wallet });
    return result ?? { status: 'refused' };
  };

  return {
    ...fees,
    feeSelectionMenu,
    /** Sends and records a payment. `ConfirmSendRes` describes the outcome; the user has been told of a failure. */
    confirmSend,
    validSend: async (part: Checked): Promise<boolean> =>
      selectedToken ? checkSend(selectedToken, confirmedBTC, part) : false,
    invalidAddress,
    /** A message when the amount exceeds the balance, else empty. */
    lowBalanceTxt,
    /** True from the start of a payment until its result is known. */
    sendingTx,
    /** Records a transaction in this token that was sent in another way. */
    recordTx: async (sent: SentPayment): Promise<void> => {
      if (selectedToken) await recordTx({ ...sent, token: selectedToken });
    },
    /** The data for the receipt, until the backend knows the payment. */
    newTxDetails: (details: SendDetails) => ({
      historyItem: selectedToken ? pendingItem(selectedToken, details) : undefined,
      contact: details.contactSelected,
    }),
  };
}

interface FeeMenuProps {
  feeLevel: FeeLevels;
  setFeeLevel: (level: FeeLevels) => void;
  hasOptions: boolean;
}

/** The menu to choose the fee level. Whether it is open is its own state, so it is closed when shown again. */
function FeeMenu({ feeLevel, setFeeLevel, hasOptions }: FeeMenuProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const [open, setDropDown] = useState(false);
  const { overlay, row } = CustomDropdownList({
    colors,
    open,
    setDropDown,
    dropdownData: {
      label: langText.fee_level,
      options: [langText.Low, langText.Medium, langText.High],
      defaultOption: feeLevels.indexOf(feeLevel),
      onChange: (index) => setFeeLevel((hasOptions && feeLevels[index]) || 'medium'),
    },
  });
  return (
    <>
      {overlay}
      {row}
    </>
  );
}
