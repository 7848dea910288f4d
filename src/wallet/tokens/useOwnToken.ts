import { useAppSelector } from '#/foundation/store/hooks';
import type { UserToken } from '#/foundation/types';

/**
 * The current wallet's record of a token, with its balance; undefined while unknown. The selected token itself may come
 * from the backend's list, without a balance, or have another wallet's.
 */
export const useOwnToken = (token: UserToken | null): UserToken | undefined =>
  useAppSelector(({ userToken: { userTokenListActive, userCommodityListActive } }) => {
    const isMeant = ({ id }: UserToken) => id === token?.id;
    return userTokenListActive.find(isMeant) ?? userCommodityListActive.find(isMeant);
  });
