/*
 * Draws a dialog card over a dimmed backdrop and can add a list of the user's wallets from which
 * one is picked. A tap on a row stores only an address. On each render the wallet is looked up
 * again among the current ones, and that one object both marks its row and goes to the caller on
 * the positive press. Visibility comes in through the props, so the caller's handlers must change
 * it.
 */
import { useState } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { shortenText } from '#/foundation/display';
import { sameText } from '#/foundation/rules/wallets';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import type { ZemraWalletObj } from '#/foundation/types';
import type { DialogProps } from '#/ui/atoms/dialogProps';
import { GenericText } from '#/ui/atoms/GenericText';
import { inkOn } from '#/ui/atoms/readable';
import { Tap } from '#/ui/atoms/Tap';
import type { ThemeColors } from '#/ui/atoms/themes';
import { useTheme } from '#/ui/atoms/useTheme';
import { DialogButtons, DialogContent } from '#/ui/dialogs/dialog';
import { ScreenModal } from '#/ui/frame/ScreenModal';

/**
 * `colors` is left out because the theme supplies it, and `onPressPositive` because here it is
 * called with a wallet.
 */
export interface WalletSelectModalProps extends Omit<DialogProps, 'colors' | 'onPressPositive'> {
  /** Lets the user choose one of his wallets. Without a wallet that fits, there is no positive button. */
  chooseWallet?: boolean;
  /**
   * Gets the wallet even when `chooseWallet` is off, and undefined when no wallet has an EVM
   * address.
   */
  onPressPositive?: (wallet: ZemraWalletObj | undefined) => void;
  /** Shows the icon in its own colours. */
  noTint?: boolean;
}

/** A dialog that can ask for one of the user's wallets. Only its caller closes it. */
export function WalletSelectModal({ chooseWallet = false, onPressPositive, noTint, ...props }: WalletSelectModalProps) {
  const { colors } = useTheme();
  const { allWallets, walletDetail: current } = useUserWallet();
  // Rows, choice and test ids all go by the EVM address, so a wallet without one can't be offered.
  const able = allWallets.filter(({ walletDetail }) => walletDetail.addressEVM);
  // The choice is kept from one dialog to the next.
  const [picked, choose] = useState<string>();
  const walletAt = (address: string | undefined) =>
    able.find(({ walletDetail }) => sameText(walletDetail.addressEVM, address));
  // The tapped wallet comes first, then the current one, then the first that fits. With A, B and
  // C, and B current, B is preselected. A tap on C picks C, and should C disappear later, the
  // choice falls back to B. If the user has just one wallet, no list is shown and this value is
  // used as it is.
  const chosen = walletAt(picked) ?? walletAt(current?.addressEVM) ?? able[0];
  // This return has to stay below the hooks, as React needs the same hooks in every render.
  if (!props.title) return null;

  // A picture in its own colours is drawn here, and `DialogContent` then gets `noIcon`, or the
  // icon would appear twice. A `type` or `noIcon` from the caller turns this off.
  const isPicture = noTint && !props.type && !props.noIcon && props.icon;
  return (
    <ScreenModal visible={props.isVisibleModal} name={props.title}>
      <View style={styles.backdrop}>
        <View testID="wallet_select_modal" style={[styles.card, { backgroundColor: colors.shadedBG }]}>
          <ScrollView style={{ width: '100%', flexGrow: 0 }} contentContainerStyle={styles.content}>
            {isPicture && <Image source={props.icon} style={styles.picture} />}
            <DialogContent
              {...props}
              colors={colors}
              noIcon={Boolean(isPicture) || props.noIcon}
              titleWeight="800"
              customElement={
                <>
                  {chooseWallet && allWallets.length > 1 && (
                    <Chooser colors={colors} wallets={able} chosen={chosen} choose={choose} />
                  )}
                  {props.customElement}
                </>
              }
            />
          </ScrollView>
          <DialogButtons
            {...props}
            colors={colors}
            positive={chooseWallet && !chosen ? undefined : props.positive}
            onPressPositive={() => onPressPositive?.(chosen)}
          />
        </View>
      </View>
    </ScreenModal>
  );
}

interface ChooserProps {
  colors: ThemeColors;
  wallets: readonly ZemraWalletObj[];
  chosen: ZemraWalletObj | undefined;
  /**
   * Takes the address, not the wallet, so that a choice outlasts a reload of the wallet objects.
   */
  choose: (address: string) => void;
}

/**
 * The list scrolls inside the card's own scroll view, which on Android needs
 * `nestedScrollEnabled`. Of its height of 110, the borders take 2 and each row 32, so a little
 * over three rows show and the cut one hints at more.
 */
const Chooser = ({ colors, wallets, chosen, choose }: ChooserProps) => (
  <ScrollView nestedScrollEnabled style={[styles.chooser, { borderColor: colors.listBorder }]}>
    {wallets.map((wallet) => {
      const { masterPubKey, name, addressEVM } = wallet.walletDetail;
      // Comparing objects is enough, since `chosen` was found in this same array. With copies in
      // `wallets`, no row would be marked.
      const isChosen = wallet === chosen;
      return (
        <Tap
          key={`${masterPubKey} ${addressEVM}`}
          testID={`choose_wallet_${addressEVM}`}
          accessibilityState={{ selected: isChosen }}
          onPress={() => choose(addressEVM)}
          style={[styles.row, isChosen && { backgroundColor: colors.newThemeColor }]}
        >
          <GenericText
            colors={colors}
            text={`${name} - ${shortenText(addressEVM, 8, 8)}`}
            color={isChosen ? inkOn(colors.newThemeColor, colors) : undefined}
            fontSize={12}
            numberOfLines={1}
          />
        </Tap>
      );
    })}
  </ScrollView>
);

const styles = StyleSheet.create({
  backdrop: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.5)' },
  // Long contents scroll, so that the buttons stay in view.
  card: {
    width: '90%',
    maxHeight: '90%',
    alignItems: 'center',
    paddingTop: 16,
    paddingBottom: 24,
    borderRadius: 14,
  },
  // Room for the icon's shadow.
  content: { alignItems: 'center', paddingTop: 8, paddingHorizontal: 12 },
  picture: { width: 80, height: 80, marginBottom: 16, borderRadius: 40 },
  chooser: { width: '80%', height: 110, marginVertical: 8, borderWidth: 1, borderRadius: 12 },
  row: { height: 32, justifyContent: 'center', paddingHorizontal: 12 },
});
