import type { Page } from '@playwright/test';
import type { Control } from '../../../sandbox/control.ts';
import { getCardHolder, orderPhysicalCard } from '../../../sandbox/world/card/holders.ts';
import { openScreen, signIn } from '../../signIn.ts';
import type { Row } from '../row.ts';
import { button, field, text } from '../steps.ts';

const HOLDER = 'tarjeta@zelto.test';
const VIRTUAL_HOLDER = 'cartao@zelto.test';
const CARD = '/products/card';

const toCard = (page: Page) => signIn(page, HOLDER, CARD);

async function toCurrency(page: Page) {
  await signIn(page, HOLDER);
  await openScreen(page, 'CurrencyOfPaymentCard');
}

async function toOrder(page: Page) {
  await signIn(page, VIRTUAL_HOLDER, '/products/card/form-address-physical-card');
  await button(page, 'Continue').click();
}

/** Opens the activation of a plastic card that was ordered and has arrived. */
async function toActivation(page: Page, { world, customer }: Control) {
  const holder = customer(VIRTUAL_HOLDER);
  if (getCardHolder(holder, world).orders.length === 0) {
    const { address: street, address_number, district, city, state, postal_code } = holder.account;
    const place = { street, number: address_number ?? '', neighborhood: district ?? '', city };
    orderPhysicalCard('ZARIZ', { ...place, province: state, postal_code }, holder, world);
  }
  const code = getCardHolder(holder, world).orders.at(-1)?.card.number.slice(-4);
  await signIn(page, VIRTUAL_HOLDER, CARD);
  await field(page, 'btn-show-data').waitFor();
  await openScreen(page, 'ChangePinZeltoCard', { isCreatePin: true, code });
}

const pinField = (page: Page) => field(page, 'card-pin-new');
/**
 * Shows that the new PIN was accepted: the handler that closes explanations presses "Got it" on the success
 * message too, which closes the form.
 */
const withoutPinForm = (page: Page) => page.locator('body:not(:has([data-testid=card-pin-new]))');
async function typePin(page: Page) {
  await pinField(page).fill('1379');
  await field(page, 'card-pin-repeat').fill('1379');
  await page.keyboard.press('Enter');
}

export const rows: Row[] = [
  {
    name: 'joining the card',
    path: '/card-ar/api/v1/users/',
    method: 'POST',
    open: async (page) => {
      await signIn(page, 'argentina@zelto.test', CARD);
      const terms = page.getByRole('checkbox').last();
      await terms.waitFor();
      // For half a second after the PIN, the screen that appears ignores presses.
      await page.clock.fastForward(500);
      await terms.click();
    },
    ready: (page) => button(page, 'Request virtual card'),
    send: async (page) => {
      // A second press is ignored for ten seconds.
      await page.clock.fastForward(10_000);
      await button(page, 'Request virtual card').click();
    },
    success: (page) => text(page, 'Welcome to your card'),
  },
  {
    name: 'new virtual card',
    movesMoney: true,
    path: '*/cards/virtual/',
    method: 'POST',
    open: async (page, sandbox) => {
      sandbox.stopCard(HOLDER, 'deleted');
      await toCard(page);
    },
    ready: (page) => button(page, 'Request card'),
    send: (page) => button(page, 'Request card').click(),
    success: (page) => field(page, 'btn-show-data'),
  },
  {
    name: 'number of the card',
    path: '*/cards/details/*',
    open: toCard,
    ready: (page) => field(page, 'btn-show-data'),
    send: (page) => field(page, 'btn-show-data').click(),
    success: (page) => field(page, 'show-button'),
  },
  {
    name: 'freezing the card',
    path: '*/cards/pause/',
    method: 'PUT',
    open: toCard,
    ready: (page) => field(page, 'btn-pause'),
    send: (page) => field(page, 'btn-pause').click(),
    success: (page) => field(page, 'btn-unpause'),
  },
  {
    name: 'payment currency of the card',
    path: '*/cards/change-currency/',
    method: 'PUT',
    open: toCurrency,
    ready: (page) => field(page, 'card-currency-of-payment-card-open-bottom-sheet'),
    send: async (page) => {
      await field(page, 'card-currency-of-payment-card-open-bottom-sheet').click();
      await page
        .getByTestId(/-button-selector-/)
        .filter({ hasText: 'ETH' })
        .click();
    },
    success: (page) =>
      field(page, 'card-currency-of-payment-card-open-bottom-sheet').filter({ hasText: 'ETH' }),
  },
  {
    name: 'plastic card',
    movesMoney: true,
    path: '*/cards/physical/',
    method: 'POST',
    open: toOrder,
    ready: (page) => button(page, 'Request card'),
    send: (page) => button(page, 'Request card').click(),
    success: (page) => text(page, /We've ordered your card!|We're preparing your card/),
  },
  {
    name: 'activation of the card',
    path: '*/cards/activate/',
    method: 'POST',
    open: toActivation,
    ready: pinField,
    send: typePin,
    success: (page) => text(page, "You've activated your card!").or(withoutPinForm(page)),
    kept: (page) => [pinField(page), '1379'],
  },
  {
    name: 'PIN of the card',
    path: '*/cards/change-pin/',
    method: 'PUT',
    open: async (page) => {
      await toCard(page);
      await field(page, 'btn-show-pin').click();
    },
    ready: pinField,
    send: typePin,
    success: withoutPinForm,
    kept: (page) => [pinField(page), '1379'],
  },
];
