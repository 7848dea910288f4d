/*
 * Confirms that a payment was sent and offers the block explorer or a way out. The transaction
 * comes from the route's parameters as they were at the first render; the way out depends on the
 * token selected in the store. The main button and the back control share one `leave`, so they end
 * at the same place.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { goToExplorer } from '#/foundation/browser';
import { useLang } from '#/foundation/services/useLang';
import { useAppSelector } from '#/foundation/store/hooks';
import { BigCircleButton } from '#/ui/atoms/BigCircleButton';
import { GenericText } from '#/ui/atoms/GenericText';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';

/** The last screen of a payment without a receipt. There is no way back to its form. */
export default function SendDone({ navigation, route }: ScreenProps<'FUNDS_SENT'>) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const token = useAppSelector(({ userToken }) => userToken.selectedToken);
  // `useState` keeps the first parameters, so later changes to the route don't alter which
  // transaction the explorer opens. The default lets the screen render without parameters.
  const [{ recipientTransaction, chainId } = {}] = useState(route.params);
  // With no selected token, the optional chaining gives undefined and the user goes to the main
  // screen.
  const leave = () => (token?.isFromFendox ? Navigation.goToFendox(navigation) : Navigation.goToMain(navigation));
  useBackControl({ navigation, customBackNav: leave });
  return (
    <MainContainer
      topBar="default"
      footerBarSelection="wallet"
      headingBar={{ prefixHeading: langText.Wallet, mainHeading: langText.funds_sent }}
      content={
        <View style={{ flexGrow: 1, alignItems: 'center', justifyContent: 'center', width: '100%', gap: 24 }}>
          <BigCircleButton colors={colors} icon={ImageUri.successCircleIcon} size={120} imgSize={70} />
          <GenericText
            colors={colors}
            text={langText.funds_sent_note}
            fontSize={16}
            styles={{ width: '70%', textAlign: 'center' }}
          />
        </View>
      }
      footerButtons={{
        light: { text: langText.check_explorer, action: () => goToExplorer(recipientTransaction, chainId) },
        main: { text: langText.Done, action: leave },
      }}
    />
  );
}
