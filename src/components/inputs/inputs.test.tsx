import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { changeLanguage } from '@/i18n/i18n';
import { clipboard } from '@/platform/clipboard';
import { pickPhoto } from '@/platform/photoPicker';
import { setAppState } from '@/store/appActions';
import { store } from '@/store/store';
import { ImageAttachInput } from './ImageAttachInput';
import { Input } from './Input';
import { ModalPicker, type PickerOption } from './ModalPicker';
import { OTPInput } from './OTPInput';
import { PhoneInput } from './PhoneInput';

jest.mock('@/platform/clipboard', () => ({
  clipboard: { read: jest.fn(), copy: jest.fn(async () => undefined) },
}));
jest.mock('@/platform/photoPicker', () => ({ pickPhoto: jest.fn() }));

beforeAll(() => changeLanguage('en'));

describe('Input', () => {
  const onChange = jest.fn();
  beforeEach(() => onChange.mockClear());

  test('shows the error only if the field has a text', async () => {
    const field = (text: string) => <Input key={text} text={text} error errorText="Too short" />;
    const view = await render(field(''));
    expect(screen.queryByText('Too short')).toBeNull();
    await view.rerender(field('a'));
    expect(screen.getByText('Too short')).toBeOnTheScreen();
  });

  test("with handleeTextState, shows the caller's text until the caller changes it", async () => {
    const field = (text: string) => (
      <Input handleeTextState testID="field" text={text} onChangeTextCallbackChild={onChange} />
    );
    const view = await render(field('one'));
    await fireEvent.changeText(screen.getByTestId('field'), 'one two');
    expect(onChange).toHaveBeenCalledWith('one two');
    expect(screen.getByTestId('field')).toHaveDisplayValue('one');
    await view.rerender(field('three'));
    expect(screen.getByTestId('field')).toHaveDisplayValue('three');
  });

  test('replaces its text by newText, unless newText is empty', async () => {
    const view = await render(<Input testID="field" text="old" />);
    await view.rerender(<Input testID="field" text="old" newText="pushed" />);
    expect(screen.getByTestId('field')).toHaveDisplayValue('pushed');
    await view.rerender(<Input testID="field" text="old" newText="" />);
    expect(screen.getByTestId('field')).toHaveDisplayValue('pushed');
  });

  test.each([
    ['1', '1'],
    ['14', '14'],
    ['143', '14/3'],
    ['14.03.1990', '14/03/1990'],
    // These texts stay unchanged: truncated or formatted by the mask, they would be other dates.
    ['14/03/19901', '14/03/19901'],
    ['2012-10-11', '2012-10-11'],
    // The slash is added only with the next digit. Otherwise the user couldn't delete it.
    ['14/', '14'],
  ])('formats a date: %s becomes %s', async (typed, shown) => {
    await render(<Input label="Born" mask="[00]{/}[00]{/}[0000]" onChangeTextCallbackChild={onChange} />);
    await fireEvent.changeText(screen.getByTestId('input-Born'), typed);
    expect(screen.getByTestId('input-Born')).toHaveDisplayValue(shown);
    expect(onChange).toHaveBeenCalledWith(shown);
  });

  test.each([
    [{ maskType: 'datetime' }, '14/03/1990'],
    [{ maskType: 'datetime', mask: 'YYYYMM-DD' }, '140319-90'],
    [{ maskType: 'other' }, '14031990'],
  ])('with %j, 14031990 becomes %s', async (props, shown) => {
    await render(<Input label="Born" testID="input-Born" {...props} />);
    await fireEvent.changeText(screen.getByTestId('input-Born'), '14031990');
    expect(screen.getByTestId('input-Born')).toHaveDisplayValue(shown);
  });
});

describe('ModalPicker', () => {
  const selectValue = jest.fn();
  const options: PickerOption[] = [
    { label: 'Salta', value: 'SA' },
    { label: 'Jujuy', value: null },
  ];

  test.each([
    ['another option', 'Jujuy', [['Jujuy']]],
    ['the current option again', 'Salta', []],
  ])('after choosing %s (%s), the calls of selectValue are %j', async (_, label, expectedCalls) => {
    selectValue.mockClear();
    await render(<ModalPicker transformOptions value="SA" {...{ options, selectValue }} />);
    await fireEvent.press(screen.getByTestId('input-select'));
    await fireEvent.press(screen.getByRole('option', { name: label }));
    expect(selectValue.mock.calls).toEqual(expectedCalls);
  });
});

