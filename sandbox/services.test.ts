/** @jest-environment node */
import { nodeFetch } from './testClient.ts';
import { testServer } from './testing.ts';

const sandbox = testServer();
let call: Awaited<ReturnType<typeof sandbox.caller.signedIn>>;

beforeEach(async () => {
  call = await sandbox.caller.signedIn('argentina@zelto.test');
});

describe('upload of an identity video', () => {
  const validation = '/kyc/api/v2/validations/7';
  const put = (step: string) =>
    call(`${validation}/${step}/?token=secret`, { method: 'PUT', body: { field_name: 'life_proof_video' } });

  async function upload(change: (fields: [string, string][]) => [string, string][], headers = {}) {
    const { url, fields } = (await put('link-photos')).body;
    const type: [string, string] = ['Content-Type', 'video/mp4'];
    const parts = [...change([...(Object.entries(fields) as [string, string][]), type])];
    const form = parts.map(
      ([name, value]) => `--b\r\nContent-Disposition: form-data; name="${name}"\r\n\r\n${value}\r\n`,
    );
    const file = `--b\r\nContent-Disposition: form-data; name="file"; filename="v.mp4"\r\nContent-Type: video/mp4\r\n\r\nfilm\r\n--b--\r\n`;
    const body = form.join('') + file;
    const answer = await nodeFetch(url, {
      method: 'POST',
      headers: { 'Content-Type': 'multipart/form-data; boundary=b', ...headers },
      body,
    });
    return answer.status;
  }

  it.each([
    ['an Authorization header', (fields: [string, string][]) => fields, { Authorization: 'Bearer x' }],
    ['fields in another order', (fields: [string, string][]) => fields.reverse(), {}],
    ['a missing field', (fields: [string, string][]) => fields.slice(1), {}],
  ])("refuses an upload with %s, so it can't be confirmed", async (_what, change, headers) => {
    expect(await upload(change, headers)).toBe(403);
    expect((await put('confirm-link-photos')).status).toBe(400);
  });

  it('accepts an upload with the signed form and confirms it', async () => {
    expect(await upload((fields) => fields)).toBe(204);
    expect((await put('confirm-link-photos')).body).toHaveProperty('life_proof_video');
  });
});

it('creates a CVU on request, finds it by its alias, and accepts up to three valid, unused aliases a day', async () => {
  const path = '/main/api/v3/bankaccounts/cvu/';
  const rename = async (cvu_label: string) => {
    const { status, body } = await call(path, { method: 'PUT', body: { cvu_label } });
    return status === 200 ? body.cvu_label : body.error_code;
  };
  expect((await call(path)).status).toBe(404);
  expect((await call(path, { body: {} })).body.cvu_id).toHaveLength(22);
  expect(await rename('con espacio')).toBe('CVU_1005');
  expect(await rename('casa.ana')).toBe('casa.ana');
  expect(await rename('casa.ana')).toBe('CVU_1001');
  await rename('casa.ana.2');
  await rename('casadeana');
  const search = { body: { receiver_account: 'casadeana' } };
  expect((await call('/main/api/v3/bankaccounts/verify-cbu-alias/', search)).status).toBe(200);
  expect(await rename('casa.ana.4')).toBe('CVU_1002');
  sandbox.control.advance({ days: 1, minutes: 1 });
  expect(await rename('casa.ana.4')).toBe('casa.ana.4');
});

it("reads a merchant's QR code with an accent", async () => {
  const qr_payload = '0002010102115204581253030325802AR5909Café Luna6012Buenos Aires6304B068';
  const { body } = await call('/main/api/v4/pay/qr/', { body: { qr_payload } });
  expect(body.data.payment_data.merchant).toBe('Café Luna');
});

it('names the invalid field of a bank account and validates a correct one within two minutes', async () => {
  const path = '/main/api/v3/bankaccounts/';
  const account = {
    owner_name: 'Ana Suárez',
    owner_id_type: 'DNI',
    owner_id_number: '27283463789',
    bank_name: 'Banco Cordillera',
    bank_account_type: 'ahorro',
    cbu: '1910000000000000000001',
  };
  const refused = await call(path, { body: { ...account, cbu: '191' } });
  expect([refused.status, Object.keys(refused.body)]).toEqual([400, ['cbu']]);
  const { id, status } = (await call(path, { body: account })).body;
  expect(status).toBe('PEN');
  sandbox.control.advance({ minutes: 2 });
  expect((await call(`${path}${id}/`)).body.status).toBe('VAD');
});
