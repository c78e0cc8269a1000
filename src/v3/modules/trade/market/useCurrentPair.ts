import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';

/** Returns the pair that the customer trades; null until one is chosen. */
export const useCurrentPair = () => useSelector(({ zeltoTrade }: RootState) => zeltoTrade.currentPair);
