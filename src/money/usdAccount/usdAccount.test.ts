import { renderHook, waitFor } from '@testing-library/react-native';
import { createElement, type ReactNode } from 'react';
import { Provider } from 'react-redux';
import { connectApi } from '@/api/host';
import { testSandbox } from '@/api/testing/testSandbox';
import { openRoute } from '@/app/shared/navigation';
import { store } from '@/store/store';
import { findBankAccountScreen, validateAndNavigateBankAccount } from './bankAccountEntry';
import { createBankAccountUsd, getBankAccountInfo } from './usdAccountRequests';
import { useBankAccount } from './useBankAccount';

const mockRoutes = [{ key: 'Settings' }];
jest.mock('@/app/shared/navigation', () => ({
  ...jest.requireActual<object>('@/app/shared/navigation'),
  openRoute: jest.fn(),
  getRootRoutes: () => mockRoutes,
}));

const sandbox = testSandbox();
const path = '/api/v4/banking/bridge/accounts/';
const email = 'argentina@zelto.test';
const showAlert = jest.fn();

beforeEach(async () => {
  jest.clearAllMocks();
  connectApi({ showAlert, showToast: jest.fn() });
  await sandbox.signIn(email);
  sandbox.control.receive(email, '100', 'USDC');
});

const held = () => {
  const { world, customer } = sandbox.control;
  return world.books.balance(customer(email).uuid, 'USDC').toNumber();
};
const pay = () => createBankAccountUsd({ currency: 'USDC' });

test('requests at the same time pay for the account only once', async () => {
  const before = held();
  const [one, other] = await Promise.all([pay(), pay()]);
  expect(one).toBe(other);
  expect(one).toMatchObject({
    ok: true,
    data: { status: 'OK', payroll: { account: { owner: 'Ana Suárez' } } },
  });
  expect(sandbox.control.requests(path, 'POST')).toHaveLength(1);
  expect(before - held()).toBeCloseTo(12, 0);
});

test.each([
  {
    what: 'the response is lost after the account was opened',
    fault: { processed: true, loss: 'drop' as const },
    status: { ok: true, data: { status: 'OK' } },
  },
  {
    what: 'the request may still be on its way',
    fault: { loss: 'drop' as const },
    status: { ok: true, data: { status: 'PRO' } },
  },
  {
    what: 'a gateway times out and the account may still be opened',
    fault: { status: 504 },
    status: { ok: true, data: { status: 'PRO' } },
  },
  {
    what: 'the response to the payment is empty',
    fault: { processed: true, status: 200, body: '' },
    status: { ok: true, data: { status: 'PRO' } },
  },
  {
    what: 'the back end fails and there is no account',
    fault: { status: 500 },
    status: { ok: false, isCertain: true },
  },
  {
    what: 'the back end fails and the partner refuses to show the account',
    fault: { processed: true, status: 500 },
    refusal: { status: 409, body: { data: { detail: [{ code: 'BANK_USD_1000' }] } } },
    status: { ok: true, data: { status: 'PRO' } },
  },
])('reports the right state of the account if $what', async ({ fault, refusal, status }) => {
  sandbox.control.fault(path, { method: 'POST', ...fault });
  if (refusal) sandbox.control.fault(path, { method: 'GET', times: 'always', ...refusal });
  expect(await pay()).toMatchObject(status);
  expect(showAlert).not.toHaveBeenCalled();
});

test('reports a payment as received if it was processed despite an error response', async () => {
  const showPaymentMessage = jest.fn();
  connectApi({ showPaymentMessage });
  sandbox.control.fault(path, { method: 'POST', processed: true, status: 500 });
  await pay();
  await waitFor(() => expect(showPaymentMessage.mock.calls).toEqual([['earlier_payment_received']]));
});

