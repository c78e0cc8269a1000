import type { Screen } from '../screen.ts';

/** Customers with a plastic card in Argentina and a virtual one in Brazil. */
const holders = ['tarjeta', 'cartao'];

export const screens = holders.flatMap((customer): Screen[] => [
  { customer, route: 'MenuCard', proof: 'Available on your card' },
  { customer, route: 'CurrencyOfPaymentCard', proof: 'Main currency' },
  { customer, route: 'ZeltoCardMovements', proof: 'Cash withdrawal' },
  { customer, route: 'CashbackMovementsCard', proof: /^Cashback from/ },
  { customer, route: 'SettingsCard', proof: 'I have a problem with my card' },
  { customer, route: 'PromotionsCard', proof: /% cashback$/ },
]);
