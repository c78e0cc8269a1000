/** @jest-environment node */

import { applicants } from './services/kyc/applicant.ts';
import { nodeFetch } from './testClient.ts';
import { testServer } from './testing.ts';

const sandbox = testServer();
const MAIL = 'new@zelto.test';
const photo = `data:image/jpeg;base64,${Buffer.from('a photo').toString('base64')}`;

const { personal: person, occupation } = applicants.AR;

async function start(schema = 'FULL') {
  const call = await sandbox.caller.signedIn(MAIL);
  const started = await call('/main/api/v3/accounts/startvalidation/', {
    body: { source: 'mobile', schema },
  });
  const id: string = started.body.kyc_id;
  const put = (step: string, body: object) =>
    call(`/kyc/api/v2/validations/${id}/${step}/`, { method: 'PUT', body });
  const post = (path: string, body: object = {}) => call(`/kyc/api/v1/validations/${id}/${path}/`, { body });
  return { call, started, id, put, post };
}

it('validates a customer who completes all steps of the identity check, and pays their promotion', async () => {
  const { call, id, put, post } = await start();
  await call('/main/api/v3/promotions/', { body: { promotion_code: 'ZELTO100' } });
  expect((await put('personal', { ...person, birthday: '14/03/2020', age: 4 })).body).toEqual({
    age: [expect.any(String)],
    birthday: [expect.any(String)],
  });
  await put('personal', person);
  await put('extra', { ...occupation, personal_activity: 'AR.3', personal_activity_other: 'HEALTH' });
  await put('phone', { phone: '+5491122334455' });
  expect((await post('phone', { validation_code: '000000' })).status).toBe(400);
  const code = sandbox.control.lastMessage(MAIL, 'sms')?.code;
  expect((await post('phone', { validation_code: code })).body).toMatchObject({ phone_validated: true });

  expect((await post('setup_provider', { mobile: true })).body.provider).toBe('KYC');
  expect((await post('to_review')).status).toBe(400);
  await put('photos', { id_photo: photo });
  const { id_photo_2 } = (await put('photos', { id_photo_2: photo })).body;
  expect(await (await nodeFetch(id_photo_2)).text()).toBe('a photo');
  expect((await post('to_review')).body.validation.process.status).toBe('PRO');
  const again = { body: { source: 'mobile', schema: 'FULL' } };
  expect((await call('/main/api/v3/accounts/startvalidation/', again)).body.detail).toBe(
    'Cant start a new validation.',
  );

  sandbox.control.advance({ minutes: 2 });
  expect((await call('/main/api/v3/accounts/me/')).body).toMatchObject({
    first_name: 'Nora',
    birthday: '1990-03-14',
    validation_level: 4,
    uma_handle: '$noraibanez@zelto.example',
    schemas: [{ schema: 'FULL', status: 'OK', kyc_id: id }],
  });
  sandbox.control.advance({ minutes: 1 });
  const balances = (await call('/main/api/v3/balance/')).body;
  expect(balances).toContainEqual({ currency: 'ZLT', amount: '100', pending: '0' });
  // Only customers who are validated from the start have saved an account and claimed rewards.
  expect((await call('/main/api/v3/bankaccounts/')).body).toEqual([]);
  expect((await call('/main/api/v3/rewards/summary/')).body).toMatchObject({
    amount_earned: '0',
    rewards_to_claim: [{ key: 'landed' }, { key: 'full_valid' }],
  });
});

it('continues an unfinished validation, and reuses its answers in a new one after a rejection', async () => {
  sandbox.control.planValidations(MAIL, { web: true, outcome: 'DIS' });
  const first = await start();
  await first.put('personal', person);
  expect((await start()).id).toBe(first.id);

  const page = `/brivo/finished/${first.id}/?token=${first.started.body.token}`;
  expect((await nodeFetch(`${sandbox.url}${page}`, { method: 'POST' })).status).toBe(204);
  sandbox.control.advance({ minutes: 2 });
  const second = await start();
  expect(second.id).not.toBe(first.id);
  const record = await second.call(`/kyc/api/v2/validations/${second.id}/`);
  expect(record.body).toMatchObject({ first_name: 'Nora', process: { status: 'WTG' } });
});
