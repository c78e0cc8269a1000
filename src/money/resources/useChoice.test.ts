import { act, renderHook } from '@testing-library/react-native';
import { useChoice } from './useChoice';

test('starts with the first proposal, and ignores later ones, even before the customer has chosen', async () => {
  const { result, rerender } = await renderHook(useChoice<string>, { initialProps: undefined });
  const getChoice = () => result.current[0];
  await rerender('ethereum');
  expect(getChoice()).toBe('ethereum');
  await rerender('polygon');
  expect(getChoice()).toBe('ethereum');
  await act(async () => result.current[1]('stellar'));
  await rerender('bitcoin');
  expect(getChoice()).toBe('stellar');
});