test('does not pay if the phone was asleep for hours after the press', async () => {
  const refresh = '/api/sso/token/refresh/';
  sandbox.control.setTokenLifetimes({ access: 1 });
  await sandbox.signIn(email);
  sandbox.control.failNext(refresh, 503);
  const { arrived, release } = sandbox.control.hold(refresh);
  const now = jest.spyOn(Date, 'now');
  const paying = pay();
  await arrived;
  now.mockReturnValue(Date.now() + 8 * 3_600_000);
  release();
  await paying;
  now.mockRestore();
  expect(sandbox.control.requests(path, 'POST')).toEqual([]);
});

test.each([403, 404])("an open account isn't offered again after a %i response", async (status) => {
  await pay();
  expect(await findBankAccountScreen()).toMatchObject({ name: 'BankAccountDetails' });
  sandbox.control.failNext(path, status, { data: { detail: [{ code: 'SAR_0404' }] } });
  expect(await findBankAccountScreen()).toBeUndefined();
});

test("a paid account that is under review isn't offered again while the partner is down", async () => {
  sandbox.control.planUsdAccount(email, 'RISKY');
  await pay();
  const review = await findBankAccountScreen();
  sandbox.control.failNext(path, 409, { data: { detail: [{ code: 'BANK_USD_1000' }] } });
  expect(await findBankAccountScreen()).toEqual(review);
});

test('a refusal returns the key of its own text', async () => {
  expect(await createBankAccountUsd({ currency: 'ETH' })).toMatchObject({
    ok: false,
    error: 'bank_account_usd_error_BANK_USD_0005',
  });
  expect(showAlert).not.toHaveBeenCalled();
});

test('the offer comes with its time limit as a number', async () => {
  const offer = await getBankAccountInfo();
  expect(offer).toMatchObject({
    ok: true,
    data: { openingTimeoutMs: 15_000, bankFee: { openingCost: '12' } },
  });
});

test('tells the customer if there are no US dollar accounts in their country', async () => {
  await sandbox.signIn('colombia@zelto.test');
  const { result } = await renderHook(useBankAccount);
  expect(await result.current.getDataUsdInit()).toBeNull();
  expect(store.getState().toast_norvela.textToast).toBe('bank_account_usd_error_BANK_USD_0003');
});

describe('opening the US dollar account', () => {
  const wrapper = ({ children }: { children: ReactNode }) => createElement(Provider, { store, children });
  const enter = async () => {
    const { result } = await renderHook(() => useBankAccount(), { wrapper });
    await result.current.validateAndNavigateBankAccount();
    return jest.mocked(openRoute).mock.lastCall?.[0];
  };

  test('leads to the offer if there is no account, and nowhere if the request fails', async () => {
    expect(await enter()).toEqual({ name: 'BankAccountOnboarding' });
    for (const status of [503, 429]) {
      jest.mocked(openRoute).mockClear();
      sandbox.control.failNext(path, status);
      expect(await enter()).toBeUndefined();
    }
  });

  test('leads nowhere if the customer has opened another screen meanwhile', async () => {
    jest.mocked(openRoute).mockClear();
    const entering = validateAndNavigateBankAccount();
    mockRoutes.push({ key: 'CvuInfo' });
    await entering;
    expect(openRoute).not.toHaveBeenCalled();
    mockRoutes.pop();
  });

  test.each([
    ['OK', { name: 'BankAccountDetails' }],
    ['PRO', { name: 'GenericError', params: { type: 'timeout', hideTextLinkButton: true } }],
    [
      'REJ',
      {
        name: 'GenericError',
        params: {
          type: 'rejected',
          hideTextLinkButton: false,
          messageError: 'bank_account_usd_error_BANK_USD_0007',
        },
      },
    ],
    ['RISKY', { name: 'GenericError', params: { type: 'risky', onPressBridgeKyc: expect.any(Function) } }],
    ['ACTIVE', { name: 'GenericError', params: { type: 'timeout' } }],
  ] as const)('leads to the screen for an account with the status %s', async (status, expected) => {
    sandbox.control.planUsdAccount(email, status);
    await pay();
    expect(await enter()).toMatchObject(expected);
  });
});
