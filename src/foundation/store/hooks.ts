import { useDispatch, useSelector } from 'react-redux';
import type { AppDispatch, RootState } from './stateStore';

/** Reads one field: `useAppSelector((state) => state.userWallet.walletDetail)`. */
export const useAppSelector = useSelector.withTypes<RootState>();
export const useAppDispatch = useDispatch.withTypes<AppDispatch>();
