/*
 * Wraps the content of a request screen in the app's MainContainer and builds its heading bar from
 * the coin and the order. The remaining props are spread last, so a caller that passes `topBar`,
 * `footerBarSelection` or `headingBar` replaces the value set here.
 */
import { ImageUri } from '#/assets/pictures';
import { goToExplorerIFrame } from '#/chains/explorer';
import { PureviaAppName, STATUS_REJECTED } from '#/foundation/constants';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { MainContainer, type MainContainerParm } from '#/ui/frame/MainContainer';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import type { ScreeningRequest } from '../lib/screeningRequest';
import type { RequestedCoin } from './requestRows';

interface RequestFrameProps extends MainContainerParm {
  navigation: StackNavigation;
  heading: string;
  coin: RequestedCoin;
  order: ScreeningRequest | undefined;
}

/** The frame of a new or earlier request. */
export function RequestFrame({ navigation, heading, coin, order, ...frame }: RequestFrameProps) {
  const { langText } = useLang();
  // Only a rejected coin makes it a rescreening. A coin with another status, or with none yet,
  // counts as a first screening.
  const kind = coin.status === STATUS_REJECTED ? langText.Rescreening : langText.Screening;
  // Turns null into undefined. Without a hash, the spread below adds nothing and the bar has no
  // right icon.
  const txHash = order?.txHash ?? undefined;
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="apps"
      headingBar={{
        prefixHeading: PureviaAppName,
        mainHeading: heading,
        subHeading: fluent(`${kind} ${langText.Request} - #`, coin.symbol),
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        ...(txHash && {
          rightIcon: ImageUri.openInNew,
          rightIconLarge: true,
          rightIconTestId: 'request_explorer',
          rightAction: () => goToExplorerIFrame(navigation, txHash, order?.paymentTokenId?.blockChain),
        }),
      }}
      {...frame}
    />
  );
}
