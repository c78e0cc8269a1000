import { renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { changeLanguage } from '@/i18n/i18n';
import { userFormatSettings } from '@/lib/core/numberFormats';
import { createAppStore } from '@/store/store';
import { type FeeAction, useFeeFormat } from './useFeeFormat';

const store = createAppStore();
const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>;

beforeAll(async () => {
  await changeLanguage('en');
  userFormatSettings('MX');
});

test.each<[FeeAction, string, string, string, string]>([
  ['BUY', '4.50', 'Fee 4.5%', 'Zelto Fee: 12.30 MXN', 'Zelto Fee: 4.5% | 12.30 MXN'],
  ['SELL', '0', 'Fee 0%', 'Zelto Fee: 12.30 MXN', 'Zelto Fee: 0% | 12.30 MXN'],
  ['SELL_AND_WITHDRAW', '2', 'Fee 2%', 'Zelto Fee: 2%: 12.30 MXN', 'Zelto fee 2% | - 12.30 MXN'],
  ['SELL_AND_WITHDRAW', '0', 'Fee 0%', 'No fees', 'Zelto fee 0% | - 12.30 MXN'],
  ['DEPOSIT', '0.00', 'Fee 0%', 'No fees', 'Fee 0% | 12.30 MXN'],
  ['WITHDRAWAL', '1', 'Fee 1%', 'Zelto Fee: 1%: 12.30 MXN', 'Fee 1% | 12.30 MXN'],
])(
  'for %s, a fee of %s percent reads "%s" in a list, "%s" below the amount and "%s" on the confirmation',
  async (action, percentage, rate, line, row) => {
    const { result } = await renderHook(() => useFeeFormat(action), { wrapper });
    const fee = { percentage, fee: '12.3', currency: 'MXN' };
    const { text, value } = result.current.getFeeRow(fee);
    expect([
      result.current.formatFeeRate(percentage),
      result.current.formatFeeLine(fee),
      `${text} | ${value}`,
    ]).toEqual([rate, line, row]);
  },
);

test('a network fee has no percentage, and its worth stands below it', async () => {
  const { result } = await renderHook(() => useFeeFormat('SEND'), { wrapper });
  expect(result.current.getFeeRow({ fee: '0.00050000', currency: 'BTC', worth: '≈ 9.10 MXN' })).toEqual({
    text: 'Network fee',
    value: '0.0005 BTC',
    value2: '≈ 9.10 MXN',
  });
});
