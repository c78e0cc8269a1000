import { render, screen, userEvent } from '@testing-library/react-native';
import { CheckBox } from './CheckBox/CheckBox';
import { NorvelaDropDown } from './NorvelaDropDown/NorvelaDropDown';
import { NorvelaSegmentedButton, type Segment } from './NorvelaSegmentedButton/NorvelaSegmentedButton';
import { NorvelaTag } from './NorvelaTag/NorvelaTag';

it('a check box keeps its own state and reports each change', async () => {
  const onPress = jest.fn();
  const view = await render(<CheckBox onPress={onPress} />);
  await userEvent.press(screen.getByRole('checkbox'));
  await view.rerender(<CheckBox onPress={onPress} defaultValue={false} />);
  expect(screen.getByRole('checkbox')).toBeChecked();
  await userEvent.press(screen.getByRole('checkbox'));
  expect(onPress.mock.calls).toEqual([[true], [false]]);
});

it('a press on the text beside a check box toggles the box', async () => {
  await render(<CheckBox text="Entiendo" />);
  await userEvent.press(screen.getByText('Entiendo'));
  expect(screen.getByRole('checkbox', { name: 'Entiendo' })).toBeChecked();
});

it('a disabled tag ignores presses, unless its type is Input', async () => {
  const onPress = jest.fn();
  await render(
    <>
      <NorvelaTag text="BTC" disabled onPress={() => onPress('BTC')} />
      <NorvelaTag text="ETH" disabled type="Input" onPress={() => onPress('ETH')} />
    </>,
  );
  await userEvent.press(screen.getByText('BTC'));
  await userEvent.press(screen.getByText('ETH'));
  expect(onPress.mock.calls).toEqual([['ETH']]);
});

it('the pressed segment stays selected until a new list is passed', async () => {
  const onPress = jest.fn();
  const data: Segment[] = [
    { title: 'Comprar', onFocus: true },
    { title: 'Vender', onPress },
    { title: 'Cambiar' },
  ];
  const view = await render(<NorvelaSegmentedButton data={data} />);
  await userEvent.press(screen.getByText('Vender'));
  await view.rerender(<NorvelaSegmentedButton data={data} size="Small" />);
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(screen.getByRole('radio', { checked: true })).toHaveAccessibleName('Vender');
  await view.rerender(<NorvelaSegmentedButton data={[...data]} />);
  expect(screen.getByRole('radio', { checked: true })).toHaveAccessibleName('Comprar');
});

it.each([
  { type: 'Default', title: true, icon: true },
  { type: 'Label', title: true, icon: false },
  { type: 'Icon', title: false, icon: true },
  { type: undefined, title: true, icon: false },
] as const)(
  'a drop-down of type $type shows its title: $title, its icon: $icon',
  async ({ type, title, icon }) => {
    const drawIcon = jest.fn(() => null);
    await render(<NorvelaDropDown size="Large" type={type} title="USDC" icon={drawIcon} />);
    expect(screen.queryByText('USDC') !== null).toBe(title);
    expect(drawIcon).toHaveBeenCalledTimes(icon ? 1 : 0);
  },
);
