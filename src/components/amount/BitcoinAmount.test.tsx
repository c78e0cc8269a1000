import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { userFormatSettings } from '@/lib/core/numberFormats';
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
  const getField = () => screen.getByTestId('input-create-invoice-ln');
  await fireEvent.press(screen.getByTestId('btn-change-currency-amount'));
  await fireEvent.press(screen.getByTestId('send-crypto-all-founds'));
  expect(getField()).toHaveProp('value', '500');
  await rerender(at('900'));
  expect(getField()).toHaveProp('value', '450');
  expect(onChange).toHaveBeenLastCalledWith('0.5');
  await fireEvent.changeText(getField(), '90');
  expect(onChange).toHaveBeenLastCalledWith('0.1');
  await rerender(at('1000'));
  expect(getField()).toHaveProp('value', '90');
  expect(onChange).toHaveBeenLastCalledWith('0.09');
});

test.each([
  ['AR', '12.345', '12.345', '0.00012345'],
  ['MX', '12,345', '12,345', '0.00012345'],
  ['AR', '12,5', '12,', undefined],
])('in %s, "%s" typed in sats shows "%s" and gives %s BTC', async (country, keys, shown, bitcoins) => {
  userFormatSettings(country);
  const onChange = jest.fn();
  await render(
    <Provider store={store}>
      <BitcoinAmount money="ARS" price="1000" onChange={onChange} />
    </Provider>,
  );
  await fireEvent.press(screen.getByText('sats'));
  const getField = () => screen.getByTestId('input-create-invoice-ln');
  for (const key of keys) await fireEvent.changeText(getField(), getField().props.value + key);
  expect(getField()).toHaveProp('value', shown);
  expect(onChange).toHaveBeenLastCalledWith(bitcoins);
});
