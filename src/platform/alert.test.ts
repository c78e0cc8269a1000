import * as native from 'react-native';
import { showNativeAlert } from './alert.android';

test('on Android an alert without a subtitle is a toast, and one with a subtitle is a dialog', () => {
  const dialog = jest.spyOn(native.Alert, 'alert').mockImplementation();
  const message = jest.spyOn(native.ToastAndroid, 'showWithGravity').mockImplementation();
  const buttons = [{ text: 'OK' }];
  showNativeAlert({ message: 'Copied', subtitle: '', buttons, cancelable: false });
  expect(message.mock.lastCall?.[0]).toBe('Copied');
  expect(dialog).not.toHaveBeenCalled();
  showNativeAlert({ message: 'No answer', subtitle: 'It may be done', buttons, cancelable: false });
  expect(dialog.mock.lastCall?.slice(0, 3)).toEqual(['No answer', 'It may be done', buttons]);
  expect(message).toHaveBeenCalledTimes(1);
});
