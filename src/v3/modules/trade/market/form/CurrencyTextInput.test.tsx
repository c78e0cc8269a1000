import { fireEvent, render, screen } from '@testing-library/react-native';
import { AppProviders } from '@/testing/renderScreen';
import { CurrencyTextInput } from './CurrencyTextInput';

test('keeps the first 16 digits of a longer number', async () => {
  const onUpdate = jest.fn();
  await render(
    <CurrencyTextInput
      label=""
      placeholder=""
      testID="amount"
      decimalPlaces={2}
      value=""
      onUpdate={onUpdate}
    />,
    { wrapper: AppProviders },
  );
  await fireEvent.changeText(screen.getByTestId('amount'), '12345678901234567,5');
  expect(onUpdate).toHaveBeenLastCalledWith('1234567890123456');
});
