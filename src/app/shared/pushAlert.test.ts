import { showNativeAlert } from '@/platform/alert';
import { pushAlert } from './pushAlert';

jest.mock('@/platform/alert', () => ({ alertBlocks: () => true, showNativeAlert: jest.fn() }));
const shown = jest.mocked(showNativeAlert);

test('one alert at a time, and one that fails or is dismissed still makes room for the next', async () => {
  const onPress = () => {
    throw new Error('handler');
  };
  await pushAlert('first', 'ALERT_TYPE_ERROR', '', [{ text: 'OK', onPress }]);
  await pushAlert('meanwhile');
  expect(() => shown.mock.calls[0]?.[0].buttons[0]?.onPress?.()).toThrow('handler');
  await pushAlert('next');
  shown.mock.calls[1]?.[0].onDismiss?.();
  await pushAlert('last');
  expect(shown.mock.calls.map(([{ message }]) => message)).toEqual(['first', 'next', 'last']);
});
