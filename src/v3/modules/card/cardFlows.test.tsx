import { act, fireEvent, screen } from '@testing-library/react-native';
import { testSandbox } from '@/api/testing/testSandbox';
import { navigationService, openRoute } from '@/app/shared/navigation';
import { showPaymentToast } from '@/app/shared/toast';
import { clipboard } from '@/platform/clipboard';
import { joinTexts, press, readTexts, scrollToEnd, submit, type } from '@/testing/customer';
import { pressBackKey, sleep } from '@/testing/phone';
import { renderRoute } from '@/testing/renderRoute';
import { getCardHolder, getMainCard, getOrderedCard } from '../../../../sandbox/world/card/holders';

const sandbox = testSandbox();

// Otherwise the dialog that announces a promotion covers the card on Mondays.
beforeEach(() => sandbox.control.failNext('*/active-promotions/', 200, [], { times: 'always' }));

/** Logs in and opens the card's dashboard. Returns the customer's cards at the card service. */
async function openCard(email: string) {
  await sandbox.signIn(email);
  await renderRoute({ name: 'Card' });
  return getCardHolder(sandbox.control.customer(email), sandbox.control.world);
}

async function typePin(pin: string): Promise<void> {
  await type('card-pin-new', pin);
  await type('card-pin-repeat', pin);
}

test('a plastic card is sent to the address on the screen, and only its own last digits activate it', async () => {
  const customer = 'cartao@zelto.test';
  const holder = await openCard(customer);
  await press('Request your physical card');
  await type('card-address-street', 'Rua do Sol');
  await type('card-address-number', '77');
  expect(joinTexts(await press('Continue'))).toContain('Rua do Sol Nº 77 - PC 01310100 - Vila Nova');
  sandbox.control.failNext('*/cards/physical/', 400);
  expect(await press('Request card')).toContain('An unexpected error has occurred');
  const ordered = await press('Request card');
  expect(ordered).toContain("We've ordered your card!");
  expect(ordered).not.toContain('An unexpected error has occurred');
  expect(sandbox.control.requests('*/cards/physical/').at(-1)?.body).toMatchObject({
    shipment_address: { street: 'Rua do Sol', number: '77', postal_code: '01310100' },
  });
  expect(joinTexts(await press('Got it'))).not.toContain('Request your physical card');

  sandbox.control.advance({ days: 5 });
  expect(joinTexts(await renderRoute({ name: 'Card' }))).toContain('Your card has arrived!');
  const lastDigits = getOrderedCard(holder)?.number.slice(-4) ?? '';
  await press('Activate card');
  await type('Number 1', lastDigits === '1234' ? '4321' : '1234');
  await typePin('9753');
  expect(joinTexts(await press('Create PIN'))).toContain("The last 4 digits don't match the card");
  await press('Cancel');
  await press('Activate card');
  await type('Number 1', lastDigits);
  await typePin('9753');
  expect(joinTexts(await press('Create PIN'))).toContain("You've activated your card!");
  expect(getMainCard(holder)).toMatchObject({ pin: '9753' });
  expect(joinTexts(await press('Got it'))).toContain(`•••• ${lastDigits}`);
});

test('news about an earlier payment stays while a plastic card is ordered', async () => {
  await sandbox.signIn('cartao@zelto.test');
  await renderRoute({ name: 'FormAddressPhysicalCard' });
  await press('Continue');
  await act(() => showPaymentToast('Your purchase was recorded'));
  expect(await press('Request card')).toEqual(
    expect.arrayContaining(["We've ordered your card!", 'Your purchase was recorded']),
  );
});

test('a new PIN unlocks a blocked card, but not if it was mistyped in one field', async () => {
  const customer = 'tarjeta@zelto.test';
  await sandbox.signIn(customer);
  sandbox.control.stopCard(customer, 'pin');
  const holder = await openCard(customer);
  await press('Generate a new PIN');
  await type('card-pin-new', '9753');
  await type('card-pin-repeat', '9735');
  expect(joinTexts(await submit('card-pin-repeat'))).not.toContain("You've changed your PIN");
  await typePin('9753');
  expect(joinTexts(await press('Change PIN'))).toContain("You've changed your PIN");
  expect(getMainCard(holder)).toMatchObject({ pin: '9753' });
  expect(joinTexts(await press('Got it'))).not.toContain('Generate a new PIN');
});

