import { renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { currenciesSuccess } from '@/api/actions/currenciesActions';
import { gatewaysConstants } from '@/store/constants/gatewaysConstants';
import { createAppStore } from '@/store/store';
import { getPairFees } from './gatewayActions';
import { useGateways, useTag } from './useGateways';

const open = (action: string, enabled = true) => ({ action, enabled });

test.each([
  ['no gateway is open before the list has loaded', [], [false, false, false, false]],
  [
    'nothing can be sent to a payment handle if only another gateway is open',
    [
      { gateway: 'balance', actions: [open('SEND', false)] },
      { gateway: 'crypto', actions: [open('SEND')] },
    ],
    [false, true, false, false],
  ],
  [
    'only currencies that the gateway "balance" sends can be sent to a payment handle',
    [{ gateway: 'balance', actions: [open('SEND')] }],
    [true, true, true, false],
  ],
])('%s', async (_what, data, answers) => {
  const store = createAppStore();
  store.dispatch({ type: gatewaysConstants.ALL_GATEWAYS_SUCCESS, payload: { data } });
  const sentBy = (ticker: string, gateway: string) => ({
    ticker,
    actions: [{ action: 'SEND', enabled: true, included_gateways: [gateway] }],
  });
  store.dispatch(currenciesSuccess([sentBy('BTC', 'balance'), sentBy('ETH', 'crypto')] as never));
  const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>;
  const { result } = await renderHook(() => ({ ...useGateways(), ...useTag() }), { wrapper });
  const { isEnabledGatewayAction, isSomeGatewayWithEnabledAction, isTagEnabledForCurrency } = result.current;
  expect([
    isEnabledGatewayAction('balance', 'SEND'),
    isSomeGatewayWithEnabledAction('SEND'),
    isTagEnabledForCurrency('BTC'),
    isTagEnabledForCurrency('ETH'),
  ]).toEqual(answers);
});

test.each([
  ['BTC_ARS', { fee: '1.5', alternativePercentage: '1', alternativeTicker: 'ZLT' }],
  // The fee in the other coin is unknown, so that coin isn't offered.
  ['ZQD_ARS', { fee: '0.8', alternativePercentage: '0' }],
  // An empty text counts as no fee.
  ['DAI_ARS', { fee: '0', alternativePercentage: '0' }],
])('returns the fees of %s if only ZQD_ARS and DAI_ARS have their own', (pair, fees) => {
  const purchase = {
    fee: '1.5',
    alt_fee: '1',
    alt_fee_currency: 'ZLT',
    custom_fee_currencies: {
      ZQD_ARS: { fee: '0.8', alt_fee: null },
      DAI_ARS: { fee: '', alt_fee: '' },
    },
  };
  expect(getPairFees(purchase, pair)).toEqual(fees);
});
