import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { hideToastNorvela } from '@/app/shared/toast';
import { changeLanguage } from '@/i18n/i18n';
import { store } from '@/store/store';
import { TransactionConfirm, type TransactionConfirmProps } from './TransactionConfirm';

const cancel = jest.fn();

const confirmation = (props: Partial<TransactionConfirmProps> = {}) => (
  <Provider store={store}>
    <TransactionConfirm
      ticker="BTC"
      amountDetail="0,5"
      amount="$ 100"
      details={[{ text: 'Fee', value: '1' }]}
      result={{ text: 'Total', value: '2' }}
      continueText="Sell"
      onPressContinue={() => undefined}
      cancelText="Cancel"
      cancel={cancel}
      {...props}
    />
  </Provider>
);

beforeAll(() => changeLanguage('en'));
beforeEach(() => {
  store.dispatch(hideToastNorvela());
  cancel.mockClear();
});

test('a second tap does nothing while the first one is still being handled', async () => {
  const onPressContinue = jest.fn(() => new Promise(() => undefined));
  await render(confirmation({ onPressContinue }));
  const sell = screen.getByTestId('btn-buy-crypto-confirm-continue');
  await fireEvent.press(sell);
  await fireEvent.press(sell);
  expect(onPressContinue).toHaveBeenCalledTimes(1);
});

test('cancels when the price expires, but not while a sale is being sent', async () => {
  jest.useFakeTimers();
  const pass = (seconds: number) => act(async () => jest.advanceTimersByTime(1000 * seconds));
  const { rerender } = await render(confirmation({ expiresIn: 5 }));
  expect(screen.getByText('1 BTC = $ 100')).toBeOnTheScreen();
  await rerender(confirmation({ expiresIn: 5, loading: true }));
  await pass(20);
  await fireEvent.press(screen.getByTestId('btn-buy-crypto-confirm-cancel'));
  expect(cancel).not.toHaveBeenCalled();

  await rerender(confirmation({ expiresIn: 5 }));
  await pass(3);
  expect(cancel).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});

test.each([
  [false, 0, false],
  [true, 1, true],
])('the fee switch turns on only if there is enough ZLT: %s', async (zltEnough, changes, isEnabled) => {
  const setActiveFeeZLT = jest.fn();
  await render(confirmation({ enabledFeeZLT: true, activeFeeZLT: false, setActiveFeeZLT, zltEnough }));
  await fireEvent.press(screen.getByRole('switch'));
  expect(setActiveFeeZLT).toHaveBeenCalledTimes(changes);
  expect(screen.getByRole('switch', { checked: isEnabled })).toBeOnTheScreen();
  expect(store.getState().toast_norvela.showToast).toBe(!zltEnough);
});

test('shows a saved bank account instead of the calculation', async () => {
  const destinyAccount = { bank_account_type: 'CBU', owner_name: 'Ana María Souza', bank_name: 'Banco' };
  const { rerender } = await render(confirmation({ destinyAccount, expiresIn: 5, enabledFeeZLT: true }));
  expect(screen.getByText('Ana María Souza')).toBeOnTheScreen();
  for (const text of ['Total', '1 BTC = $ 100', /25% discount/]) {
    expect(screen.queryByText(text)).toBeNull();
  }
  await rerender(confirmation({ destinyAccount: { ...destinyAccount, bank_account_type: '' } }));
  expect(screen.getByText('Total')).toBeOnTheScreen();
});

test('a send has only the cancel button below its notice', async () => {
  await render(confirmation({ isSend: true, advertisement: 'Check the address' }));
  expect(screen.getAllByRole('button').map((button) => button.props.testID)).toEqual([
    'btn-transaction-confirm-cancel',
  ]);
});
