import { emitLogout } from '@/api/userEpoch';
import { showNativeAlert } from '@/platform/alert';
import { setAppState, setChallenge } from '@/store/appActions';
import { store } from '@/store/store';
import * as navigation from './navigation';
import { pushAlert, showPaymentAlert } from './pushAlert';
import { hideToastNorvela, showLockToast, showPaymentToast, showToast, showToastNow } from './toast';

jest.mock('@/platform/alert', () => ({ isBlockingAlert: () => true, showNativeAlert: jest.fn() }));
const alerts = () => jest.mocked(showNativeAlert).mock.calls.map(([{ message }]) => message);
const press = () => jest.mocked(showNativeAlert).mock.lastCall?.[0].buttons[0]?.onPress?.();
const toast = () => store.getState().toast_norvela;
/** Waits until the store has notified its listeners, which it does once for several changes in a row. */
const settle = () => new Promise((resolve) => setTimeout(resolve));
const lock = (isLocked: boolean) => {
  store.dispatch(setChallenge(isLocked));
  return settle();
};
const tellOfTrouble = (text: string) => pushAlert(text, '', '', undefined, { about: 'trouble' });

beforeEach(() => {
  jest.clearAllMocks();
  // Two toasts may be shown in the same millisecond.
  jest.spyOn(Date, 'now').mockReturnValue(1);
});

test('shows alerts one at a time, even after a button throws or an alert is dismissed, and drops repeated texts and general errors', async () => {
  const onPress = () => {
    throw new Error('handler');
  };
  pushAlert('Something went wrong', 'ALERT_TYPE_ERROR', '', [{ text: 'OK', onPress }]);
  pushAlert('Something went wrong');
  tellOfTrouble('Try again later');
  showPaymentAlert("We didn't get an answer", 'It may be done');
  showPaymentAlert('Daily limit');
  showPaymentAlert('Daily limit');
  expect(alerts()).toEqual(['Something went wrong']);
  expect(press).toThrow('handler');
  await settle();
  expect(alerts().at(-1)).toBe("We didn't get an answer");
  jest.mocked(showNativeAlert).mock.lastCall?.[0].onDismiss?.();
  await settle();
  press();
  await settle();
  expect(alerts()).toEqual(['Something went wrong', "We didn't get an answer", 'Daily limit']);
});

test('messages about money are shown neither while locked nor to the next customer', async () => {
  await lock(true);
  showPaymentAlert('Paid twice', 'Check');
  showPaymentToast('Received');
  pushAlert('Wrong code');
  expect(alerts()).toEqual(['Wrong code']);
  press();
  await lock(false);
  expect(alerts().at(-1)).toBe('Paid twice');
  // Somebody else closes the alert while the application is locked.
  await lock(true);
  press();
  await settle();
  expect(alerts()).toHaveLength(2);
  await lock(false);
  expect(alerts()).toHaveLength(3);
  expect(toast().showToast).toBeFalsy();

  emitLogout();
  press();
  await settle();
  expect([alerts().length, toast().showToast]).toEqual([3, false]);
});

test('locking hides an alert and holds back new messages, and all are shown after the unlock', async () => {
  const front = jest.spyOn(navigation, 'getOpenRouteName').mockReturnValue('Dashboard');
  const hide = jest.fn();
  jest.mocked(showNativeAlert).mockReturnValueOnce(hide);
  pushAlert('Your tax number was refused');
  await lock(true);
  expect(hide).toHaveBeenCalledTimes(1);

  front.mockReturnValue('LoginPINModal');
  pushAlert('Your document has expired');
  tellOfTrouble('Try again later');
  showToast('Alert created');
  expect([alerts().length, toast().showToast]).toEqual([1, false]);
  showLockToast('Your fingerprints have changed');
  expect(toast().textToast).toBe('Your fingerprints have changed');

  await lock(false);
  press();
  await settle();
  press();
  expect(alerts().slice(1)).toEqual(['Your tax number was refused', 'Your document has expired']);
  expect(toast().textToast).toBe('Alert created');
});

test('an alert that came while the application was in the background is shown again after the unlock', async () => {
  const front = jest.spyOn(navigation, 'getOpenRouteName').mockReturnValue('Dashboard');
  const hide = jest.fn();
  jest.mocked(showNativeAlert).mockReturnValueOnce(hide);
  // When the customer leaves the application, iOS reports this state first.
  store.dispatch(setAppState('inactive'));
  await lock(true);
  pushAlert('Your tax number was refused');
  front.mockReturnValue('LoginPINModal');
  store.dispatch(setAppState('active'));
  await settle();
  expect([hide.mock.calls.length, alerts().length]).toEqual([1, 1]);
  await lock(false);
  expect(alerts()).toHaveLength(2);
  press();
});

test('a toast about money waits until no alert covers it, and no other toast replaces it', async () => {
  showToast('Copied');
  pushAlert('Read me');
  showPaymentToast('Received');
  expect(toast().textToast).toBe('Copied');
  press();
  await settle();
  expect(toast().textToast).toBe('Received');
  showToast('Copied');
  expect(toast().textToast).toBe('Received');
  store.dispatch(hideToastNorvela());
  await settle();
  expect(toast()).toMatchObject({ showToast: true, textToast: 'Copied' });
});

test('a toast about the payment that is about to be made replaces others at once and is not shown again', async () => {
  showPaymentToast('Received');
  for (const text of ['Another recipient', 'Another fee']) {
    showToastNow(text);
    expect(toast().textToast).toBe(text);
  }
  for (const told of [{ showToast: true, textToast: 'Received' }, { showToast: false }]) {
    store.dispatch(hideToastNorvela());
    await settle();
    expect(toast()).toMatchObject(told);
  }

  await lock(true);
  showLockToast('Wrong PIN');
  showToastNow('Nothing was sent');
  expect(toast()).toMatchObject({ showToast: true, textToast: 'Wrong PIN' });
  await lock(false);
  expect(toast()).toMatchObject({ showToast: true, textToast: 'Nothing was sent' });
  store.dispatch(hideToastNorvela());
});

test('locking hides every toast, and one about money is shown again after the unlock', async () => {
  const front = jest.spyOn(navigation, 'getOpenRouteName');
  for (const isToldWhileAway of [false, true]) {
    front.mockReturnValue('Dashboard');
    if (!isToldWhileAway) showToast('An earlier payment is still on its way');
    // Another application is in front for a moment.
    store.dispatch(setAppState('background'));
    await lock(true);
    if (isToldWhileAway) showToast('An earlier payment is still on its way');
    expect(toast().showToast).toBe(true);
    front.mockReturnValue('LoginPINModal');
    store.dispatch(setAppState('active'));
    await settle();
    expect(toast().showToast).toBe(false);
    await lock(false);
    expect(toast().showToast).toBe(false);
  }

  showPaymentToast('You sent 1 ETH to Ana');
  await lock(true);
  expect(toast().showToast).toBe(false);
  await lock(false);
  expect(toast()).toMatchObject({ showToast: true, textToast: 'You sent 1 ETH to Ana' });
});
