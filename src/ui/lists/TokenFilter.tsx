import { ImageUri } from '#/assets/pictures';
import { useChain } from '#/foundation/services/useChain';
import { useUserToken } from '#/foundation/services/useUserToken';
import { useTheme } from '../atoms/useTheme';
import { coinPictures } from './coinPictures';
import { MainList } from './MainList';
import { tokenKey, type FilterToken, type FilterTokens } from './seenTokens';

interface TokenFilterProps {
  /** The tokens of the loaded payments. The wallet's own tokens are offered too. */
  seen: FilterTokens;
  chosen: FilterToken | undefined;
  choose: (token: FilterToken | undefined) => void;
  showSearch?: boolean;
}

/** The tokens that a history can be filtered by. */
export function TokenFilter({ seen, chosen, choose, showSearch }: TokenFilterProps) {
  const { colors } = useTheme();
  const { allTokens } = useUserToken();
  const { allChainsServer } = useChain();
  // The wallet's own tokens come first, and win over equal ones.
  const tokens: FilterToken[] = Object.values({ ...allTokens, ...seen, ...allTokens });
  const chosenKey = chosen && tokenKey(chosen);
  return (
    <MainList
      showSearch={showSearch}
      list={tokens.map((token, index) => {
        const isChosen = tokenKey(token) === chosenKey;
        const chain = allChainsServer[token.blockChain];
        return {
          ...coinPictures(token.logoURI, chain?.icon, colors),
          // The same coin may be on several chains.
          spokenPrefix: chain?.name,
          t1: token.symbol.toUpperCase(),
          icon: isChosen ? ImageUri.radioChecked : ImageUri.radioUnchecked,
          iconSize: 24,
          tintRightIcon: colors.primaryText,
          testId: `tokenSymbol_${index}`,
          action: () => choose(isChosen ? undefined : token),
        };
      })}
    />
  );
}
