import { useEffect } from 'react';
import { selectedTokenValidation, type TokenContext } from '#/foundation/rules/tokens';
import { dispatcher } from '#/foundation/store/dispatcher';
import { useAppSelector } from '#/foundation/store/hooks';
import { setSelectedUserToken } from '#/foundation/store/sections/userToken';
import { useFocused } from '#/ui/navigation/ScreenNavigation';

const setSelectedToken = dispatcher(setSelectedUserToken);

/** Keeps the selected token among those of the current wallet that serve a purpose, with the balance it has by now. */
export function useValidToken(tokenValidation: TokenContext | undefined): void {
  const isWanted = useFocused() && tokenValidation !== undefined;
  const userTokenListActive = useAppSelector(({ userToken }) => userToken.userTokenListActive);
  const userCommodityListActive = useAppSelector(({ userToken }) => userToken.userCommodityListActive);
  const selectedToken = useAppSelector(({ userToken }) => userToken.selectedToken);
  useEffect(() => {
    if (!isWanted) return;
    const lists = { userTokenListActive, userCommodityListActive };
    selectedTokenValidation({ tokenValidation, ...lists, selectedToken, setSelectedToken });
  }, [isWanted, tokenValidation, userTokenListActive, userCommodityListActive, selectedToken]);
}
