import { testSandbox } from '@/api/testing/testSandbox';
import { press, type } from '@/testing/customer';
import { testRequests, testScreens } from '@/testing/failures';
import { wait } from '@/testing/phone';
import { renderRoute } from '@/testing/renderRoute';

const sandbox = testSandbox();
const customer = 'tarjeta';

async function order() {
  // Until an earlier order without a response is known to have failed, no other one can be sent.
  await wait(45_000);
  await press('Request card');
}

testRequests(sandbox, [
  {
    name: 'joining the card',
    open: { name: 'Card' },
    fill: () => press(/^I accept/),
    send: async () => {
      // The button ignores a second press for ten seconds.
      await wait(10_000);
      await press('Request virtual card');
    },
    request: 'POST /card-ar/api/v1/users/',
    result: 'Welcome to your card',
  },
  {
    name: 'virtual card',
    open: async () => {
      const email = `${customer}@zelto.test`;
      sandbox.control.stopCard(email, 'deleted');
      await sandbox.signIn(email);
      await renderRoute({ name: 'Card' });
    },
    send: order,
    request: 'POST */cards/virtual/',
    result: 'btn-show-data',
  },
  {
    name: 'plastic card',
    customer: 'cartao',
    open: { name: 'FormAddressPhysicalCard' },
    fill: () => press('Continue'),
    send: order,
    request: 'POST */cards/physical/',
    result: "We've ordered your card!",
  },
  {
    name: 'freezing the card',
    customer,
    open: { name: 'Card' },
    send: () => press('btn-pause'),
    request: 'PUT */cards/pause/',
    result: 'btn-unpause',
  },
  {
    name: 'currency of the card',
    customer,
    open: { name: 'CurrencyOfPaymentCard' },
    send: async () => {
      await press('card-currency-of-payment-card-open-bottom-sheet');
      await press('card-currency-of-payment-button-selector-3');
    },
    request: 'PUT */cards/change-currency/',
    result: /ETH/,
  },
  {
    name: 'PIN of the card',
    customer,
    open: { name: 'Card' },
    fill: async () => {
      await press('btn-show-pin');
      await type('card-pin-new', '1379');
      await type('card-pin-repeat', '1379');
    },
    send: () => press('Change PIN'),
    request: 'PUT */cards/change-pin/',
    result: "You've changed your PIN",
  },
]);

testScreens(sandbox, [
  {
    open: { name: 'Card' },
    customer,
    // Promotions and the terms of the cashback.
    extras:
      /cashback|Promotions|Monthly cap|^Get \d+%|^Every |^(?:Café del Parque|Cine Aurora|Parrilla La Esquina)$/i,
  },
  {
    name: 'number of the card',
    customer,
    open: { name: 'Card' },
    fill: () => {
      // Only what is requested from here on is tested.
      sandbox.control.clearRequests();
      return press('btn-show-data');
    },
  },
  { open: { name: 'CurrencyOfPaymentCard' }, customer },
  { open: { name: 'ZeltoCardMovements' }, customer },
  { open: { name: 'CashbackMovementsCard' }, customer },
  { open: { name: 'PromotionsCard' }, customer },
]);
