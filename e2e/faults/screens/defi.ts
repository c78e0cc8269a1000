import type { Screen } from '../screen.ts';

const investment = { crypto: 'STETH', protocol: 'LIDO' };

export const screens: Screen[] = [
  { customer: 'argentina', route: 'Defi', proof: 'Put your crypto to work' },
  { customer: 'defi', route: 'Defi', proof: 'Accumulated so far' },
  { customer: 'defi', route: 'DefiInvestmentsDetail', params: investment, proof: 'Accumulated so far' },
  { customer: 'defi', route: 'DefiProvidersAndInvestmentsList', params: { id: 1 }, proof: 'Lido' },
  { customer: 'defi', route: 'DefiProvidersForCurrency', params: { currency: 'ETH' }, proof: 'Lido' },
  { customer: 'defi', route: 'DefiMovementsList', proof: 'Yields' },
  {
    customer: 'defi',
    route: 'DefiCashinAndCashout',
    params: { ...investment, isCashin: true },
    proof: 'Lido',
  },
  {
    customer: 'defi',
    route: 'DefiCashinAndCashout',
    params: { ...investment, isCashin: false },
    proof: 'Accumulated so far',
  },
];
