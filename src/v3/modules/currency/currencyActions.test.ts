import type { CurrencyInfo } from '@/store/slices/currencies';
import { listCurrencyActions } from './currencyActions';

const offers = (...actions: string[]) =>
  actions.map((action) => ({ action, enabled: true, included_gateways: [] }));
const info = (type: string, ...actions: string[]) =>
  ({ type, actions: offers(...actions) }) as unknown as CurrencyInfo;
const bitcoin = {
  ticker: 'BTC',
  info: info('CRYPTO', 'SEND', 'RECEIVE', 'SWAP'),
  pairActions: offers('BUY'),
  localCurrency: 'ARS',
  isGlobal: false,
  hasZqd: true,
  isTagEnabled: true,
};
const told = (known: Parameters<typeof listCurrencyActions>[0]) =>
  listCurrencyActions(known)
    .map(({ action, isEnabled, destination }) => `${action}${isEnabled ? '' : ' (off)'}: ${destination.name}`)
    .join(', ');

test.each([
  [
    'a coin',
    bitcoin,
    'BUY: Buy, SELL (off): Swap, RECEIVE: ReceiveCrypto, SEND: SendCryptoAddress, SWAP: Swap, TAG: Tag',
  ],
  [
    'the local currency',
    { ...bitcoin, ticker: 'ARS', info: info('FIAT', 'DEPOSIT'), isTagEnabled: false },
    'RECEIVE: CashInMethods, SEND (off): SendSuperInput',
  ],
  [
    'a coin in a global account',
    { ...bitcoin, info: undefined, pairActions: offers('SELL'), isGlobal: true, isTagEnabled: false },
    'BUY (off): Buy, SELL: GlobalMethods, RECEIVE (off): ReceiveCrypto, SEND (off): SendCryptoAddress',
  ],
])('lists the actions for %s', (_what, known, expected) => {
  expect(told(known)).toBe(expected);
});
