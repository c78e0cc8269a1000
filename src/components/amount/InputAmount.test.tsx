import { fireEvent, render, screen } from '@testing-library/react-native';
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
