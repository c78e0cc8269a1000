import { getAccountSuccess } from '@/api/actions/accountActions';
import { connectApi } from '@/api/host';
import { answeringTimers, testSandbox } from '@/api/testing/testSandbox';
import { appQueryClient } from '@/app/shared/queryClient';
import { cardConstants } from '@/store/constants/cardConstants';
import { store } from '@/store/store';
import { cardActions } from './cardActions';
import { cardResources } from './cardResources';
import { getMainCardState, hasPhysicalCardSelector } from './cardStates';

const sandbox = testSandbox();
const holder = 'tarjeta@zelto.test';
const card = () => store.getState().card;
const toast = () => store.getState().toast_norvela.textToast;

async function signIn(email: string) {
  await sandbox.signIn(email);
  store.dispatch(
    getAccountSuccess({ ...store.getState().account.data, ...sandbox.control.customer(email).account }),
  );
}

const changes = {
  'cards/activate/': () =>
    cardActions.activateCard({ card_id: 1, last_four_digits: '1234', new_card_pin: '2580' }),
  'cards/change-pin/': () => cardActions.cardChangePin('2580'),
  'cards/physical/': cardActions.createPhysicalCard,
  'cards/pause/': () => cardActions.pauseCard(true),
};

test.each(Object.entries(changes))('a refused session counts as a failure: %s', async (path, change) => {
  await signIn(holder);
  await store.dispatch(cardActions.loadCard());
  sandbox.control.failNext(`/card-ar/api/v1/${path}`, 401);
  const { status, type } = await store.dispatch(change());
  expect([status, type.endsWith('_FAILURE')]).toEqual(['refused', true]);
  expect(toast()).toBe('error_handler_title');
});

test('a customer who joins has no card yet, and a new card is loaded with its basic info', async () => {
  await signIn('argentina@zelto.test');
  expect(await store.dispatch(cardActions.createUser())).toBe(true);
  const basicInfo = () => sandbox.control.requests('*/basic-info/*');
  expect(getMainCardState(card().userDashboard.data, {})).toBe('NOT_CREATED');
  expect(basicInfo()).toEqual([]);

  await store.dispatch(cardActions.createVirtualCard('ZQD'));
  const { id } = card().userDashboard.data.main_card ?? {};
  expect(basicInfo().map(({ path }) => path)).toEqual([`/card-ar/api/v1/cards/basic-info/${id}/`]);
  expect(card().cardBasicInfo.data.is_paused).toBe(false);
});

test('does not report a new card as missing while it cannot be loaded, so that no second one is ordered', async () => {
  await signIn('argentina@zelto.test');
  await store.dispatch(cardActions.createUser());
  sandbox.control.fault('*/dashboard/', { method: 'GET', status: 503, times: 'always' });
  await store.dispatch(cardActions.createVirtualCard('ZQD'));
  expect(cardResources.card.selectState(store.getState())).toBe('error');
  sandbox.control.clearFaults();
  await store.dispatch(cardResources.card.read());
  expect(card().userDashboard.data.main_card).toMatchObject({ type: 'virtual' });
});

const address = {
  ...store.getState().card.physicalCardAddress,
  postal_code: '01310-100',
  street: 'Avenida Paulista',
  number: '1000',
  neighborhood: 'Bela Vista',
  city: 'São Paulo',
  province: 'BR.SP',
};

test('a plastic card that was ordered is not offered again while the cards cannot be read', async () => {
  await signIn('cartao@zelto.test');
  await store.dispatch(cardActions.loadCard());
  store.dispatch(cardActions.setCardPhysicalAddress(address));
  sandbox.control.fault('*/dashboard/', { method: 'GET', status: 503, body: '', times: 'always' });
  expect((await store.dispatch(cardActions.createPhysicalCard())).status).toBe('done');
  expect(cardResources.card.selectState(store.getState())).toBe('error');
  sandbox.control.clearFaults();
  await store.dispatch(cardResources.card.read());
  expect(hasPhysicalCardSelector(store.getState())).toBe(true);
});

test('keeps an accepted change even if the card cannot be loaded again', async () => {
  await signIn(holder);
  await store.dispatch(cardActions.loadCard());
  const usesBackup = () => Boolean(card().userDashboard.data.user.secondary_payment);
  const wanted = !usesBackup();
  sandbox.control.fault('*/dashboard/', { method: 'GET', status: 503, body: '', times: 'always' });
  await store.dispatch(cardActions.setSecondaryPayment(wanted));
  expect(usesBackup()).toBe(wanted);
});

test('sends one request when a card is frozen twice at once', async () => {
  await signIn(holder);
  await store.dispatch(cardActions.loadCard());
  await Promise.all([true, true].map((isFrozen) => store.dispatch(cardActions.pauseCard(isFrozen))));
  expect(sandbox.control.requests('*/cards/pause/', 'PUT')).toHaveLength(1);
  expect(card().cardBasicInfo.data.is_paused).toBe(true);
});

test.each([
  ['read', '*/basic-info/*', () => cardActions.getCardBasicInfo()],
  ['given another currency', '*/cards/change-currency/', () => cardActions.selectCurrency('ETH')],
])('a card that is frozen while it is being %s stays frozen', async (_how, path, meanwhile) => {
  await signIn(holder);
  await store.dispatch(cardActions.loadCard());
  const early = sandbox.control.hold(path, { processed: true });
  const ending = store.dispatch(meanwhile());
  await early.arrived;
  await store.dispatch(cardActions.pauseCard(true));
  early.release();
  await ending;
  expect(card().cardBasicInfo.data.is_paused).toBe(true);
});