test('a customer who leaves while the PIN is being changed is told that it was', async () => {
  await openCard('tarjeta@zelto.test');
  await press('btn-show-pin');
  await typePin('9753');
  const { arrived, release } = sandbox.control.hold('*/cards/change-pin/');
  const changing = press('Change PIN');
  await arrived;
  await pressBackKey();
  release();
  expect(await changing).toEqual(expect.arrayContaining(['Freeze', "You've changed your PIN"]));
});

test('asks the card service to freeze a card that is locked after wrong PINs', async () => {
  const customer = 'tarjeta@zelto.test';
  sandbox.control.stopCard(customer, 'pin');
  await openCard(customer);
  await press('Got it');
  await press('btn-pause');
  expect(sandbox.getSent('*/cards/pause/')).toMatchObject([{ should_pause: true }]);
});

test("freezes a lost card although its data can't be loaded", async () => {
  const customer = 'tarjeta@zelto.test';
  sandbox.control.fault('*/basic-info/*', { status: 503, times: 'always' });
  const holder = await openCard(customer);
  expect(joinTexts(await press('Freeze'))).toContain('Frozen card');
  expect(getMainCard(holder)).toMatchObject({ isPaused: true });
});

test('a card hides its data while it is frozen and after the customer has left the screen', async () => {
  const copySecret = jest.spyOn(clipboard, 'copySecret').mockResolvedValue();
  const holder = await openCard('tarjeta@zelto.test');
  expect(joinTexts(await press('btn-pause'))).toContain('Frozen card');
  expect(getMainCard(holder)).toMatchObject({ isPaused: true });
  const frozen = joinTexts(await press('btn-show-data'));
  expect(frozen).toContain('Unfreeze it to access the data');
  expect(joinTexts(await press('Unfreeze'))).toContain('**** **** **** 7621');
  expect(getMainCard(holder)).toMatchObject({ isPaused: false });
  const card = getMainCard(holder);
  expect(joinTexts(await press('show-button')).replaceAll(' ', '')).toContain(card?.number);
  await press('Copy');
  expect(copySecret).toHaveBeenCalledWith(card?.code);
  await act(async () => openRoute({ name: 'CurrencyOfPaymentCard' }));
  await act(async () => navigationService.goBack());
  expect(await readTexts()).toEqual(expect.arrayContaining(['**** **** **** 7621', '**/**', '***']));
});

test('pays with the balance that the customer has chosen, and lists the payment with its fee', async () => {
  const customer = 'tarjeta@zelto.test';
  const holder = await openCard(customer);
  await press('card-change-currency-of-payment-button');
  await press('card-currency-of-payment-card-open-bottom-sheet');
  const chosen = joinTexts(await press('card-currency-of-payment-button-selector-3'));
  expect(chosen).toContain('Your purchases are debited from this balance 0,08143038 ETH');
  expect(getMainCard(holder)).toMatchObject({ currency: 'ETH' });
  await press('card-currency-of-payment-switch-other-currency');
  expect(holder.usesBackup).toBe(false);

  const getBalance = () => sandbox.getBalance(customer, 'ETH');
  const balance = getBalance();
  sandbox.control.payByCard(customer, 'Kiosco', '1000');
  const payment = holder.movements.find(({ type }) => type === 'standard');
  expect(balance.minus(getBalance()).toFixed()).toBe(payment?.total_amount_currency);
  const formatCoins = (amount?: string | null) => `${amount?.replace('.', ',')} ETH`;
  expect(joinTexts(await renderRoute({ name: 'Card' }))).toContain(
    `Available on your card ${formatCoins(getBalance().toFixed())}`,
  );
  const details = joinTexts(await press('Kiosco'));
  expect(details).toContain(
    `Ethereum ${formatCoins(payment?.selected_currency_amount)} 1.000,00 ARS Fee (1%)`,
  );
  expect(details).toContain(`Total ${formatCoins(payment?.total_amount_currency)} 1.010,`);
});

