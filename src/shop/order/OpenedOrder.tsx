/*
 * Shows one order from the history, paid or not. The selection is merged into a single order, from
 * which the bill, the receipt, the rows and the frame are derived. The transaction hash decides
 * what is offered: without it there are no progress rows, explorer links or footer buttons. For an
 * eSIM the full package is loaded separately, and the order's own package fills the rows until it
 * arrives.
 */
import { ImageUri } from '#/assets/pictures';
import { goToExplorerIFrame } from '#/chains/explorer';
import { goToExplorer } from '#/foundation/browser';
import { getChainId, getTransactionVisitedUrl } from '#/foundation/config';
import { getFormattedAddress } from '#/foundation/display';
import { numAdj } from '#/foundation/format/numbers';
import { timeAdj } from '#/foundation/format/time';
import type { KestroESIMPackage, KestroOrder, KestroOrderSelection } from '#/foundation/records/store';
import { ownAddress } from '#/foundation/rules/wallets';
import { useKestro } from '#/foundation/services/useKestro';
import { useLang } from '#/foundation/services/useLang';
import { useStaging } from '#/foundation/services/useStaging';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import { fluent } from '#/i18n/fluent';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';
import { ItemCard } from '../cards/ItemCard';
import { kestroAPI } from '../data/kestroAPI';
import { useStoreFrame } from '../entry/useStoreFrame';
import { statusText } from '../lib/history';
import { kinds } from '../lib/kinds';
import { drawn, itemRows, leads, nameRow, type RowStyle } from './itemRows';
import { belowTotal, termsRow } from './linkRows';
import { moneyRows } from './moneyRows';
import { openedSubject, pictureOf } from './subject';
import { useBill } from './useBill';
import { useShareReceipt } from './useShareReceipt';

interface OpenedOrderProps {
  navigation: StackNavigation;
  /**
   * Holds the history's row as `baseOrder`, the loaded details as `order`, which may be absent,
   * and the kind of item.
   */
  selection: KestroOrderSelection;
}

