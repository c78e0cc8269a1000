import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { Provider } from 'react-redux';
import { IconsStatusAlert, IconsStatusError, IconsStatusSuccess } from '@/assets/bitmaps/transfers';
import { changeLanguage } from '@/i18n/i18n';
import { userFormatSettings } from '@/lib/core/numberFormats';
import { createAppStore } from '@/store/store';
import { formatDetailValue } from './Detail';
import { formatNetworkFee, getTermDepositPayout, headline } from './detailModel';
import { formatCompletedAmount } from './TransactionCompleted';
import { TransactionDetail } from './TransactionDetail';
import { getStatusImage, getStatusMessage } from './transactionStatus';

beforeAll(async () => {
  userFormatSettings('AR');
  await changeLanguage('en');
});

const processing = 'We are processing your transaction';
const refused = 'We were unable to process your transaction, please try again later.';

test.each([
  [['COM', 'com'], IconsStatusSuccess, 'You sent BTC'],
  [['PEN', 'PRO', 'HOLD', 'WTG', 'WTR', 'PAP', 'SUS'], IconsStatusAlert, processing],
  [['???', undefined], IconsStatusAlert, refused],
  [['CAN', 'REF', 'ERR', 'REJ', 'EXP'], IconsStatusError, refused],
])('returns the image and the message of the statuses %j', (statuses, image, message) => {
  for (const status of statuses) {
    expect(getStatusImage(status)).toBe(image);
    expect(getStatusMessage(status, 'BTC')).toBe(message);
  }
});

test.each([
  [{ amount: '1', convertion: '100', ticker: 'BTC', isTermDeposit: true }, ['1 BTC', '≈ $ 100,00']],
  [{ amount: '100', convertion: '1', ticker: 'BTC', isSell: true }, ['$ 100,00', '= 1 BTC']],
  [{ amount: '100', convertion: '1', ticker: 'BTC' }, ['1 BTC', '= $ 100,00']],
  [{ amount: '100', ticker: 'BTC' }, ['$ 100,00', undefined]],
])('formats %j as the large amount and its value %j', (amounts, [main, worth]) => {
  expect(headline(amounts)).toEqual({ main, worth });
});

test('calculates fees and profits without rounding errors, and the value of a fee of 0 without a price', () => {
  expect(formatNetworkFee('0.57', 'BTC', 100)).toEqual({ main: '- 0,57 BTC', worth: '≈ $ 57,00' });
  expect(formatNetworkFee('0', 'BTC', undefined)).toEqual({ main: '- 0 BTC', worth: '≈ $ 0,00' });
  expect(getTermDepositPayout('0.1', '0.2')).toBe('0.3');
});

test.each([
  [{ amount: '5', isCashout: true, data: { amount: '9' } }, '$ 5,00'],
  [{ amount: '5 BTC', isTermDeposit: true }, '5 BTC'],
  [{ amount: '5', data: { amount: '9' } }, '$ 9,00'],
  [{ amount: '5', total: '7' }, '$ 7'],
])('shows the completed amount of %j as %s', (amounts, text) => {
  expect(formatCompletedAmount(amounts)).toBe(text);
});

test.each([
  [{ value: '1234.5' }, '$ 1.234,50'],
  [{ value: 0.5, detailCrypto: true, ticker: 'BTC', isNegative: true }, '- 0,5 BTC'],
  [{ value: '24/12/2027', isTermDeposit: true }, '24/12/2027'],
  [{ value: '1.050', isTermDeposit: true, ticker: 'BTC' }, '1,05 BTC'],
])('formats %j as %s', (figure, text) => {
  expect(formatDetailValue(figure)).toBe(text);
});

const [confirm, cancel] = [jest.fn(), jest.fn()];
const store = createAppStore();
const detail = (props: Partial<ComponentProps<typeof TransactionDetail>>) => (
  <Provider store={store}>
    <TransactionDetail
      amount="100"
      amountText="You send"
      zeltoComissionText="Fee"
      commissionPercentage="1.0"
      commissionTotal="1"
      totalText="Total"
      amountTotal="101"
      moveOnText="Send"
      actionTrue={confirm}
      cancelText="Cancel"
      actionFalse={cancel}
      {...props}
    />
  </Provider>
);

test.each([
  ['expires', 5, false, [0, 1]],
  ['has already expired', 0, true, [0, 1]],
  ['is confirmed in time', 5, true, [1, 0]],
  ["doesn't expire", -1, true, [1, 0]],
])('calls either confirm or cancel once if the price %s', async (_name, expiresIn, presses, calls) => {
  jest.useFakeTimers();
  confirm.mockClear();
  cancel.mockClear();
  await render(detail({ expiresIn, ticker: 'BTC' }));
  if (presses) await fireEvent.press(screen.getByTestId('btn-Send'));
  await act(async () => jest.advanceTimersByTime(60_000));
  expect([confirm.mock.calls.length, cancel.mock.calls.length]).toEqual(calls);
  jest.useRealTimers();
});