test('a search loads older payments until it finds one that is shown', async () => {
  const customer = 'tarjeta@zelto.test';
  const others = Array(20).fill('Café');
  for (const shop of ['Vivero Sur', ...others, 'Vivero Norte', ...others])
    sandbox.control.payByCard(customer, shop, '10');
  // Pending payments are hidden.
  Object.assign(sandbox.control.payByCard(customer, 'Vivero Oeste', '10'), { state: 'pending' });
  await sandbox.signIn(customer);
  await renderRoute({ name: 'ZeltoCardMovements' });
  const found = await type('Search for a store', 'vivero');
  expect(found).toContain('Vivero Norte');
  expect(found).not.toContain('Vivero Sur');
});

test('a swipe over a list that is too short to scroll loads older payments', async () => {
  const customer = 'tarjeta@zelto.test';
  for (const shop of ['Vivero Sur', ...Array(20).fill('Café'), 'Vivero Norte'])
    sandbox.control.payByCard(customer, shop, '10');
  await sandbox.signIn(customer);
  await renderRoute({ name: 'ZeltoCardMovements' });
  await type('Search for a store', 'vivero');
  // The end of such a list is visible at once, which loads a single page.
  expect(await scrollToEnd()).not.toContain('Vivero Sur');
  await fireEvent(screen.getByTestId('card-movements'), 'touchEnd', { nativeEvent: { touches: [] } });
  expect(await readTexts()).toContain('Vivero Sur');
});

test('each drag loads older cashback, even if the payments that were loaded last earned none', async () => {
  const customer = 'tarjeta@zelto.test';
  sandbox.control.payByCard(customer, 'Vivero Sur', '10');
  // Cash withdrawals earn no cashback.
  for (const shop of Array(60).fill('Cajero')) sandbox.control.payByCard(customer, shop, '10', true);
  sandbox.control.payByCard(customer, 'Vivero Norte', '10');
  await sandbox.signIn(customer);
  await renderRoute({ name: 'CashbackMovementsCard' });
  await scrollToEnd();
  const drag = async () => {
    const list = screen.getByTestId('card-cashback');
    await fireEvent(list, 'scrollBeginDrag');
    // iPhones also move a list that is too short to scroll.
    await fireEvent.scroll(list, { nativeEvent: { contentOffset: { y: 5 } } });
    return readTexts();
  };
  expect(await drag()).not.toContain('Cashback from Vivero Sur');
  expect(await drag()).toContain('Cashback from Vivero Sur');
});

test("announces a promotion once, on its day in the customer's time zone", async () => {
  sandbox.control.clearFaults();
  const midnight = new Date();
  midnight.setHours(0, 0, 0, 0);
  // The promotion is announced on Mondays.
  midnight.setDate(midnight.getDate() + 8 - midnight.getDay());
  /**
   * Opens the card this many hours after the midnight with which Monday begins. Returns its texts at the second
   * visit, when the promotions are already loaded.
   */
  const readCardAt = async (hours: number) => {
    sleep(midnight.getTime() + hours * 3_600_000 - Date.now());
    await openCard('tarjeta@zelto.test');
    return renderRoute({ name: 'Card' });
  };
  const announcement = '15% cashback at Café del Parque';
  // Sunday at 22:00 in Buenos Aires, when Monday has begun in UTC.
  expect(await readCardAt(-2)).not.toContain(announcement);
  expect(await readCardAt(20)).toContain(announcement);
  expect(await press('Close')).not.toContain(announcement);
  expect(await readCardAt(22)).not.toContain(announcement);
});

test('a link to a promotion that has ended leads to the current ones', async () => {
  sandbox.control.clearFaults();
  await sandbox.signIn('tarjeta@zelto.test');
  const ended = { name: 'PromotionsCardDetail', params: { id: '999' } } as const;
  expect(await renderRoute(ended)).toContain('Cine Aurora');
  expect(await press('Cine Aurora')).toContain('See conditions');
});
