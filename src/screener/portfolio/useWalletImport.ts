/*
 * Takes addresses, either typed or already sorted by chain family, and asks the server to follow
 * them. Typed text first goes through `addressesIn`; both ways then meet in `follow`, which drops
 * what is already followed, sends the rest and shows the result. Both run under the same `alone`,
 * which also supplies `isImporting`. If the server creates a portfolio, it becomes the open one
 * before `onImported` is called.
 */
import { useMemo } from 'react';
import { loadChains } from '#/chains/load';
import { IMPORTED_PORTFOLIO_TYPE } from '#/foundation/constants';
import { ROOT } from '#/foundation/routes';
import { useChain } from '#/foundation/services/useChain';
import { useLang } from '#/foundation/services/useLang';
import { useAlone } from '#/foundation/timing/alone';
import { showToast } from '#/foundation/toast';
import type { FamilyAddresses } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import type { RouteParams } from '#/ui/navigation/screens';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';
import { accountsToAdd, followedBy } from './lib/newAccounts';
import { usePortfolioAPI } from './usePortfolioAPI';
import { usePortfolioContext } from './usePortfolioContext';

/** Returns a typed address under its chain family. Undefined if it isn't valid. */
async function addressesIn(text: string): Promise<FamilyAddresses | undefined> {
  // The two direct checks come first. `svmAddressOf` is asked last, since it has to be awaited and
  // may depend on the network for names.
  const { btcValidAddress, isValidAddress, svmAddressOf } = await loadChains();
  if (isValidAddress(text)) return { evm: text };
  if (btcValidAddress(text)) return { btc: text };
  const svm = await svmAddressOf(text);
  return svm === undefined ? undefined : { svm };
}

/** `svmAddressOf` shows its own message for names, as the cause may be just the network. */
const isName = (text: string): boolean => /\.sol$/i.test(text);

interface WalletImport {
  params: RouteParams['PUREVIA_PORTFOLIO_IMPORT_WALLET'];
  /** Called once at least one address is followed. */
  onImported: () => void;
}

/** Adds addresses to the open portfolio, or creates one that follows them. */
export function useWalletImport({ params, onImported }: WalletImport) {
  const { langText } = useLang();
  const { allChainsServer, allChainSupported } = useChain();
  const { portfolioId, setPortfolioContext } = usePortfolioContext();
  const { getPortfolioAccounts, createPortfolioAccount } = usePortfolioAPI();
  const { alone, isBusy: isImporting } = useAlone();
  // Only decides whether the present accounts are loaded for comparison. What is sent in `follow`
  // depends on `portfolioId` alone.
  const isNew = !portfolioId || params.isFrom === ROOT.PUREVIA_CREATE_PORTFOLIO;
  const existing = useVisitAnswer(
    isNew ? undefined : String(portfolioId),
    () => getPortfolioAccounts({ portfolioId }),
    { keepsFormer: true },
  );
  const accounts = existing.answer?.portfolioAccounts;
  const isFollowed = useMemo(
    () => followedBy(accounts ?? [], { allChainsServer, allChainSupported }),
    [accounts, allChainsServer, allChainSupported],
  );

  async function follow(addresses: FamilyAddresses): Promise<void> {
    const { Duplicated, Address, Account, Imported, Portfolio, Created, Successfully, Unavailable } = langText;
    // Nothing left to add means that the addresses are followed already, so no request is sent.
    const added = accountsToAdd(addresses, allChainSupported, isFollowed);
    if (!added) return showToast(fluent(`${Duplicated} ${Address}`));
    const { portfolioTitle: title, portfolioDescription: description } = params;
    // An open portfolio is sent by its id, and the title and description from the route are then
    // ignored. Without one, they describe the new portfolio, and empty texts are left out.
    const { answer, error } = await createPortfolioAccount({
      ...(portfolioId ? { portfolioId } : { ...(title && { title }), ...(description && { description }) }),
      ...added,
    });
    const portfolio = answer?.portfolio;
    // Either a portfolio or a list of accounts in the answer counts as success. With neither, the
    // server's message is shown, or a general one if there was no answer.
    if (!portfolio && !answer?.accounts) return showToast(error ?? Unavailable);
    // Opens the new portfolio, so that the screens that follow show it. `accountId` is cleared
    // explicitly because fields that aren't given keep their values, and an account of another
    // portfolio could stay selected.
    if (portfolio && !portfolioId) {
      setPortfolioContext({
        portfolioId: portfolio.id,
        portfolioName: portfolio.title,
        portfolioType: IMPORTED_PORTFOLIO_TYPE,
        accountId: undefined,
      });
      showToast(fluent(`${Portfolio} ${Created} ${Successfully}`));
    } else showToast(fluent(`${Account} ${Imported} ${Successfully}`));
    onImported();
  }

  return {
    /** The portfolio's addresses are loading. */
    isLoading: existing.isLoading && !existing.answer,
    isImporting,
    isFollowed,
    importWallet: (addresses: FamilyAddresses): void => void alone(() => follow(addresses)),
    importAddress: (text: string): void =>
      void alone(async () => {
        // Resolving the address is part of the guarded task, so `isImporting` covers it as well as
        // the request.
        const addresses = await addressesIn(text);
        if (addresses) await follow(addresses);
        else if (!isName(text)) showToast(fluent(`${langText.Invalid} ${langText.Address}`));
      }),
  };
}
