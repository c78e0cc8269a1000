import { fireEvent, render, screen } from '@testing-library/react-native';
import { PriceChart } from './PriceChart';

test('a screen reader moves from one price to the next, up to the ends of the chart', async () => {
  const onSelect = jest.fn();
  const describe = (index: number) => `Day ${index}`;
  await render(
    <PriceChart values={[1, 2, 3]} color="red" label="Price" describe={describe} onSelect={onSelect} />,
  );
  const chart = screen.getByRole('adjustable', { name: 'Price' });
  expect(chart).toHaveAccessibilityValue({ text: 'Day 2' });
  for (const [actionName, text] of [
    ['increment', 'Day 2'],
    ['decrement', 'Day 1'],
    ['decrement', 'Day 0'],
    ['decrement', 'Day 0'],
    ['increment', 'Day 1'],
  ]) {
    await fireEvent(chart, 'accessibilityAction', { nativeEvent: { actionName } });
    expect(chart).toHaveAccessibilityValue({ text });
  }
  expect(onSelect).not.toHaveBeenCalled();
});
