import { useSelector } from 'react-redux';
import type { RootState } from './stateStore';

/** Reads one field: `useAppSelector((state) => state.userWallet.walletDetail)`. */
export const useAppSelector = useSelector.withTypes<RootState>();
