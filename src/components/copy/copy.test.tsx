import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { changeLanguage } from '@/i18n/i18n';
import { clipboard } from '@/platform/clipboard';
import { store } from '@/store/store';
import { AnimationCopyClipboard } from './AnimationCopyClipboard';
import { CopyBox } from './CopyBox';

const copied = jest.spyOn(clipboard, 'copy').mockResolvedValue();
beforeAll(() => changeLanguage('en'));
beforeEach(() => copied.mockClear());

test('copies a number as text, shows a toast, and ignores further presses for six seconds', async () => {
  jest.useFakeTimers();
  await render(<AnimationCopyClipboard copy={1234} leftText="1234 …" toastText="" />);
  const pass = (seconds: number) => act(async () => jest.advanceTimersByTime(1000 * seconds));
  const press = () => fireEvent.press(screen.getByText('1234 …'));
  await press();
  expect(copied).toHaveBeenLastCalledWith('1234');
  expect(store.getState().toast_norvela).toMatchObject({ showToast: true, textToast: '' });
  await pass(5);
  await fireEvent.press(screen.getByRole('button', { name: 'Copy' }));
  expect(copied).toHaveBeenCalledTimes(1);
  await pass(1);
  await press();
  expect(copied).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});

test('CopyBox copies its text, or calls onCopy instead if it is given', async () => {
  const onCopy = jest.fn();
  const { rerender } = await render(<CopyBox text="123456" copyText="Copy it" />);
  await fireEvent.press(screen.getByText('Copy it'));
  expect(copied).toHaveBeenCalledWith('123456');

  await rerender(<CopyBox text="123456" copyText="Copy it" onCopy={onCopy} />);
  await fireEvent.press(screen.getByText('Copy it'));
  expect(onCopy).toHaveBeenCalledTimes(1);
  expect(copied).toHaveBeenCalledTimes(1);
});

test('says only that copying has failed if the clipboard refuses the text', async () => {
  copied.mockRejectedValueOnce(new Error('No access'));
  await render(<AnimationCopyClipboard copy="123456" leftText="Copy it" />);
  await fireEvent.press(screen.getByText('Copy it'));
  expect(store.getState().toast_norvela.textToast).toBe("We couldn't copy it. Try again");
});
