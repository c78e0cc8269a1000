import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import type { DefiInvestment, DefiProvider } from '@/store/slices/defi';
import { findOffer } from './defiModel';

const NO_INVESTMENTS: DefiInvestment[] = [];

export const investmentsSelector = ({ defi }: RootState): readonly DefiInvestment[] =>
  defi.dashboard.investments.data.results ?? NO_INVESTMENTS;

export const opportunitiesSelector = ({ defi }: RootState): readonly DefiProvider[] =>
  defi.dashboard.providers.data;

interface InvestmentKey {
  crypto: string;
  protocol: string;
  /** The id of an investment. If that investment has ended, no other one is returned in its place. */
  id?: number;
}

export function findInvestment(
  { crypto, protocol, id }: InvestmentKey,
  root: RootState,
): DefiInvestment | undefined {
  const investments = investmentsSelector(root);
  if (id === undefined) return findOffer(investments, crypto, protocol);
  return investments.find((investment) => investment.id === id);
}

/** Returns the customer's investment and the protocol's offer for a coin or its wrapped form. */
export function useInvestmentDetail(key: InvestmentKey) {
  const { crypto, protocol } = key;
  const investment = useSelector((root: RootState) => findInvestment(key, root));
  const opportunity = useSelector((root: RootState) =>
    findOffer(opportunitiesSelector(root), crypto, protocol),
  );
  return { investment, opportunity, hasYield: investment !== undefined };
}
