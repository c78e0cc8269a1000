import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';

/** The pair that the customer trades; nothing before they have chosen one. */
export const useCurrentPair = () => useSelector(({ zeltoTrade }: RootState) => zeltoTrade.currentPair);