test('keeps the currency chosen last, whichever response arrives last', async () => {
  await signIn(holder);
  await store.dispatch(cardActions.loadCard());
  const early = sandbox.control.hold('*/cards/change-currency/', { processed: true });
  const ending = store.dispatch(cardActions.selectCurrency('USDC'));
  await early.arrived;
  await store.dispatch(cardActions.selectCurrency('ETH'));
  early.release();
  await ending;
  expect(card().userDashboard.data.main_card?.currency_code).toBe('ETH');
});

test('counts a missing card and an empty list of balances as known', async () => {
  await signIn(holder);
  const noCard = { cards: [], card_requests: [], user: {} };
  sandbox.control.fault('*/dashboard/', { method: 'GET', status: 200, body: noCard });
  sandbox.control.fault('*/balances/', { method: 'GET', status: 200, body: [] });
  for (const reading of [cardResources.card, cardResources.balances]) {
    await store.dispatch(reading.read());
    expect(reading.selectState(store.getState())).toBe('success');
  }
  expect(getMainCardState(card().userDashboard.data, {})).toBe('NOT_CREATED');
});

test('accepts an empty response to a PIN change', async () => {
  await signIn(holder);
  await store.dispatch(cardActions.loadCard());
  sandbox.control.fault('*/cards/change-pin/', { status: 200, body: '' });
  expect((await store.dispatch(cardActions.cardChangePin('2580'))).status).toBe('done');
});

test('shows a new currency without loading the card again, and keeps the old one if the request fails', async () => {
  await signIn(holder);
  await store.dispatch(cardActions.loadCard());
  sandbox.control.clearRequests();
  await store.dispatch(cardActions.selectCurrency('ETH'));
  expect(card().userDashboard.data.main_card?.currency_code).toBe('ETH');
  await store.dispatch(cardActions.selectCurrency('DOGE'));
  expect(card().userDashboard.data.main_card?.currency_code).toBe('ETH');
  expect(sandbox.control.requests('*/dashboard/')).toEqual([]);
  sandbox.control.fault('*/cards/change-currency/', { loss: 'drop' });
  await store.dispatch(cardActions.selectCurrency('USDC'));
  expect(card().userDashboard.data.main_card?.currency_code).toBe('ETH');
});

test.each([
  ['1990-05-01', '01/05/1990'],
  ['1990-05-01T00:00:00Z', '01/05/1990'],
  ['1990-02-31', null],
  [null, null],
])('shows the birthday %s as %s, also west of Greenwich', (birthday, read) => {
  store.dispatch(getAccountSuccess({ ...store.getState().account.data, birthday }));
  store.dispatch(cardActions.initializeUpdateDataForm());
  expect(card().updateDataForm.birthday).toBe(read);
});

test('does not order a card if the session is renewed only hours after the press', async () => {
  const path = '/api/sso/token/refresh/';
  await signIn('argentina@zelto.test');
  await store.dispatch(cardActions.createUser());
  sandbox.control.setTokenLifetimes({ access: 1 });
  await sandbox.signIn('argentina@zelto.test');
  sandbox.control.failNext(path, 503);
  const { arrived, release } = sandbox.control.hold(path);
  const ordering = store.dispatch(cardActions.createVirtualCard('ZQD'));
  await arrived;
  const now = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 8 * 3_600_000);
  release();
  await ordering;
  now.mockRestore();
  expect(sandbox.control.requests('*/cards/virtual/')).toEqual([]);
});

test('the home screen learns of a new card even if the response to its order was lost', async () => {
  connectApi({ showPaymentMessage: jest.fn() });
  await signIn('argentina@zelto.test');
  await store.dispatch(cardActions.createUser());
  const queryKey = [cardConstants.GET_ACTIVE_CARD, 'AR'];
  appQueryClient.setQueryData(queryKey, { has_zelto_card: false });
  sandbox.control.fault('*/cards/virtual/', { method: 'POST', processed: true, status: 500 });
  await store.dispatch(cardActions.createVirtualCard('ZQD'));
  expect(appQueryClient.getQueryState(queryKey)?.isInvalidated).toBe(true);
});

const realTimeout = setTimeout;

test('calls a card order unclear, not failed, while the cards cannot be loaded', async () => {
  jest.useFakeTimers(answeringTimers);
  const showPaymentMessage = jest.fn();
  connectApi({ showPaymentMessage });
  await signIn('argentina@zelto.test');
  await store.dispatch(cardActions.createUser());
  sandbox.control.fault('*/cards/virtual/', { method: 'POST', processed: true, status: 500 });
  sandbox.control.fault('*/dashboard/', { method: 'GET', status: 503, times: 'always' });
  await store.dispatch(cardActions.createVirtualCard('ZQD'));
  while (showPaymentMessage.mock.calls.length === 0) {
    await jest.advanceTimersByTimeAsync(500);
    // The sandbox responds in real time, not in fake time.
    await new Promise((resolve) => realTimeout(resolve, 50));
  }
  expect(showPaymentMessage).toHaveBeenCalledWith('lost_payment_title', 'lost_payment_advice');
  jest.useRealTimers();
});
