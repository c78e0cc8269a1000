import { store } from '@/store/store';
import { type ApiEvents, connectApi } from '../host';
import { answeringTimers, testSandbox } from '../testing/testSandbox';
import { getAccountData, getAccountSuccess } from './accountActions';

const sandbox = testSandbox();

type Account = Parameters<typeof getAccountSuccess>[0];
const passed = (schema: string, status = 'OK') => ({ schema, status });

test.each([
  { country: 'AR', validation_level: 4, schemas: [], typeId: 'DNI', schema: 'FULL', isGlobal: false },
  { country: 'AR', validation_level: 3, schemas: [], typeId: 'DNI', schema: undefined, isGlobal: false },
  { country: 'MX', validation_level: 4, schemas: [], typeId: 'CURP', schema: 'FULL', isGlobal: true },
  { country: 'ES', validation_level: 0, schemas: [], typeId: 'ID', schema: undefined, isGlobal: true },
  {
    country: 'BR',
    validation_level: 4,
    schemas: [passed('SHORT'), passed('FULL', 'UNR')],
    typeId: 'CPF',
    schema: 'SHORT',
    isGlobal: false,
  },
  {
    country: 'BR',
    validation_level: 4,
    schemas: [passed('SHORT'), passed('FULL')],
    typeId: 'CPF',
    schema: 'FULL',
    isGlobal: false,
  },
])('$country at level $validation_level has schema $schema', ({ typeId, schema, isGlobal, ...account }) => {
  const { payload } = getAccountSuccess(account as unknown as Account);
  expect(payload).toMatchObject({ typeId, schema, isGlobal });
});

test("uses the account's own currency for totals if no other one is chosen", () => {
  const referenceOf = (reference_currency: string | null) =>
    getAccountSuccess({ currency: 'ARS', reference_currency } as Account).payload.data.reference_currency;
  expect([referenceOf(null), referenceOf('BTC')]).toEqual(['ARS', 'BTC']);
});

test('reports a fully validated customer to the analytics once a day', async () => {
  const loginSuccessEventLvl4 = jest.fn();
  connectApi({ getEvents: () => ({ loginSuccessEventLvl4 }) as Partial<ApiEvents> as ApiEvents });
  const load = async (email: string) => {
    await sandbox.signIn(email);
    await Promise.all([store.dispatch(getAccountData(true)), store.dispatch(getAccountData(true))]);
  };
  await load('argentina@zelto.test');
  await load('mexico@zelto.test');
  // Moves the date by a day. The timers that the sandbox needs stay real.
  jest.useFakeTimers({ ...answeringTimers, now: Date.now() + 24 * 3600_000 });
  await load('argentina@zelto.test');
  jest.useRealTimers();
  expect(loginSuccessEventLvl4.mock.calls.flat()).toEqual([
    'argentina@zelto.test',
    'mexico@zelto.test',
    'argentina@zelto.test',
  ]);
});
