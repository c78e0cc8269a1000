/** @jest-environment node */
import { Decimal } from 'decimal.js';
import { testServer } from './testing.ts';

const sandbox = testServer();
const bruna = 'brasil@zelto.test';
const ana = 'argentina@zelto.test';

async function cardOf(email: string) {
  const call = await sandbox.caller.signedIn(email);
  const host = email === bruna ? '/card-br' : '/card-ar';
  const ask = (path: string, body?: unknown, method?: string) =>
    call(`${host}/api/v1/${path}`, { body, method });
  return {
    get: async (path: string) => (await ask(path)).body,
    post: (path: string, body: unknown) => ask(path, body),
    put: (path: string, body: unknown) => ask(path, body, 'PUT'),
  };
}

const virtual = { accepted_tyc: true, currency_code: 'ZQD' };
const home = {
  postal_code: '1425',
  street: 'Avenida de los Ceibos',
  number: '1230',
  neighborhood: '',
  city: 'Buenos Aires',
  province: 'AR.DF',
  country: 'AR',
  user_id: 1,
  floor: '',
  apartment: '',
};

it('issues a virtual card, then delivers and activates a plastic one', async () => {
  const card = await cardOf(ana);
  expect(await card.get('dashboard/zelto-card-user-info/')).toEqual({
    has_zelto_card: false,
    has_zelto_card_user: false,
  });
  expect((await card.post('cards/virtual/', virtual)).body.detail).toBe('user_by_user_id_not_found_error');
  await card.post('users/', {});
  await card.post('cards/virtual/', virtual);
  expect((await card.get('dashboard/')).main_card).toMatchObject({ type: 'virtual', currency_code: 'ZQD' });

  await card.post('cards/physical/', { ...virtual, shipment_address: home });
  const request = async () => (await card.get('dashboard/')).card_requests[0];
  const { internal_code, tracking_code } = await request();
  expect(tracking_code).toBeNull();
  sandbox.control.advance({ days: 2, hours: 1 });
  expect((await request()).tracking_code).toBeTruthy();
  const statuses = async () =>
    (await card.get(`cards/tracking/${internal_code}/`)).shipment_events.map(
      ({ status }: { status: string }) => status,
    );
  expect(await statuses()).toEqual(['PENDING', 'IN_TRANSIT']);
  sandbox.control.advance({ days: 3 });
  expect((await statuses()).at(-1)).toBe('DELIVERED');

  const digits = /\d{4}/.exec(sandbox.control.lastMessage(ana, 'push')?.body ?? '')?.[0] ?? '';
  const { id } = (await request()).card;
  const activate = async (last_four_digits: string, new_card_pin: string) =>
    (await card.post('cards/activate/', { card_id: id, last_four_digits, new_card_pin })).body.detail;
  expect(await activate('x', '2580')).toBe('invalid_last_four_digits_error');
  expect(await activate(digits, '1234')).toBe('pin_with_ascending_sequence_error');
  expect(await activate(digits, '2580')).toBeUndefined();
  expect((await card.get('dashboard/')).main_card).toMatchObject({ id, last_four_digits: digits });
});

it('requires complete data from Brazilians, and refuses customers of another country', async () => {
  const card = await cardOf(bruna);
  expect((await card.post('users/', {})).body.detail).toBe('invalid_mother_name_error');
  expect((await card.post('users/', { mother_name: 'Maria', phone: '+5520' })).body.detail).toBe(
    'invalid_phone_number_error',
  );
  expect((await card.post('users/', { mother_name: 'Maria' })).status).toBe(201);
  const call = await sandbox.caller.signedIn(bruna);
  expect((await call('/card-ar/api/v1/dashboard/')).status).toBe(403);
});

it('books a purchase and its cashback, but rejects a purchase while the card is paused', async () => {
  const email = 'tarjeta@zelto.test';
  const card = await cardOf(email);
  const { main_card, user } = await card.get('dashboard/');
  const { uuid } = sandbox.control.customer(email);
  const balance = (currency: string) => sandbox.control.world.books.balance(uuid, currency);

  const [btc, zqd] = [balance('BTC'), balance('ZQD')];
  sandbox.control.payByCard(email, 'Kiosco', '10000');
  const [cashback, purchase] = await card.get('transactions/?limit=2&offset=0');
  expect(btc.minus(balance('BTC')).toFixed()).toBe(purchase.total_amount_currency);
  expect(balance('ZQD').minus(zqd).toFixed()).toBe(cashback.selected_currency_amount);
  const after = (await card.get('dashboard/')).user;
  expect(new Decimal(after.cashback_total_amount).minus(user.cashback_total_amount).toFixed(2)).toBe(
    cashback.amount,
  );

  await card.put('cards/pause/', { should_pause: true, card_id: main_card.id });
  expect(sandbox.control.payByCard(email, 'Kiosco', '10000').state).toBe('rejected_by_zelto');
});

it('returns weeks of transactions page by page, and their cashback adds up to the total', async () => {
  const card = await cardOf('tarjeta@zelto.test');
  const movements: { type: string; amount: string }[] = [];
  for (let size = 20; size === 20; ) {
    const page = await card.get(`transactions/?limit=20&offset=${movements.length}`);
    size = page.length;
    movements.push(...page);
  }
  expect(movements.length).toBeGreaterThan(60);
  const sum = movements.reduce((total, { type, amount }) => {
    if (type === 'cashback') return total.plus(amount);
    return type === 'cashback_chargeback' ? total.minus(amount) : total;
  }, new Decimal(0));
  expect((await card.get('dashboard/')).user.cashback_total_amount).toBe(sum.toNumber());
});
