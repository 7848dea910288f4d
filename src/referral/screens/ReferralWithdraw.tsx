/*
 * Puts together the payout screen: the claimable amount, the choice of the wallet, the notes and
 * the button that sends the request. The wallet banner changes which wallet is selected, and
 * `useWithdrawal` reads the address from the selected wallet when the button is pressed, so the
 * two are not wired to each other here. An accepted request comes back as `result`, which opens
 * the dialog. The other outcomes are reported by the hook itself in toasts.
 */
import { View } from 'react-native';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { GenericText } from '#/ui/atoms/GenericText';
import { MainButton } from '#/ui/atoms/MainButton';
import { useTheme } from '#/ui/atoms/useTheme';
import { BaseModal } from '#/ui/dialogs/BaseModal';
import { MainContainer } from '#/ui/frame/MainContainer';
import { NotesFrame } from '#/ui/lists/NotesFrame';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useWalletBanner } from '#/wallet/useWalletBanner';
import { useRewardText } from '../data/useRewardText';
import { referralHeading } from '../lib/heading';
import { RefBalanceCard } from '../withdrawal/RefBalanceCard';
import { useWithdrawal } from '../withdrawal/useWithdrawal';

/** Requests a payout of the rewards to a wallet that the user chooses. */
export default function ReferralWithdraw({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  // The sign and the number are kept apart, because the balance card draws the sign in a circle of
  // its own.
  const { curSign, amount } = useRewardText();
  // The limit to EVM matches `useWithdrawal`, which pays to `addressEVM` and turns down a wallet
  // without one. If one of them changes, the other has to follow. `walletRollup` must be given to
  // the container, as it is the popup that belongs to the banner.
  const { walletBanner, walletRollup } = useWalletBanner({ disableLink: true, limitAddressType: 'EVM' });
  // `isBusy` changes only the text of the button. Presses in the meantime still reach the handler,
  // which runs them through `alone`. `result` is undefined while the dialog is closed, hence the
  // optional access to its title and text, and both ways of closing call `closeResult`.
  const { withdrawableAmount, loading, isBusy, handleWithdrawalRequest, result, closeResult } = useWithdrawal();
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="referral"
      headingBar={referralHeading(navigation, langText, langText.claimable_rewards)}
      loadingSoft={loading}
      popupRollup={walletRollup}
      content={
        <View style={{ width: '100%', alignItems: 'center', gap: 16 }}>
          <RefBalanceCard colors={colors} langText={langText} curSign={curSign} amount={amount(withdrawableAmount)} />
          <View style={{ width: '100%', alignItems: 'center', gap: 8 }}>
            <GenericText
              text={fluent(`${langText.Withdrawal} ${langText.Wallet}`)}
              fontSize={16}
              fontWeight="800"
              styles={{ width: '90%' }}
            />
            {walletBanner}
          </View>
          <NotesFrame
            headingText={langText.how_withdrawals_work}
            points={[langText.withdrawal_info_1, langText.withdrawal_info_2, langText.withdrawal_info_3]}
          />
          <View style={{ width: '90%', flexDirection: 'row', justifyContent: 'space-between' }}>
            <MainButton
              small
              buttonWidth={48}
              text={isBusy ? langText.LoadingWithdrawal : langText.request_withdrawal}
              onPress={() => void handleWithdrawalRequest()}
              testID="request_withdrawal"
            />
            <MainButton
              small
              solid
              isNotClickAble
              buttonWidth={48}
              text={langText.redeem_rewards}
              testID="redeem_rewards"
            />
          </View>
          <GenericText text={langText.withdrawal_note} fontSize={12} styles={{ width: '90%', textAlign: 'center' }} />
          <BaseModal
            colors={colors}
            isVisibleModal={result !== undefined}
            title={result?.title}
            description={result?.text}
            closeIcon
            closeAction={closeResult}
            positive={langText.Close}
            onPressPositive={closeResult}
            onPressPositiveTestId="withdrawal_result_close"
          />
        </View>
      }
    />
  );
}
