import { act, renderHook } from '@testing-library/react-native';
import { updates } from '@/platform/updates';
import { useScriptUpdate } from './useScriptUpdate';

test('a download that takes longer than 20 seconds no longer covers the screen', async () => {
  jest.useFakeTimers();
  jest.spyOn(updates, 'synchronise').mockImplementation((onProgress) => {
    onProgress(0);
    return new Promise(() => undefined);
  });
  const { result } = await renderHook(useScriptUpdate);
  expect(result.current.stage).toBe('downloading');
  await act(() => jest.advanceTimersByTimeAsync(20_000));
  expect(result.current.stage).toBe('none');
});
