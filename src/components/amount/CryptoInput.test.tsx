import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import '@/i18n/i18n';
import { userFormatSettings } from '@/lib/core/numberFormats';
import { Keyboard } from '../Keyboard';
import { CryptoInput, type CryptoInputHandle, type CryptoInputProps } from './CryptoInput';

const onValueChange = jest.fn();
const pressToggle = () => fireEvent.press(screen.getByTestId('crypto-input-toggle-amounts'));

async function entry(props: CryptoInputProps = {}) {
  const ref = createRef<CryptoInputHandle>();
  const draw = (more: CryptoInputProps = {}) => (
    <>
      <CryptoInput ref={ref} cryptoTicker="BTC" onValueChange={onValueChange} {...props} {...more} />
      <Keyboard onPress={(key) => ref.current?.changeValue(key)} clearAll={() => ref.current?.fillFiat(0)} />
    </>
  );
  const { rerender } = await render(draw());
  return { ref, change: (more: CryptoInputProps) => rerender(draw(more)) };
}

test('accepts all keys that are pressed before the next render', async () => {
  let append: (key: string) => void = () => undefined;
  const changeValue = (newAppend: typeof append) => {
    append = newAppend;
  };
  await entry({ conversionRate: 100, changeValue });
  const firstAppend = append;
  await act(async () => {
    for (const key of '123') firstAppend(key);
  });
  expect(onValueChange).toHaveBeenLastCalledWith(
    { money: 123, crypto: 1.23 },
    { money: '123', crypto: '1.23' },
  );
  expect(screen.getByText('$ 123')).toBeOnTheScreen();
});

test('the keypad types, erases and clears', async () => {
  await entry({ conversionRate: 100 });
  for (const key of ['5', '0', '.', '5', '←'])
    await fireEvent.press(screen.getByTestId(`input-keyboard-${key}`));
  expect(screen.getByText('$ 50,')).toBeOnTheScreen();
  await fireEvent(screen.getByTestId('input-keyboard-7'), 'longPress');
  expect(screen.getByText('$ 50,')).toBeOnTheScreen();
  await fireEvent(screen.getByTestId('input-keyboard-←'), 'longPress');
  expect(screen.getByText('$ 0')).toBeOnTheScreen();
});

test.each([
  { country: 'AR', money: '$ 1,23', coins: '1,234 BTC' },
  { country: 'MX', money: '$ 1.23', coins: '1.234 BTC' },
])('the separator key types the decimal separator in $country', async ({ country, money, coins }) => {
  userFormatSettings(country);
  await entry({ conversionRate: 100 });
  const typeAmount = async () => {
    for (const key of '1.234.') await fireEvent.press(screen.getByTestId(`input-keyboard-${key}`));
  };
  await typeAmount();
  expect(screen.getByText(money)).toBeOnTheScreen();
  await fireEvent(screen.getByTestId('input-keyboard-←'), 'longPress');
  await pressToggle();
  await typeAmount();
  expect(screen.getByText(coins)).toBeOnTheScreen();
  await act(async () => userFormatSettings('AR'));
});

test('switching sides keeps the amount and reports the new mode', async () => {
  const onChangeMode = jest.fn();
  const { ref } = await entry({ conversionRate: 40_000, onChangeMode });
  expect(onChangeMode).toHaveBeenLastCalledWith('FIAT_MODE');
  await act(async () => {
    for (const key of '100') ref.current?.changeValue(key);
  });
  onValueChange.mockClear();

  await pressToggle();
  expect(screen.getByText('0,00250000 BTC')).toBeOnTheScreen();
  expect(screen.getByText('≈ $ 100,00')).toBeOnTheScreen();
  expect(onChangeMode).toHaveBeenLastCalledWith('CRYPTO_MODE');
  await pressToggle();
  expect(screen.getByText('$ 100')).toBeOnTheScreen();
  expect(onValueChange).not.toHaveBeenCalled();
});

test('converts the typed amount as soon as there is a rate, and again for each new rate', async () => {
  const { ref, change } = await entry();
  await act(async () => ref.current?.changeValue('5'));
  expect(screen.getByText('$ 5')).toBeOnTheScreen();
  expect(screen.queryByText(/NaN/)).toBeNull();

  await change({ conversionRate: 100 });
  expect(onValueChange).toHaveBeenLastCalledWith({ money: 5, crypto: 0.05 }, { money: '5', crypto: '0.05' });
  await change({ conversionRate: 200 });
  expect(screen.getByText('$ 5')).toBeOnTheScreen();
  expect(onValueChange).toHaveBeenLastCalledWith(
    { money: 5, crypto: 0.025 },
    { money: '5', crypto: '0.025' },
  );

  await change({ conversionRate: 20, cryptoTicker: 'ETH' });
  expect(screen.getByText('≈ 0,25 ETH')).toBeOnTheScreen();
  expect(onValueChange).toHaveBeenLastCalledWith({ money: 5, crypto: 0.25 }, { money: '5', crypto: '0.25' });
});
