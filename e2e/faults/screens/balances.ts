import type { Screen } from '../screen.ts';

const BTC = { currency: 'BTC' };

export const screens: Screen[] = [
  {
    customer: 'argentina',
    route: 'Balance',
    proof: 'Your portfolio',
    // The screen shows an explanation at the first visit.
    steps: (page) => page.getByRole('dialog').getByRole('button', { name: 'Close' }).click(),
  },
  { customer: 'argentina', route: 'BalanceWalletList', proof: 'Bitcoin' },
  { customer: 'defi', route: 'BalanceWalletList', proof: 'Bitcoin' },
  { customer: 'argentina', route: 'CryptoDetail', params: BTC, proof: 'You swapped' },
  { customer: 'argentina', route: 'CryptoDetail', params: { currency: 'ZQD' }, proof: 'Previous period' },
  { customer: 'mexico', route: 'CryptoDetail', params: BTC, proof: 'You swapped' },
  { customer: 'uruguay', route: 'CryptoDetail', params: BTC, proof: 'You swapped' },
  { customer: 'argentina', route: 'ActivityClass', proof: 'You swapped' },
  { customer: 'argentina', route: 'Rates', proof: 'Bitcoin' },
  { customer: 'argentina', route: 'PriceAlerts', params: BTC, proof: 'Create an alert' },
  { customer: 'argentina', route: 'CreateAlert', params: BTC, proof: 'Price quote' },
  { customer: 'argentina', route: 'ZltHome', proof: /missions completed/ },
  { customer: 'argentina', route: 'ZqdLanding', proof: /^[\d.]+,\d\d\sARS$/ },
];
