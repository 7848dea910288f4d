import { useEffect, useState } from 'react';
import { useLatest } from '#/foundation/services/latest';
import { useAppSelector } from '#/foundation/store/hooks';
import { getKOVATokenPrice } from './kovaPrice';

/** USD; nothing until it is known. */
export function useKOVAPrice(): number | undefined {
  const authToken = useAppSelector(({ userWallet }) => userWallet.authToken);
  const userTokenListActive = useAppSelector(({ userToken }) => userToken.userTokenListActive);
  const [price, setPrice] = useState<number>();
  const ask = useLatest();
  useEffect(() => {
    const isWanted = ask();
    void getKOVATokenPrice({ authToken, userTokenListActive }).then((answer) => isWanted() && setPrice(answer));
  }, [ask, authToken, userTokenListActive]);
  return price;
}
