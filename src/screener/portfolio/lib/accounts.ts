/** The addresses that the tracker follows. */
import { ImageUri } from '#/assets/pictures';
import { formatDateTime, pictureSource, shortenText } from '#/foundation/display';
import type { SupportedChain } from '#/foundation/types';
import type { LangText } from '#/i18n/keys';
import type { ThemeColors } from '#/ui/atoms/themes';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { timeOf } from './cooldown';
import type { PortfolioAccount } from './types';

/**
 * The same chains in two forms, one for lookup by number and one for search by name.
 */
export interface Chains {
  /** By coin type. */
  allChainsServer: Readonly<Record<number, SupportedChain>>;
  allChainSupported: readonly SupportedChain[];
}

/** The server names a chain by its coin type or by its name. */
export function chainOf({ blockChain }: PortfolioAccount, chains: Chains): SupportedChain | undefined {
  // Number turns both null and an empty text into 0, which would wrongly look up the chain with
  // coin type 0.
  if (blockChain === undefined || blockChain === null || blockChain === '') return undefined;
  // A text such as "60" becomes the key 60. A name such as "BNB" becomes NaN, finds no entry and
  // is then searched by name, with exact case.
  return chains.allChainsServer[Number(blockChain)] ?? chains.allChainSupported.find(({ name }) => name === blockChain);
}

export interface AccountContext extends Chains {
  colors: ThemeColors;
  langText: LangText;
  open: (account: PortfolioAccount) => void;
  remove: (account: PortfolioAccount) => void;
}

/**
 * The sync time is off by default, so the dashboard's rows show just title and address.
 */
export function accountRow(account: PortfolioAccount, context: AccountContext, isTimeShown = false): listButtonObj {
  const { accountTitle = '', walletAddress = '', lastSyncedAt } = account;
  const { colors, langText, open, remove } = context;
  // An account that was never synced gives undefined, and the second line is left out.
  const synced = isTimeShown ? timeOf(lastSyncedAt) : undefined;
  return {
    img: pictureSource(chainOf(account, context)?.icon) ?? undefined,
    t1: shortenText(accountTitle, 10),
    t2: [shortenText(walletAddress, 6), ...(synced ? [`${langText.last_synced} ${formatDateTime(synced)}`] : [])].join(
      '\n',
    ),
    icon: ImageUri.closeIcon,
    iconSize: 24,
    iconNotRound: true,
    tintRightIcon: colors.primaryText,
    // The icon removes the account, while a press on the rest of the row opens it.
    iconAction: () => remove(account),
    action: () => open(account),
  };
}
