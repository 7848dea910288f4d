/*
 * Draws one row with the wallet's name and balance on the left and a top-up button on the right. A
 * tap on the left part calls `switchWallet`, the button calls `topUp`. The name comes from the
 * store, while the balance arrives as finished text, so the parent decides what an unknown balance
 * looks like.
 */
import { View, type LayoutChangeEvent } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { useAppSelector } from '#/foundation/store/hooks';
import { figure } from '#/ui/atoms/figure';
import { GenericText } from '#/ui/atoms/GenericText';
import { Icon } from '#/ui/atoms/Icon';
import { SmallButton } from '#/ui/atoms/SmallButton';
import { Tap } from '#/ui/atoms/Tap';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainList } from '#/ui/lists/MainList';

interface WalletRowProps {
  /** "USDT 350" */
  balance: string;
  switchWallet: () => void;
  topUp: () => void;
  /**
   * Handed to the list as it is; the row itself never calls it.
   */
  tutorialRegister?: (id: string, event: LayoutChangeEvent) => void;
}

/** The paying wallet and its balance, with a top-up button. */
export function WalletRow({ balance, switchWallet, topUp, tutorialRegister }: WalletRowProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  // Undefined while the store has no wallet detail; the row and its button are drawn all the same.
  const name = useAppSelector(({ userWallet }) => userWallet.walletDetail?.name);
  // The element goes into an array below, so React needs the `key` on it.
  const row = (
    <View
      key="wallet"
      style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', padding: 12 }}
    >
      <Tap testID="pool_wallet" onPress={switchWallet} style={{ flexShrink: 1 }}>
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 4 }}>
          <GenericText text={name} fontSize={16} fontWeight="800" numberOfLines={1} styles={{ flexShrink: 1 }} />
          <Icon image={ImageUri.arrowDownIcon} size={16} tintColor={colors.primaryText} />
        </View>
        <GenericText text={figure(balance)} testId="pool_wallet_balance" />
      </Tap>
      <SmallButton
        text={langText.Topup}
        lIcon={ImageUri.receiveIcon}
        labelBG={colors.labelBG}
        action={topUp}
        testID="pool_topup"
      />
    </View>
  );
  return (
    <MainList
      customElements={[row]}
      showSearch={false}
      listTestId="fendox_wallet_selector"
      tutorialRegister={tutorialRegister}
      style={{ marginBottom: 16 }}
    />
  );
}
