import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { userFormatSettings } from '@/lib/core/numberFormats';
import { InputAmount } from './InputAmount';

const onChangeText = jest.fn();
const getFieldText = () => screen.getByTestId('amount').props.value;

async function type(country: string, texts: string[], maxLength?: number) {
  userFormatSettings(country);
  await render(
    <InputAmount testID="amount" currency="ARS" maxLength={maxLength} onChangeText={onChangeText} />,
  );
  for (const text of texts) await fireEvent.changeText(screen.getByTestId('amount'), text);
}

test.each([
  ['AR', ['1234'], '1.234', '1234'],
  ['AR', ['1234', '1.234.'], '1.234,', '1234.'],
  ['AR', ['1234', '1.234,', '1.234,5', '1.234,5,'], '1.234,5', '1234.5'],
  ['AR', ['12,345'], '12,34', '12.34'],
  ['MX', ['1234', '1,234,'], '1,234.', '1234.'],
  ['AR', ['5', ''], '', ''],
])('in %s the typed texts %j show %j', async (country, texts, text, amount) => {
  await type(country, texts);
  expect(getFieldText()).toBe(text);
  expect(onChangeText).toHaveBeenLastCalledWith(amount);
});

describe.each([
  ['AR', 'ARS', ['1', '15', '150', '1500', '1.5000', '1.50000'], '150.000'],
  ['AR', 'ETH', ['1', '1.', '1.1', '1.12', '1.125', '1.1256', '1.125'], '1,125'],
  ['MX', 'ETH', ['1', '1,', '1,1', '1,12', '1,125'], '1.125'],
  ['AR', 'ARS', ['1', '1,', '1,5', '1,5,', '1,5,6'], '1,56'],
  ['AR', 'ARS', ['1234567', '1.234.56', '1.234.5', '1.234.', '1.234', '1.23'], '12'],
  // Typed into the middle of the amount, or deleted there.
  ['AR', 'ARS', ['1234', '1.2534', '1.25634'], '125.634'],
  ['AR', 'ARS', ['1234', '1.2345', '1.345'], '1.345'],
  // The field shows 0,88 before the last key.
  ['AR', 'ARS', ['0,88', '0,885', '0,8858', '0,885'], '0,88'],
])('in %s, an amount in %s that a busy phone reports as %j', (country, currency, texts, shown) => {
  beforeEach(async () => {
    userFormatSettings(country);
    await render(<InputAmount testID="amount" currency={currency} />);
  });

  test(`becomes ${shown} if the phone shows the formatted text too late`, async () => {
    for (const text of texts) await fireEvent.changeText(screen.getByTestId('amount'), text);
    expect(getFieldText()).toBe(shown);
  });

  test(`becomes ${shown} if there is no render between the keys`, async () => {
    const { onChangeText: handleChangeText } = screen.getByTestId('amount').props;
    await act(async () => texts.forEach(handleChangeText));
    expect(getFieldText()).toBe(shown);
  });
});

test.each([
  ['is empty after the customer has deleted "0," at once', undefined, [',', ''], ''],
  ['without decimals keeps the 1 of a pasted "1,5" if a comma is typed after it', 0, ['1,5', '1,'], '1'],
])('a field %s', async (_, decimals, texts, shown) => {
  userFormatSettings('AR');
  await render(<InputAmount testID="amount" currency="ETH" decimals={decimals} />);
  for (const text of texts) await fireEvent.changeText(screen.getByTestId('amount'), text);
  expect(getFieldText()).toBe(shown);
});

test('a field without decimals drops a typed separator, and takes the digits after it', async () => {
  userFormatSettings('AR');
  await render(<InputAmount testID="amount" decimals={0} onChangeText={onChangeText} />);
  for (const text of ['12', '12,', '125']) await fireEvent.changeText(screen.getByTestId('amount'), text);
  expect(getFieldText()).toBe('125');
  expect(onChangeText.mock.calls.slice(-2)).toEqual([['12'], ['125']]);
});

test('refuses a change after which the text would be longer than maxLength', async () => {
  await type('AR', ['1234', '12345'], 5);
  expect(getFieldText()).toBe('1.234');
});

test('shows a new value, but keeps the typed text if the value is the amount that was typed', async () => {
  userFormatSettings('AR');
  const field = (value: string) => <InputAmount testID="amount" currency="ARS" value={value} />;
  const { rerender } = await render(field('1234.5'));
  expect(getFieldText()).toBe('1.234,5');
  await fireEvent.changeText(screen.getByTestId('amount'), '1.234,50');
  await rerender(field('1234.50'));
  expect(getFieldText()).toBe('1.234,50');
  await rerender(field(''));
  expect(getFieldText()).toBe('');
});

test('takes over a new amount that comes with a new currency, and reports nothing', async () => {
  userFormatSettings('AR');
  const handleChangeText = jest.fn();
  const field = (currency: string, value: string) => (
    <InputAmount testID="amount" currency={currency} value={value} onChangeText={handleChangeText} />
  );
  const { rerender } = await render(field('BTC', '0.00012345'));
  await rerender(field('ARS', '15000'));
  expect(getFieldText()).toBe('15.000');
  expect(handleChangeText).not.toHaveBeenCalled();
});

test('takes a pasted amount as it is after the screen has set another value', async () => {
  userFormatSettings('AR');
  const { rerender } = await render(<InputAmount testID="amount" currency="ARS" />);
  await fireEvent.changeText(screen.getByTestId('amount'), '1500');
  await rerender(<InputAmount testID="amount" currency="ARS" value="2000" />);
  await fireEvent.changeText(screen.getByTestId('amount'), '15007');
  expect(getFieldText()).toBe('15.007');
});
