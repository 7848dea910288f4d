import { useAppSelector } from '#/foundation/store/hooks';
import type { UserToken } from '#/foundation/types';

/**
 * A token as the current wallet has it; nothing while that isn't known. The one that the user works with may come from
 * the backend's list, without a balance, or still have that of another wallet.
 */
export const useOwnToken = (token: UserToken | null): UserToken | undefined =>
  useAppSelector(({ userToken: { userTokenListActive, userCommodityListActive } }) => {
    const isMeant = ({ id }: UserToken) => id === token?.id;
    return userTokenListActive.find(isMeant) ?? userCommodityListActive.find(isMeant);
  });
