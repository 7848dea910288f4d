/*
 * Collects an amount for the selected vault and turns it into an order. The input is kept as typed
 * text with a Max flag, checked against the token on each render, and converted to base units only
 * when the user continues. The order bundles entry, token, action and amount, so the next screen
 * gets everything in its route parameters. Until both the token and the vault's trade data are
 * present, the content stays empty.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { numAdj } from '#/foundation/format/numbers';
import { filterDecimalInput } from '#/foundation/inputs';
import type { VaultToken } from '#/foundation/records/vaults';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { InputWithMax } from '#/ui/inputs/InputWithMax';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { tokenRow } from '../cards/tokenRow';
import { availableOf, isAboveBalance, refusalOf, unitsOf, wholeBalance, type TypedAmount } from '../lib/amounts';
import { useOmbreloData } from '../state/useOmbreloData';
import type { ZapOrder } from '../zap/order';
import { useVaultToken } from '../zap/useVaultToken';

/**
 * Used both as the initial amount and in place of another wallet's amount, so it must not be
 * mutated.
 */
const empty: TypedAmount = { text: '', isMax: false };

/** Asks for the amount of a deposit or a withdrawal. */
export default function OmbreloQty({ navigation, route }: ScreenProps<'OMBRELO_QTY'>) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { worth: fiat } = useCur();
  const { selectedVault: entry } = useOmbreloData();
  const { onBackPress } = useBackControl({ navigation });

  // Opened without parameters, the screen acts as a deposit.
  const vaultAction = route.params?.vaultAction ?? 'deposit';
  const { trade } = entry;
  const token = useVaultToken(vaultAction);
  // Typing stores the text with isMax false, so editing the figure after pressing Max makes the
  // text count again, not the whole balance.
  const { amount, setAmount } = useAmount(token);
  // undefined means either that the amount is acceptable or that there is no token yet. That is
  // why the button tests for the token separately.
  const refusal = token ? refusalOf(amount, token, langText) : undefined;
  // Kept apart from the refusal because this case also changes the button's label to name the
  // token that is too low.
  const isAbove = token && isAboveBalance(amount, token);
  // Repeats the checks behind the button's disabled state, which also narrows the types for the
  // code below.
  const proceed = () => {
    if (!token || !trade) return;
    if (refusal) return showToast(refusal, 'long');
    // With Max this is the exact balance, not the shortened text: 12.3456 on screen stands for
    // 12.3456789 in the order.
    const decimalAmount = unitsOf(amount, token);
    const order: ZapOrder = { entry, token, vaultAction, decimalAmount };
    Navigation.goToOmbreloActions(navigation, order, vaultAction);
  };
  return (
    <MainContainer
      topBar="default"
      footerBarSelection="apps"
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: onBackPress,
        prefixHeading: 'OmbreLO',
        mainHeading: langText.set_amount,
      }}
      content={
        token &&
        trade && (
          <>
            <MainList
              testId="vault_token"
              showSearch={false}
              list={[tokenRow({ token, chainId: trade.chainId, colors, caption: langText.Available })]}
            />
            <View style={{ width: '100%', alignItems: 'center', marginTop: 48 }}>
              <InputWithMax
                colors={colors}
                testID="vault"
                value={amount.text}
                onChangeText={(text) => setAmount({ text: filterDecimalInput(text), isMax: false })}
                textRight={langText.Max}
                rightAction={() => setAmount(wholeBalance(token))}
                bottomText={fiat(Number(availableOf(token)) * token.price, (sum) => numAdj.c(sum, 6))}
              />
            </View>
          </>
        )
      }
      footerButtons={{
        main: {
          text: isAbove ? fluent(`${langText.Low} # ${langText.Balance}`, token?.symbol) : langText.Continue,
          testId: 'vault_continue',
          disabled: !token || refusal !== undefined,
          action: proceed,
        },
      }}
    />
  );
}

/** The typed amount, which is cleared when the wallet changes. Max follows the wallet's balance. */
function useAmount(token: VaultToken | undefined) {
  // The amount is stored together with the wallet it was typed for. Comparing the two while
  // rendering needs no effect, so there is no render in which one wallet's amount is shown for
  // another.
  const [{ owner, typed }, setEntry] = useState({ owner: token?.owner, typed: empty });
  // An amount with another owner counts as empty. If Max was chosen, the amount is worked out anew
  // from the current token, so it moves along when the balance changes.
  const own = owner === token?.owner ? typed : empty;
  return {
    amount: own.isMax && token ? wholeBalance(token) : own,
    // Tags the amount with the present owner, which makes it valid for this wallet alone.
    setAmount: (amount: TypedAmount) => setEntry({ owner: token?.owner, typed: amount }),
  };
}
