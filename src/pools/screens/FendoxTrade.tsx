/*
 * Shows a form that trades one metal against its dollar token and hands the finished order to
 * useTrade. The route picks the side, sidesOf turns pool and side into the token spent, the token
 * received and the rate, and the typed amount feeds both the quote and the shortage check. These
 * results, together with the network fee, decide whether the button can be pressed. The order
 * carries the amount, the Max flag and the fee as they stand at the press, and placeTrade derives
 * its fee limit from that fee. Success empties the form; any other outcome reads the fee again.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { goToExplorerIFrame } from '#/chains/explorer';
import { ModalType } from '#/foundation/enums';
import { numAdj } from '#/foundation/format/numbers';
import { unknown } from '#/foundation/format/worth';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import { fluent } from '#/i18n/fluent';
import { useTopupModal } from '#/swap/useTopupModal';
import { figure } from '#/ui/atoms/figure';
import { GenericText } from '#/ui/atoms/GenericText';
import { Tap } from '#/ui/atoms/Tap';
import { useTheme } from '#/ui/atoms/useTheme';
import { BaseModal } from '#/ui/dialogs/BaseModal';
import { MainContainer } from '#/ui/frame/MainContainer';
import { ErrorText } from '#/ui/inputs/ErrorText';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useWalletBanner } from '#/wallet/useWalletBanner';
import { amountText, balanceText, heldWorth } from '../cards/amounts';
import { metalPicture } from '../cards/MetalCard';
import { useMoney } from '../cards/useMoney';
import { WalletRow } from '../cards/WalletRow';
import { useFendox } from '../data/useFendox';
import { usePoolBalance } from '../data/usePoolBalance';
import { asUserToken, fendoxChainServerId } from '../lib/pools';
import { fendoxMinUSD, quoteOf, shortage, sidesOf } from '../lib/trade';
import { AmountPair } from '../trade/AmountPair';
import type { TradeOrder } from '../trade/placeTrade';
import { useNetworkFee } from '../trade/useNetworkFee';
import { useTrade } from '../trade/useTrade';
import { useTradeForm } from '../trade/useTradeForm';

/** Form to buy or sell a metal for dollars. */
export default function FendoxTrade({ navigation, route }: ScreenProps<'FENDOX_TRADE'>) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const money = useMoney();
  const { worth } = useCur();
  const { walletDetail: wallet } = useUserWallet();
  const { selectedPool: pool } = useFendox();
  // Anything other than 'sell', missing params included, means buying, so the rest of the screen
  // has just two cases to handle.
  const side = route.params?.side === 'sell' ? 'sell' : 'buy';
  // The entry belongs to this side and this address. Changing either one blanks it, so a Max
  // amount taken from one wallet can't be traded from another.
  const { amount, isMax, type, takeAll, clear } = useTradeForm(side, wallet?.addressEVM);
  const { networkFee, isFeeLoading, renewFee } = useNetworkFee();
  // Until a fee has been read both values are undefined. Number(undefined) is NaN, which fails the
  // isWorth test below and keeps the button disabled.
  const { fee, feeToken } = networkFee ?? {};
  const { onTrade, isBusy, isTrading, tradeHash, isPlaced, forgetTrade } = useTrade();

  const { commodityTokenDetails: metal, stableTokenDetails: stable } = pool ?? {};
  // Without a pool, `from` and `to` are undefined and the rate is '0', so the form still renders,
  // with placeholders.
  const { from, to, rate = '0' } = pool ? sidesOf(pool, side) : {};
  // This alone doesn't block the form. isSettling also needs `from` to lack a balance, so reading
  // again while a balance is present leaves the button usable.
  const isReading = usePoolBalance();
  // True after a change of wallet, until its balance is read.
  const isSettling = isReading && from !== undefined && from.balance === undefined;
  const quote = pool ? quoteOf(pool, side, amount) : '0';
  // 'amount' selects the message about the minimum, and any other truthy value is captioned as a
  // low balance. Either one disables the button.
  const lack = pool && shortage(pool, side, amount);
  // Used for display only. The quote and the order work from the pool itself, so rounding in this
  // number can't reach a trade.
  const price = Number(rate);
  const { walletRollup, setRollupPopupOpen } = useWalletBanner({ limitAddressType: 'EVM' });
  // The dollar token is preselected on both sides, even when selling metal, with its price fixed
  // at 1.
  const { topupModal, topupModalVisibility } = useTopupModal({
    navigation,
    selectedToken: stable && asUserToken(stable, { price: 1, bal: stable.balance }),
  });

  // A refusal, a declined authentication, an ignored second press and a failed transaction all
  // give false here. The typed amount then stays in place for another try.
  const trade = async (order: TradeOrder) => {
    if (await onTrade(order)) clear();
    // The network fee may have risen above the limit for this trade.
    else await renewFee();
  };

  const { Buy, Sell, Now, in_progress, Low, Amount, Balance, grams } = langText;
  const action = side === 'buy' ? Buy : Sell;
  // A rate of 0 would make the quote infinite.
  const isWorth = [fee, quote].every((figure) => Number(figure) > 0 && Number.isFinite(Number(figure)));
  // A missing fee or a zero quote disables the button without changing its caption, which still
  // names the action.
  const isReady = pool && wallet && !isBusy && !isSettling && !lack && isWorth;
  const minimum = fluent(`${langText.min_error_fendox} # ${fendoxMinUSD}`, stable?.symbol);
  // The order matters: while a balance is being read for a new wallet, the caption says so instead
  // of reporting a shortage.
  const caption = () => {
    if (isBusy || isSettling) return in_progress;
    if (lack) return fluent(`${Low} # ${lack === 'amount' ? Amount : Balance}`, from?.symbol);
    return fluent(`${action} ${Now}`);
  };

  // The full loading state lasts from a passed authentication until placeTrade settles, while fee
  // and balance reads use the soft one. Tapping the available balance does nothing when it is
  // missing or zero; otherwise it fills in the whole balance and sets isMax. The fee's worth is
  // fee times token price, so 0.002 at 3000 gives 6, and it is undefined if either is missing.
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="apps"
      loading={isTrading}
      loadingSoft={isFeeLoading || isSettling}
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        prefixHeading: 'Fendox',
        mainHeading: action,
      }}
      popupRollup={walletRollup ?? topupModal}
      content={
        <>
          <MainList
            testId="trade_metal"
            showSearch={false}
            style={{ marginBottom: 12 }}
            list={[
              {
                img: metalPicture(metal?.symbol),
                imgFullSize: true,
                imgNotRound: true,
                t1: (metal?.name || '_').toUpperCase(),
                t2: `${figure(money(price))} / ${langText.gram}`,
                t3: amountText(metal),
                t4: heldWorth(metal, price, money),
              },
            ]}
          />
          <WalletRow
            balance={amountText(stable)}
            switchWallet={() => setRollupPopupOpen(!walletRollup)}
            topUp={() => topupModalVisibility(true)}
          />
          <Tap
            testID="trade_available"
            onPress={() => from?.balance && Number(from.balance) && takeAll(from.balance)}
            style={{
              width: '84%',
              minHeight: 44,
              flexDirection: 'row',
              alignItems: 'center',
              justifyContent: 'space-between',
            }}
          >
            <GenericText text={langText.Available} color={colors.newThemeColor} fontSize={16} fontWeight="800" />
            <GenericText
              text={figure(side === 'buy' ? amountText(from) : `${balanceText(from)} ${grams}`)}
              fontSize={16}
              fontWeight="800"
            />
          </Tap>
          <AmountPair
            quote={quote}
            quoteUnit={to?.symbol || '_'}
            amount={amount}
            amountUnit={side === 'buy' ? from?.symbol || '_' : grams}
            change={type}
          />
          <View style={{ minHeight: 32, justifyContent: 'center' }}>
            <ErrorText text={lack === 'amount' ? minimum : undefined} testId="trade_amount_invalid" />
          </View>
          <MainList
            testId="trade_fee"
            showSearch={false}
            noOutline
            list={[
              {
                t1: langText.network_fee,
                t2: langText.Estimated,
                t3: `ETH ${fee ? numAdj.c(fee) : unknown}`,
                t4: `≈ ${worth(fee && feeToken?.price ? Number(fee) * feeToken.price : undefined)}`,
              },
            ]}
          />
          <BaseModal
            colors={colors}
            isVisibleModal={tradeHash !== ''}
            type={isPlaced ? ModalType.success : ModalType.info}
            icon={ImageUri.successModalIcon}
            title={isPlaced ? langText.order_placed : in_progress}
            description={isPlaced ? langText.tx_completion_note : langText.processing_now_note}
            positive={isPlaced ? langText.view_on_explorer : undefined}
            onPressPositive={() => {
              // tradeHash is a constant of this render, so the explorer gets the right hash
              // although forgetTrade empties the state, which closes the modal. The button leading
              // here is offered only once isPlaced is true.
              goToExplorerIFrame(navigation, tradeHash, fendoxChainServerId);
              forgetTrade();
            }}
            onPressPositiveTestId="trade_explorer"
            negative={langText.Close}
            onPressNegative={forgetTrade}
            onPressNegativeTestId="trade_close"
          />
        </>
      }
      footerButtons={{
        main: {
          text: caption(),
          testId: 'trade_confirm',
          disabled: !isReady,
          // The check narrows the types for the order. The promise isn't awaited, because results
          // reach the user through toasts and the state of useTrade. With isMax set, placeTrade
          // reads the balance from the chain and spends that instead of `amount`.
          action: () => {
            if (pool && wallet && networkFee) void trade({ wallet, pool, side, amount, isMax, networkFee });
          },
        },
      }}
    />
  );
}
