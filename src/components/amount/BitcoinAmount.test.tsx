import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { store } from '@/store/store';
import { BitcoinAmount } from './BitcoinAmount';

test('in money mode, a new price changes neither typed money nor filled-in bitcoins', async () => {
  const onChange = jest.fn();
  const at = (price: string) => (
    <Provider store={store}>
      <BitcoinAmount money="ARS" price={price} balance="0.5" onChange={onChange} />
    </Provider>
  );
  const { rerender } = await render(at('1000'));
  await fireEvent.press(screen.getByTestId('btn-change-currency-amount'));
  await fireEvent.press(screen.getByTestId('send-crypto-all-founds'));
  expect(onChange).toHaveBeenLastCalledWith('0.5', '500');
  await rerender(at('900'));
  expect(onChange).toHaveBeenLastCalledWith('0.5', '450');
  await fireEvent.changeText(screen.getByTestId('input-create-invoice-ln'), '90');
  expect(onChange).toHaveBeenLastCalledWith('0.1', '90');
  await rerender(at('1000'));
  expect(onChange).toHaveBeenLastCalledWith('0.09', '90');
});
