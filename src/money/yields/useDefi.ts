import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import type { DefiInvestment, DefiProvider } from '@/store/slices/defi';
import { findOffer } from './defiModel';

const NO_INVESTMENTS: DefiInvestment[] = [];

export const investmentsSelector = ({ defi }: RootState): readonly DefiInvestment[] =>
  defi.dashboard.investments.data.results ?? NO_INVESTMENTS;

export const opportunitiesSelector = ({ defi }: RootState): readonly DefiProvider[] =>
  defi.dashboard.providers.data;

interface Place {
  crypto: string;
  protocol: string;
  /** The id of an investment. If that investment has ended, no other one is returned in its place. */
  id?: number;
}

export const investmentIn = ({ crypto, protocol, id }: Place, root: RootState): DefiInvestment | undefined =>
  id === undefined
    ? findOffer(investmentsSelector(root), crypto, protocol)
    : investmentsSelector(root).find((investment) => investment.id === id);

/** Returns the customer's investment and the protocol's offer for a coin or its wrapped form. */
export function useInvestmentDetail(place: Place) {
  const { crypto, protocol } = place;
  const investment = useSelector((root: RootState) => investmentIn(place, root));
  const opportunity = useSelector((root: RootState) =>
    findOffer(opportunitiesSelector(root), crypto, protocol),
  );
  return { investment, opportunity, hasYield: investment !== undefined };
}
