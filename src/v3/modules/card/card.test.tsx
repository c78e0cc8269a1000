import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { getAccountSuccess } from '@/api/actions/accountActions';
import { answeringTimers, testSandbox } from '@/api/testing/testSandbox';
import { segmentSetup } from '@/app/shared/analytics';
import { navigationService } from '@/app/shared/navigation';
import { cardActions } from '@/money/card/cardActions';
import { store } from '@/store/store';
import { renderScreen } from '@/testing/renderScreen';
import ChangePinZeltoCard from './activation/ChangePinZeltoCard';
import CurrencyOfPaymentCard from './currency/CurrencyOfPaymentCard';
import { SelectCurrencyCard } from './currency/SelectCurrencyCard';
import Card from './dashboard/Card';
import CardMovementsList from './movements/CardMovementsList';
import FormAddressPhysicalCard from './physicalCard/FormAddressPhysicalCard';
import { CardHomePromotions } from './promotions/CardHomePromotions';

const sandbox = testSandbox();
const holder = 'tarjeta@zelto.test';
const api = '/card-ar/api/v1';
const toast = () => store.getState().toast_norvela.textToast;

async function open(component: ComponentType, email: string, account = {}) {
  await sandbox.signIn(email);
  store.dispatch(
    getAccountSuccess({
      ...store.getState().account.data,
      ...sandbox.control.customer(email).account,
      ...account,
    }),
  );
  await renderScreen(component, { otherRoutes: ['ModalInvalidDataCard'] });
}

afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test("the card's tab repeats a failed request when the customer returns to it", async () => {
  sandbox.control.failNext(`${api}/dashboard/zelto-card-user-info/`, 503);
  await open(Card, 'argentina@zelto.test');
  expect(await screen.findByText('zelto_card_service_not_available_title')).toBeOnTheScreen();
  await act(async () => navigationService.navigate('ModalInvalidDataCard'));
  await act(async () => navigationService.goBack());
  expect(await screen.findByText('zelto_card_onboarding_button_primary_text')).toBeOnTheScreen();
});

test("promotions that couldn't be loaded are loaded when the customer returns to the card", async () => {
  sandbox.control.fault('*/active-promotions/', { status: 503, body: '', times: 1 });
  await open(CardHomePromotions, holder);
  await waitFor(() => expect(store.getState().card.promotions.error).toBe(true));
  await act(async () => navigationService.navigate('ModalInvalidDataCard'));
  await act(async () => navigationService.goBack());
  expect(await screen.findByText('zelto_card_module_home_promotions_title')).toBeOnTheScreen();
});

test.each([
  ['who must pass the identity check first', { schemas: [] }],
  ['whose data the service would refuse', { birthday: '' }],
  ['whom the service refuses', {}],
])("the offer's button works again after ten seconds for a customer %s", async (_who, account) => {
  jest.useFakeTimers(answeringTimers);
  sandbox.control.failNext(`${api}/users/`, 503, undefined, { times: 'always' });
  await open(Card, 'argentina@zelto.test', account);
  const track = jest.spyOn(segmentSetup, 'track');
  const taken = () => track.mock.calls.filter(([name]) => name === 'select_card_welcome_continue').length;
  jest.spyOn(navigationService, 'navigate').mockReturnValue(undefined);
  const button = () => screen.findByRole('button', { name: 'zelto_card_onboarding_button_primary_text' });
  const press = async () => {
    const offer = await button();
    await act(async () => {
      await fireEvent.press(offer);
      do await new Promise(setImmediate);
      while (store.getState().card.createUser.isLoading);
    });
  };
  await fireEvent.press(await screen.findByRole('checkbox'));
  await press();
  await press();
  expect(taken()).toBe(1);
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  await press();
  await button();
  expect(taken()).toBe(2);
  // The store notifies its listeners by a timer. If this timer were dropped with the fake ones, the store
  // would never notify them again.
  jest.runOnlyPendingTimers();
});

test.each([
  ['even if the response is lost', { loss: 'drop' }],
  ['also on another device', { status: 400, body: { detail: 'user_validation_error' } }],
] as const)('opens the welcome dialog after the customer has joined, %s', async (_how, fault) => {
  await open(Card, 'argentina@zelto.test');
  sandbox.control.fault(`${api}/users/`, { processed: true, ...fault });
  await act(() => store.dispatch(cardActions.createUser()));
  expect(await screen.findByText('zelto_card_onboarding_modal_1_title')).toBeOnTheScreen();
});

test("the welcome dialog can be closed only if the card couldn't be created", async () => {
  await sandbox.signIn('argentina@zelto.test');
  await open(Card, 'argentina@zelto.test');
  await act(() => store.dispatch(cardActions.createUser()));
  const next = async (text: string) => fireEvent.press(await screen.findByRole('button', { name: text }));
  const cross = () => screen.queryByRole('button', { name: 'close' });
  const page = () =>
    screen.queryByText('zelto_card_dashboard_deleted_title', { includeHiddenElements: true });
  await next('zelto_card_onboarding_modal_button_1');
  expect(cross()).toBeNull();
  expect(page()).toBeNull();

  sandbox.control.failNext(`${api}/cards/virtual/`, 503);
  await next('zelto_card_onboarding_modal_button_2');
  await next('close');
  expect(page()).toBeOnTheScreen();
});

