import { store } from '@/store/store';
import { endpoints } from '../endpoints';
import { connectApi } from '../host';
import { testSandbox } from '../testing/testSandbox';
import { addBankAccounts, addBankAccountsApiV3 } from './bankAccountActions';
import { createCvu, getCvu, modifyCvu } from './cvuActions';
import { getPixAccountInfo, getPixQrInfo } from './opsActions';
import { createAddress } from './unused/addressActions';

const sandbox = testSandbox();

beforeEach(() => sandbox.signIn('argentina@zelto.test'));

test('reports a missing CVU, creates one and changes its alias', async () => {
  expect(await store.dispatch(getCvu())).toMatchObject({ type: 'CVU_FAILURE', payload: { error: {} } });
  expect((await store.dispatch(createCvu()))?.type).toBe('CVU_SUCCESS');
  await store.dispatch(modifyCvu({ cvu_label: 'mi.alias.nuevo' }));
  expect(store.getState().cvu).toMatchObject({ statusCode: 200, data: { cvu_label: 'mi.alias.nuevo' } });
});

test('resolves with the new address, or with the failure action if the request is refused', async () => {
  const ask = () => store.dispatch(createAddress({ currency: 'BTC', network: 'bitcoin' }));
  expect(await ask()).toMatchObject({ data: { data: { data: { address: expect.stringMatching(/^bc1/) } } } });
  sandbox.control.refuseAccessTokens();
  expect(await ask()).toMatchObject({ type: 'ADDRESS_FAILURE' });
});

test.each([
  { status: 400, body: { error_code: 'CVU_1001' } },
  { status: 429, body: {} },
])('stores why an alias was refused: $status $body', async ({ status, body }) => {
  sandbox.control.failNext(endpoints.cvuUrl, status, body);
  await store.dispatch(modifyCvu({ cvu_label: 'taken' }));
  expect(store.getState().cvu).toMatchObject({ statusCode: status, error: body, isLoading: false });
});

test('stores the first field error of a refused bank account', async () => {
  const showToast = jest.fn();
  connectApi({ showToast });
  sandbox.control.failNext(endpoints.bankAccountsUrl, 400, { cbu: ['CBU: wrong', 'too short'], bank: ['x'] });
  expect(await store.dispatch(addBankAccounts({}))).toBeUndefined();
  expect(store.getState().bankAccounts.error).toBe('CBU wrong');
  expect(showToast).toHaveBeenCalledTimes(1);
});

test.each([
  { what: 'verified', status: 200, body: { cbu: '1' }, done: [true], messages: [], selected: { cbu: '1' } },
  {
    what: 'refused',
    status: 400,
    body: {},
    done: [],
    messages: [{ text: 'wallet_withdraw_text_input_error', type: 'Error' }],
    selected: null,
  },
])('tells the screen that a destination is $what', async ({ status, body, done, messages, selected }) => {
  const [onDone, showMessage, setLoading] = [jest.fn(), jest.fn(), jest.fn()];
  sandbox.control.failNext(endpoints.bankAccountsUrlV3, status, body);
  await store.dispatch(addBankAccountsApiV3('mi.alias', onDone, showMessage, setLoading, (key) => key));
  expect(onDone.mock.calls.flat()).toEqual(done);
  expect(showMessage.mock.calls.flat()).toEqual(messages);
  expect(setLoading.mock.calls.flat()).toEqual([true, false]);
  expect(store.getState().ops.accountSelected).toEqual(selected);
});

describe('keeps the receiver that was requested last, even if an earlier response arrives later', () => {
  /** Sends two requests and lets the response to the first one arrive last. */
  async function inWrongOrder(path: string, first: () => Promise<unknown>, second: () => Promise<unknown>) {
    const hold = sandbox.control.hold(path, { status: 200, body: { receiver: 'first' } });
    const late = first();
    await hold.arrived;
    sandbox.control.failNext('*', 200, { receiver: 'second' });
    await second();
    hold.release();
    await late;
  }

  test('for a Pix key and a Pix code', async () => {
    const byKey = () => store.dispatch(getPixAccountInfo('ana@pix.com'));
    await inWrongOrder('/api/v3/pix/key-info/', byKey, () => store.dispatch(getPixQrInfo('000201')));
    expect(store.getState().ops.pixAccounts).toEqual({ receiver: 'second' });
  });

  test('for a bank account, and continues the flow only once', async () => {
    const onDone = jest.fn();
    const verify = (alias: string) => () =>
      store.dispatch(
        addBankAccountsApiV3(
          alias,
          () => onDone(alias),
          jest.fn(),
          jest.fn(),
          (key) => key,
        ),
      );
    await inWrongOrder(endpoints.bankAccountsUrlV3, verify('first'), verify('second'));
    expect(store.getState().ops.accountSelected).toEqual({ receiver: 'second' });
    expect(onDone.mock.calls).toEqual([['second']]);
  });
});
