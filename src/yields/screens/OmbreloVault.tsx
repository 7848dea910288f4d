/*
 * Shows the selected vault's figures and prepares a deposit or a withdrawal. The entry and the
 * prices come from the shared state, and fallbacks stand in while no vault is selected. A press on
 * either button reads the wallet's balance, stores the resulting token in the shared state and
 * only then opens the amount screen. That read is asynchronous, so the wallet and the focus are
 * compared again before anything is stored.
 */
import { ImageUri } from '#/assets/pictures';
import { currentWallet } from '#/foundation/appState';
import { addNumeral, numAdj } from '#/foundation/format/numbers';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { useAlone } from '#/foundation/timing/alone';
import { showToast } from '#/foundation/toast';
import { nameFor } from '#/ui/atoms/pictureNames';
import { MainContainer } from '#/ui/frame/MainContainer';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { VaultDetailContainer } from '../cards/VaultDetailContainer';
import { priceIn } from '../lib/prices';
import { roiOf, statusOf, tokenOf } from '../lib/vaults';
import { useOmbreloData } from '../state/useOmbreloData';
import { vaultTokenFor, type VaultAction } from '../zap/vaultToken';

/** Details of a vault, with buttons to deposit and withdraw. */
export default function OmbreloVault({ navigation }: ScreenProps) {
  const { langText } = useLang();
  const { worth: fiat } = useCur();
  const { selectedVault: entry, tokenPrices, setVaultToken } = useOmbreloData();
  const { onBackPress } = useBackControl({ navigation });
  const { alone, isBusy } = useAlone();

  // Either part can be absent, hence the optional access below; `entry` itself must be an object.
  const { vault, trade } = entry;
  const token = vault && tokenOf(vault);
  // priceIn returns 0 for a symbol it doesn't find, so an unknown price is passed on as 0. This
  // differs from the valuation of holdings, where a missing price counts as one dollar.
  const price = priceIn(tokenPrices, token?.symbol);
  const totalValue = trade?.totalValue ?? 0;
  // '_' is not equal to 'Active', so deposits are disabled while there is no vault.
  const status = vault ? statusOf(entry) : '_';

  /** Reads the wallet's balance, then opens the amount screen. */
  const prepare = (vaultAction: VaultAction) =>
    alone(async () => {
      // Remembered before the wait, so that the result can be matched to the wallet that is
      // current afterwards.
      const owner = currentWallet()?.addressEVM;
      if (!vault || !owner) return;
      try {
        // `price` is the one from the render in which the button was pressed. If the call rejects,
        // nothing is stored and the user stays here with a message.
        const vaultToken = await vaultTokenFor(entry, vaultAction, { price, owner });
        // The user has left the screen or changed the wallet meanwhile.
        if (!navigation.isFocused() || currentWallet()?.addressEVM !== owner) return;
        // Must come before the navigation, so that the token is in the shared state when the
        // amount screen opens.
        setVaultToken(vaultToken);
        Navigation.goToOmbreloQTY(navigation, vaultAction);
      } catch (error) {
        console.debug('A balance could not be read', error);
        showToast(langText.try_again_later);
      }
    });

  const { Deposit, Withdraw, Vault } = langText;
  // Vaults of any other type, and a missing vault, are labelled Stargate. The text also goes into
  // the screen's spoken name.
  const protocol = `${vault?.__typename === 'VaultDualsided' ? 'Dual-Sided' : 'Stargate'} ${Vault}`;
  return (
    <MainContainer
      spokenName={nameFor(protocol, token?.symbol)}
      topBar="default"
      footerBarSelection="apps"
      loadingSoft={isBusy}
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: onBackPress,
        prefixHeading: 'OmbreLO',
        mainHeading: fiat(totalValue, addNumeral),
        subHeading: langText.total_value_locked,
      }}
      content={
        <VaultDetailContainer
          mainIcon={ImageUri.vaultIcon}
          figures={[
            { value: `${numAdj.c(trade ? roiOf(trade) * 100 : 0)}%`, caption: langText.VROI },
            { value: fiat(totalValue), caption: langText.TVL },
          ]}
          vaultProtocol={protocol}
          vaultName={token?.symbol ?? '_'}
          vaultStatus={status}
          details={[
            { caption: langText.compound_period, value: '24h' },
            { caption: langText.deposit_fee, value: '0.01%' },
            { caption: langText.vault_token_price, value: fiat(price) },
            { caption: langText.performance_fee, value: `${numAdj.c(Number(vault?.strategy.totalFee ?? 0) / 100)}%` },
          ]}
          actions={[
            {
              text: Deposit,
              // Needs the status Active: not paused, a return above 0 and a zapper. `void`
              // discards the promise, as prepare handles a failed balance read itself.
              onPress: () => void prepare('deposit'),
              disabled: status !== 'Active',
              testId: 'vault_deposit',
            },
            {
              text: Withdraw,
              // Needs only a zapper, not an active vault, so users can still withdraw from one
              // that is Retired or Paused. The totalFee in the details above is in hundredths of a
              // percent: '1000' / 100 gives 10 %.
              onPress: () => void prepare('withdraw'),
              disabled: !vault?.zapper?.id,
              testId: 'vault_withdraw',
            },
          ]}
        />
      }
    />
  );
}
