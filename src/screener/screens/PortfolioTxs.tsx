/*
 * Turns the route's asset and the portfolio held in the shared context into the ids by which
 * usePortfolioHistory finds transactions. The hook returns finished content together with its
 * popup, its loading flags and a reload function, and this screen frames them. Above the entries
 * stands a price card for the token, and the heading offers an add action where entries are kept
 * by hand.
 */
import { ImageUri } from '#/assets/pictures';
import { CUSTOM_PORTFOLIO_TYPE, IMPORTED_PORTFOLIO_TYPE, PureviaAppName } from '#/foundation/constants';
import { numAdj } from '#/foundation/format/numbers';
import { worthText } from '#/foundation/format/worth';
import type { TokenMetadata } from '#/foundation/records/screener';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { Column } from '../cards/Column';
import { PortfolioData } from '../cards/PortfolioData';
import { getStatusColor, getStatusIcon } from '../lib/portfolioDisplay';
import { detailLabel } from '../lib/statuses';
import { usePortfolioContext } from '../portfolio/usePortfolioContext';
import { usePortfolioHistory } from '../portfolio/usePortfolioHistory';

/** The transactions of one coin, in the open portfolio or in all. */
export default function PortfolioTxs({ navigation, route }: ScreenProps<'PUREVIA_PORTFOLIO_TRANSACTIONS'>) {
  const { langText } = useLang();
  const { portfolioId, portfolioType } = usePortfolioContext();
  const asset = route.params?.asset;
  const accountId = asset?.accountId?.id;
  const isCustom = portfolioType === CUSTOM_PORTFOLIO_TYPE;
  // The portfolio type decides which ids narrow the search. In a custom portfolio 3, an asset with
  // id 12 sends portfolioAssetId 12 and no accountId. In an imported portfolio, an asset on
  // account 7 sends accountId 7 and no portfolioAssetId. Outside these types both stay undefined
  // and tokenId does the narrowing.
  const history = usePortfolioHistory({
    navigation,
    asset,
    portfolioId,
    portfolioAssetId: isCustom && (portfolioId || accountId) ? asset?.id : undefined,
    accountId: portfolioType === IMPORTED_PORTFOLIO_TYPE ? accountId : undefined,
    tokenId: asset?.tokenMetadataId?.id,
    coinData: asset,
  });
  // The route's data comes first, so the card can appear before the history has loaded. The hook's
  // copy covers an asset that came without metadata.
  const token = asset?.tokenMetadataId ?? history.tokenMetadataId;
  // Entries can be added only to an open custom portfolio, and not to an asset tied to an account.
  // The result may be undefined or another falsy value, and spreading that into the heading adds
  // nothing.
  const canAdd = asset && portfolioId && isCustom && !accountId;
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="apps"
      headingBar={{
        prefixHeading: PureviaAppName,
        mainHeading: langText.Transactions,
        subHeading: token?.symbol?.toUpperCase(),
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        ...(canAdd && {
          rightIcon: ImageUri.addIconPlus,
          rightIconName: fluent(`${langText.Add} ${langText.Transaction}`),
          rightIconTestId: 'add_transaction',
          rightAction: () => Navigation.goToAddPortfolioTransaction(navigation, { asset }),
        }),
      }}
      loadingSoft={history.loadingTransactions || history.isDeleting}
      scrollRefresh={history.loadTransactions}
      popupRollup={history.popupRollup}
      content={
        <Column>
          {token && <TokenPrice token={token} />}
          {history.transactionsContent}
        </Column>
      }
    />
  );
}

/**
 * Each gap in the token has its own fallback: the placeholder for a missing or empty logo, and the
 * "not verified" text when there is no status or no label for it. A missing change counts as 0,
 * which takes the green colour because only values below 0 are red.
 */
function TokenPrice({ token }: { token: TokenMetadata }) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { curSign, curRate } = useCur();
  // The price is used as Number(price) || undefined, so "1.5" becomes 1.5, while a missing,
  // unreadable or zero price is passed on as undefined and not as a worth of 0.
  const { logoUri, symbol, price, percentChange24H: change, status } = token;
  return (
    <PortfolioData
      listData={{
        leftImg: logoUri || ImageUri.logoPlaceholderCircle,
        subt1: fluent(`${langText.Current} ${(symbol ?? '').toUpperCase()} ${langText.Price}`),
        t1: worthText(Number(price) || undefined, { sign: `${curSign} `, rate: curRate }, (sum) => numAdj.c(sum, 4)),
        t2: `${numAdj.c(change, 3)}%`,
        t2Color: (change ?? 0) < 0 ? colors.redText : colors.greenText,
        label1: {
          testId: 'coin_status',
          leftLabel: (status && detailLabel(status, langText)) || fluent(`${langText.Not} ${langText.Verified}`),
          leftIcon: getStatusIcon(status, ImageUri),
          leftBgColor: getStatusColor(status, colors),
        },
      }}
    />
  );
}