test('a refused backup currency shows an error and resets the switch', async () => {
  await open(CurrencyOfPaymentCard, holder);
  const toggle = await screen.findByTestId('card-currency-of-payment-switch-other-currency');
  const before = toggle.props.accessibilityState?.checked;
  sandbox.control.failNext(`${api}/users/update-secondary-payment/`, 400, { detail: 'unknown' });
  await fireEvent.press(toggle);
  await waitFor(() => expect(toast()).toBe('error_handler_title'));
  const after = screen.getByTestId('card-currency-of-payment-switch-other-currency');
  expect(after.props.accessibilityState?.checked).toBe(before);
});

test('shows the cashback currency that the service has accepted', async () => {
  await open(SelectCurrencyCard, holder);
  await act(() => store.dispatch(cardActions.loadCard()));
  const selected = () => store.getState().card.cardBasicInfo.data.card_request?.user?.cashback_currency;
  expect(selected()).toBe('ZQD');
  const tile = () => screen.getByTestId('card-change-cashback-currency-of-payment-open-bottom-sheet');
  const choose = async () => {
    await fireEvent.press(await waitFor(tile));
    await fireEvent.press(await screen.findByTestId('card-currency-of-payment-cashback-button-selector-1'));
  };
  const change = `${api}/users/update-cashback-currency/`;
  sandbox.control.failNext(change, 400, { detail: 'unknown' });
  await choose();
  await waitFor(() => expect(toast()).toBe('error_handler_title'));
  await waitFor(() => expect(tile()).toHaveTextContent(/ZQD/));
  sandbox.control.fault(change, { loss: 'drop' });
  await choose();
  await waitFor(() => expect(sandbox.control.requests(change)).toHaveLength(2));
  await waitFor(() => expect(tile()).toHaveTextContent(/ZQD/));
  sandbox.control.fault('*/basic-info/*', { status: 503, body: '', times: 'always' });
  await choose();
  await waitFor(() => expect(selected()).toBe('BTC'));
  expect(tile()).toHaveTextContent(/BTC/);
});

test("a link to the order of a plastic card isn't rejected before the card's data is loaded", async () => {
  await open(FormAddressPhysicalCard, 'cartao@zelto.test');
  expect(await screen.findByDisplayValue('São Paulo')).toBeOnTheScreen();
  expect(screen.queryByText('section_not_yet_available')).toBeNull();
});

test('a payment that is booked while the list is loading is listed', async () => {
  const early = sandbox.control.hold(`${api}/transactions/`, { processed: true });
  await open(Card, holder);
  await early.arrived;
  await waitFor(() => expect(store.getState().card.readBalances.data).not.toEqual([]));
  sandbox.control.payByCard(holder, 'Kiosco', '10');
  await act(() => store.dispatch(cardActions.readBalances()));
  await act(async () => early.release());
  expect(await screen.findByText(/Kiosco/)).toBeOnTheScreen();
});

test('promises no cashback before the cashback policy is loaded', async () => {
  const policy = sandbox.control.hold('*/cashback-policy/');
  await open(CurrencyOfPaymentCard, holder);
  await fireEvent.press(await screen.findByTestId('card-currency-of-payment-card-open-bottom-sheet'));
  await screen.findByTestId('card-currency-of-payment-button-selector-0');
  const promise = /zelto_card_selector_change_currency_list_subtitle/;
  expect(screen.queryByText(promise)).toBeNull();
  await act(async () => policy.release());
  expect(await screen.findByText(promise)).toBeOnTheScreen();
});

test('accepts only digits as a PIN', async () => {
  await open(ChangePinZeltoCard, holder);
  const [pin, again] = [screen.getByTestId('card-pin-new'), screen.getByTestId('card-pin-repeat')];
  const change = screen.getByRole('button', { name: 'zelto_card_change_pin_button' });
  for (const field of [pin, again]) await fireEvent.changeText(field, 'abcd');
  expect(change).toBeDisabled();
  for (const field of [pin, again]) await fireEvent.changeText(field, '2580');
  expect(change).toBeEnabled();
});

test('keeps the list if the next page fails, and requests that page again at the next scroll', async () => {
  const many = sandbox.control.customer(holder);
  for (let count = 0; count < 45; count++) sandbox.control.payByCard(many.email, `Shop ${count}`, '10');
  await open(CardMovementsList, holder);
  await screen.findByText('Shop 44');
  const list = () => screen.getByTestId('card-movements');
  const pages = () => sandbox.control.requests(`${api}/transactions/`).map(({ query }) => query.offset);
  sandbox.control.failNext(`${api}/transactions/`, 503);
  await fireEvent(list(), 'endReached');
  expect(await screen.findByText('couldnt_load')).toBeOnTheScreen();
  expect(pages()).toEqual(['0', '20']);
  expect(screen.getByText('Shop 44')).toBeOnTheScreen();
  await fireEvent(list(), 'scrollBeginDrag', {});
  await fireEvent(list(), 'endReached');
  await waitFor(() => expect(pages()).toEqual(['0', '20', '20']));
});