/** Details of an order from the history: status, costs, and a link to the bought item. */
export function OpenedOrder({ navigation, selection }: OpenedOrderProps) {
  const { order, baseOrder, orderType } = selection;
  const isESIM = orderType === 'ESIM';
  const { colors } = useTheme();
  const { langText } = useLang();
  const { isStaging } = useStaging();
  const { walletDetail } = useUserWallet();
  const { setSelectedESIMOrderDetail } = useKestro();

  // The details are newer than the history's row, which is used if they could not be loaded.
  const storeOrder = { ...baseOrder, ...order?.storeOrderId };
  // Read from the merged order, so a hash that appears only in the newer details already counts as
  // paid.
  const { txHash, refundHash, blockChain } = storeOrder;
  const subject = openedSubject(selection);
  const bill = useBill(storeOrder);
  // The card at the top and the rows below take their value from the same figures, so they can't
  // disagree.
  const { itemValue, discount, reducedValue } = bill.figures;
  // Undefined for cards and operators, which have no package, and also while the package is
  // loading.
  const eSIM = useWholePackage(subject.eSIM);
  // The chain id depends on staging as well as on the chain, and the explorer links of the receipt
  // and the footer need it.
  const chainId = getChainId(blockChain, isStaging);
  // The receipt gets the order's own package, not the fully loaded one. The eSIM profile comes
  // from the loaded details, or from the history's row if they lack it.
  const { button, isMaking, hiddenCode } = useShareReceipt({
    order: storeOrder,
    eSIM: subject.eSIM,
    profile: order?.esimId ?? baseOrder.esimOrderId?.esimId,
    bill,
    explorerUrl: getTransactionVisitedUrl(txHash, chainId),
  });

  const style = { colors, langText };
  // The selection is stored before the screen opens, because the navigation call itself doesn't
  // say which order is to be redeemed.
  const redeem = (): void => {
    setSelectedESIMOrderDetail(selection);
    Navigation.goToKestroPackageRedeem(navigation);
  };
  // The order of the spreads is the order on the screen: name, progress, item, money, then the
  // links below the total. Each part that doesn't apply adds an empty array. The eSIM row reads
  // "Redeem" once the full package is there, and mentions instructions until then.
  const list: listButtonObj[] = [
    ...(subject.name ? [nameRow(subject.name, style)] : []),
    ...(txHash ? progressRows(storeOrder, txHash, style) : []),
    ...itemRows({ ...subject, eSIM: eSIM ?? subject.eSIM }, itemValue, style, navigation),
    ...moneyRows(bill, style),
    ...belowTotal([
      ...(isESIM
        ? [
            {
              ...drawn(ImageUri.kestroESIM, style),
              t1: eSIM ? langText.Redeem : fluent(`${langText.Redeem} ${langText.Instructions}`),
              testId: 'store_order_redeem',
              ...leads(redeem, style),
            },
          ]
        : []),
      // A paid card always has this row, since it leads to the card's number.
      ...(orderType === 'PRODUCT' && (txHash || subject.item?.redeemInstructions)
        ? [termsRow(() => Navigation.goToKestroProductTERMS(navigation), style, Boolean(txHash))]
        : []),
    ]),
  ];
  // Spreading an undefined or empty `txHash` adds nothing, so an unpaid order keeps the frame's
  // default back action and gets no explorer icon.
  const frame = useStoreFrame({
    isESIM,
    mainHeading: fluent(`${langText.Order} ${langText.Details}`),
    subHeading: [walletDetail?.name, getFormattedAddress(ownAddress(walletDetail, { blockChain }))]
      .filter(Boolean)
      .join(' - '),
    ...(txHash && {
      // For a paid order, Back leads to the history of the same kind of item, whatever screen came
      // before.
      back: () => Navigation.goToKestroHistory(navigation, kinds[orderType].route),
      rightIcon: ImageUri.openInNew,
      rightIconLarge: true,
      rightIconTestId: 'store_order_explorer',
      // The header's link takes the order's chain, while the footer's links take the chain id
      // derived from it.
      rightAction: () => goToExplorerIFrame(navigation, txHash, blockChain),
    }),
  });
  // `button` and `hiddenCode` belong together and are used for eSIM orders only. `isMaking` shows
  // the soft loading state while the receipt is being made.
  return (
    <MainContainer
      {...frame}
      loadingSoft={isMaking}
      footerInContent
      content={
        <>
          <ItemCard
            colors={colors}
            icon={pictureOf(subject)}
            contain={orderType === 'OPERATOR'}
            totalAmount={itemValue ? `USD ${numAdj.c(itemValue)}` : undefined}
            percentageOFF={discount}
            totalDiscountInUsd={discount && reducedValue ? `USD ${numAdj.c(reducedValue)}` : undefined}
          />
          <MainList
            testId="store_order"
            showSearch={false}
            buttonsHeight={46}
            list={list}
            style={{ marginBottom: 16 }}
          />
          {isESIM && hiddenCode}
        </>
      }
      // Unpaid orders can't be paid here.
      footerButtons={
        txHash
          ? {
              main: {
                text: langText.check_explorer,
                testId: 'store_order_check',
                action: () => goToExplorer(txHash, chainId),
              },
              light: isESIM ? button : undefined,
              other: refundHash
                ? {
                    text: langText.check_refund,
                    testId: 'store_order_refund',
                    // A refund is a transaction of its own, with its own hash, looked up on the
                    // same chain as the payment.
                    action: () => goToExplorer(refundHash, chainId),
                  }
                : undefined,
            }
          : undefined
      }
    />
  );
}

/** Loads the full package, since an order may contain less of it. */
function useWholePackage({ id, coverage }: Partial<KestroESIMPackage> = {}): KestroESIMPackage | undefined {
  // Names the package that is asked for. The coverage is part of it, so the same id with another
  // coverage is a different question. Undefined without an id, as for cards and operators.
  const question = id ? `${id} ${coverage}` : undefined;
  const { answer } = useVisitAnswer(question, () => kestroAPI.kestroESIMList({ id, coverage }), { keepsFormer: true });
  // The API answers with a list. Undefined if it is empty or not there yet, in which case the
  // caller uses the order's own package.
  return answer?.[0];
}

/**
 * Needs the hash as a separate argument because the caller has already checked that it exists,
 * while the field in the order may be undefined.
 */
function progressRows(order: KestroOrder, hash: string, style: RowStyle): readonly listButtonObj[] {
  const { greenText, redText, orangeText } = style.colors;
  const { createdAt } = order;
  const state = statusText(order);
  // The icon and colour follow the mark at the end of the status text, so `statusText` must keep
  // ending with these marks. A text with neither of them counts as pending.
  const sign = state.endsWith('🟢')
    ? { img: ImageUri.successCircleIcon, tintMainImg: greenText }
    : state.endsWith('🔴')
      ? { img: ImageUri.errorIcon, tintMainImg: redText }
      : { img: ImageUri.pendingIcon, tintMainImg: orangeText };
  return [
    { ...sign, imgNotRound: true, t1: style.langText.Status, t3: state, testId: 'store_order_status' },
    {
      ...drawn(ImageUri.fendoxHistoryIcon, style),
      t1: getFormattedAddress(hash),
      t2: style.langText.Hash,
      t3: timeAdj.time12(createdAt),
      t4: timeAdj.dayNamedMonth(createdAt),
    },
  ];
}
