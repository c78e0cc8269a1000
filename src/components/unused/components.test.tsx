import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { changeLanguage } from '@/i18n/i18n';
import { store } from '@/store/store';
import { BankTransferModalDetail } from './BankTransferModalDetail';
import { FilterButton } from './FilterButton';
import { Methods } from './Methods';
import { SelectCheckbox } from './SelectCheckbox';

jest.mock('@/platform/clipboard', () => ({ clipboard: { copy: jest.fn(async () => undefined) } }));

beforeAll(() => changeLanguage('en'));

test('the test id of a filter contains its text', async () => {
  await render(<FilterButton text="Date" onPress={jest.fn()} />);
  expect(screen.getByTestId('btn-filter-Date')).toBeOnTheScreen();
});

test('shows only the first method unless the list is expanded', async () => {
  const data = ['Code', 'SMS', 'Mail'].map((name) => ({ name, icon: <Text>{name[0]}</Text> }));
  const onPress = jest.fn();
  await render(<Methods data={data} onPress={onPress} />);
  const pressToggle = () => fireEvent.press(screen.getByTestId('btn-toggle-see'));
  const getMethodIds = () => screen.getAllByTestId(/^btn-method-/).map((row) => row.props.testID);
  expect(getMethodIds()).toEqual(['btn-method-Code']);
  await pressToggle();
  expect(getMethodIds()).toHaveLength(3);
  await fireEvent.press(screen.getByTestId('btn-method-SMS'));
  expect(onPress).toHaveBeenCalledWith(data[1]);
  await pressToggle();
  expect(getMethodIds()).toEqual(['btn-method-Code']);
});

test('only the selected card of a list is checked, and a press selects another', async () => {
  const onSelect = jest.fn();
  const plans = [{ title: 'Monthly' }, { title: 'Yearly' }];
  await render(<SelectCheckbox collection={plans} selected={plans[1]} onSelect={onSelect} />);
  expect(screen.getAllByRole('checkbox', { checked: true })).toHaveLength(1);
  await fireEvent.press(screen.getByText('Monthly'));
  expect(onSelect).toHaveBeenCalledWith(plans[0]);
});

test('copying a row does not delete its account', async () => {
  const deleteBankAccount = jest.fn();
  const row = { image: 'Bank', title: 'CBU', value: 12, copy: true, onDelete: true, id: 7 } as const;
  await render(
    <Provider store={store}>
      <BankTransferModalDetail {...row} deleteBankAccount={deleteBankAccount} />
    </Provider>,
  );
  await fireEvent.press(screen.getByRole('button', { name: 'Copy' }));
  expect(deleteBankAccount).not.toHaveBeenCalled();
  await fireEvent.press(screen.getByText('CBU'));
  expect(deleteBankAccount).toHaveBeenCalledWith(7);
});
