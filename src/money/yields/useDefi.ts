import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import type { DefiInvestment, DefiProvider } from '@/store/slices/defi';
import { findOffer } from './defiModel';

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
