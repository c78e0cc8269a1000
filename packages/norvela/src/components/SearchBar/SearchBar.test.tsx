import { fireEvent, render, screen } from '@testing-library/react-native';
import { SearchBar } from './SearchBar';

it('shows the button in the field only while there is a text', async () => {
  const onPress = jest.fn();
  const draw = (value: string) => (
    <SearchBar inputProps={{ value }} secondaryIcon={{ name: 'CloseCross', onPress }} />
  );
  const view = await render(draw(''));
  expect(screen.queryByRole('button')).toBeNull();
  await view.rerender(draw('b'));
  await fireEvent.press(screen.getByRole('button'));
  expect(onPress).toHaveBeenCalledTimes(1);
});