describe('OTPInput', () => {
  const isNumber = (text: string) => /^\d+$/.test(text);
  const comeBack = async () => {
    for (const state of ['background', 'active']) {
      await act(async () => {
        store.dispatch(setAppState(state));
        await new Promise((resolve) => setTimeout(resolve, 0));
      });
    }
  };
  const field = (props = {}) => (
    <Provider store={store}>
      <OTPInput maxLength={6} validations={isNumber} {...props} />
    </Provider>
  );
  beforeEach(() => jest.mocked(clipboard.copy).mockClear());

  test.each([
    ['123456', '123456', 1],
    ['12345', '', 0],
    ['12345a', '', 0],
  ])('when the user returns with %s on the clipboard, shows "%s"', async (copied, shown, emptied) => {
    await act(async () => store.dispatch(setAppState('background')));
    jest.mocked(clipboard.read).mockResolvedValue(copied);
    await render(field());
    await comeBack();
    expect(screen.getByTestId('input-otp')).toHaveDisplayValue(shown);
    expect(clipboard.copy).toHaveBeenCalledTimes(emptied);
  });

  test('pastes a new code from the clipboard, but not one that was entered before', async () => {
    jest.mocked(clipboard.read).mockResolvedValue('111111');
    await render(field());
    await comeBack();
    await fireEvent.changeText(screen.getByTestId('input-otp'), '');
    await comeBack();
    expect(screen.getByTestId('input-otp')).toHaveDisplayValue('');
    jest.mocked(clipboard.read).mockResolvedValue('222222');
    await comeBack();
    expect(screen.getByTestId('input-otp')).toHaveDisplayValue('222222');
  });

  test('pastes the code even if onClickPaste is false again when the clipboard answers', async () => {
    let answer = (_: string) => {};
    jest.mocked(clipboard.read).mockImplementation(
      () =>
        new Promise((resolve) => {
          answer = resolve;
        }),
    );
    const view = await render(field());
    await view.rerender(field({ onClickPaste: true }));
    await view.rerender(field({ onClickPaste: false }));
    await act(async () => answer('654321'));
    expect(screen.getByTestId('input-otp')).toHaveDisplayValue('654321');
  });
});

test('PhoneInput reports the number without its calling code, and the whole country record', async () => {
  const countries = [
    { text: 'Argentina', callingCode: '+54', country: 'AR' },
    { text: 'México', callingCode: '+52', country: 'MX' },
  ];
  const [onChangePhone, onChangeCountry] = [jest.fn(), jest.fn()];
  await render(
    <PhoneInput
      label="Phone"
      data={[countries]}
      sectionTitles={['Countries']}
      selectedCountry={countries[0]}
      errorText="Wrong number"
      phone="11"
      success={false}
      {...{ onChangePhone, onChangeCountry }}
    />,
  );
  expect(screen.getByText('Wrong number')).toBeOnTheScreen();
  await fireEvent.changeText(screen.getByLabelText('Phone'), '1123');
  expect(onChangePhone).toHaveBeenCalledWith('1123');
  await fireEvent.press(screen.getByRole('button', { name: '+54' }));
  await fireEvent.changeText(screen.getByRole('searchbox'), 'mexico');
  expect(screen.queryByTestId('btn-selector-item-Argentina')).toBeNull();
  await fireEvent.press(screen.getByTestId('btn-selector-item-México'));
  expect(onChangeCountry).toHaveBeenCalledWith(countries[1]);
});

test('ImageAttachInput calls setAskingPermission with false two seconds after a photo is chosen', async () => {
  jest.useFakeTimers();
  const photo = { path: '/a.jpg', mime: 'image/jpeg', data: '', width: 1, height: 1 } as const;
  const calls: unknown[] = [];
  await render(
    <ImageAttachInput
      title="Attach"
      attach=""
      setAskingPermission={(isAsking) => calls.push(isAsking)}
      onSelect={(selected) => calls.push(selected)}
      onError={() => calls.push('cancelled')}
    />,
  );
  const press = () => fireEvent.press(screen.getByRole('button'));
  jest.mocked(pickPhoto).mockRejectedValueOnce(new Error('cancelled'));
  await press();
  expect(calls.splice(0)).toEqual([true, false, 'cancelled']);

  jest.mocked(pickPhoto).mockResolvedValueOnce(photo);
  await press();
  await act(() => jest.advanceTimersByTimeAsync(1999));
  expect(calls).toEqual([true, photo]);
  await act(() => jest.advanceTimersByTimeAsync(1));
  expect(calls).toEqual([true, photo, false]);
  jest.useRealTimers();
});
