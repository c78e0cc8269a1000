import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import type { DefiInvestment, DefiProvider } from '@/store/slices/defi';
import type { ReadingState } from '../readings/readingState';
import { findOffer } from './defiModel';

/** Whether investments and opportunities can be shown. Known ones stay in sight when a later load fails. */
export function defiListsState({ defi }: RootState): ReadingState {
  const { investments, providers } = defi.dashboard;
  if (investments.isLoading || providers.isLoading) return 'loading';
  if (!investments.data.results) return investments.isError ? 'failed' : 'loading';
  if (providers.data.length > 0) return 'known';
  if (providers.isError) return 'failed';
  return providers.isRefresh ? 'loading' : 'known';
}

/** The same of the investments alone, whatever has become of the opportunities. */
export function investmentsState({ defi }: RootState): ReadingState {
  const { data, isLoading, isRefresh, isError } = defi.dashboard.investments;
  if (data.results) return 'known';
  return isError && !isLoading && !isRefresh ? 'failed' : 'loading';
}

const NO_INVESTMENTS: DefiInvestment[] = [];

export const investmentsSelector = ({ defi }: RootState): readonly DefiInvestment[] =>
  defi.dashboard.investments.data.results ?? NO_INVESTMENTS;

export const opportunitiesSelector = ({ defi }: RootState): readonly DefiProvider[] =>
  defi.dashboard.providers.data;

/** What the customer has in a protocol, and what this offers, for a coin or what wraps it. */
export function useInvestmentDetail({ crypto, protocol }: { crypto: string; protocol: string }) {
  const investment = useSelector((root: RootState) => findOffer(investmentsSelector(root), crypto, protocol));
  const opportunity = useSelector((root: RootState) =>
    findOffer(opportunitiesSelector(root), crypto, protocol),
  );
  return { investment, opportunity, hasYield: investment !== undefined };
}
