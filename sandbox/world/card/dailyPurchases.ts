import { Decimal } from 'decimal.js';
import { roundToCurrency } from '../books.ts';
import { milliseconds } from '../clock.ts';
import { currencies } from '../currencies.ts';
import type { Customer } from '../customers.ts';
import type { World } from '../world.ts';
import { holderOf, mainCard } from './holders.ts';
import { cancelPurchase, giveCredit, pay } from './payments.ts';

const DAY = milliseconds({ days: 1 });

/** The shops where customers buy, and the price of a purchase in dollars. */
const shopping: Record<'AR' | 'BR', [shop: string, dollars: number][]> = {
  AR: [
    ['Café del Parque', 4.2],
    ['Supermercado El Sol', 31.5],
    ['Librería Norte', 12.8],
    ['Verdulería Don Ramón', 8.4],
    ['Cine Aurora', 9.9],
    ['Farmacia Central', 15.3],
    ['Parrilla La Esquina', 27.6],
    ['Heladería Polo', 6.1],
  ],
  BR: [
    ['Padaria Bela Vista', 3.7],
    ['Mercado do Bairro', 29.4],
    ['Livraria Aurora', 11.2],
    ['Feira da Praça', 7.9],
    ['Cinema Lumiar', 8.8],
    ['Farmácia Central', 14.1],
    ['Restaurante Maré', 24.5],
    ['Sorveteria Polar', 5.3],
  ],
};

const CASH_MACHINE = { AR: 'Cajero Plaza Mayor', BR: 'Caixa Praça Central' };
/** Shops where a purchase costs more than card holders have, so that it is refused. */
const TOO_DEAR = { AR: 'Electro Sur', BR: 'Casa do Som' };

/** Which purchases are special: `cash: 9` means that every ninth one is a cash withdrawal. */
const EVERY = { cash: 9, tooDear: 11, cancelled: 13, credit: 17 };

/** Makes the card purchases that are due by now, one for each day. */
export function makeDuePurchases(customer: Customer, world: World): void {
  const holder = holderOf(customer, world);
  while (holder.nextPurchase <= world.clock.now()) {
    const at = holder.nextPurchase;
    holder.nextPurchase += DAY;
    if (mainCard(holder)) buySomething(holder.purchases++, at, customer, world);
  }
}

function buySomething(count: number, at: number, customer: Customer, world: World): void {
  const country = customer.account.country === 'BR' ? 'BR' : 'AR';
  const list = shopping[country];
  const [shop, dollars] = list[count % list.length] ?? ['', 1];
  const { currency } = customer.account;
  const price = currencies.get(currency)?.usd ?? 1;
  const inLocal = (value: number) =>
    roundToCurrency(new Decimal(value).div(price), currency, Decimal.ROUND_HALF_UP);

  const purchaseNumber = count + 1;
  if (purchaseNumber % EVERY.cash === 0) {
    pay({ shop: CASH_MACHINE[country], amount: inLocal(20), isCash: true, at }, customer, world);
    return;
  }
  if (purchaseNumber % EVERY.tooDear === 0) {
    pay({ shop: TOO_DEAR[country], amount: inLocal(9900), at }, customer, world);
    return;
  }
  const purchase = pay({ shop, amount: inLocal(dollars), at }, customer, world);
  if (purchaseNumber % EVERY.cancelled === 0) cancelPurchase(purchase, at, customer, world);
  if (purchaseNumber % EVERY.credit === 0) giveCredit(new Decimal(10), at, customer, world);
}

/** Starts the daily purchases. Called when the customer gets the first card. */
export function scheduleDailyPurchases(customer: Customer, world: World): void {
  const wait = Math.max(0, holderOf(customer, world).nextPurchase - world.clock.now());
  world.scheduler.after(wait, () => {
    makeDuePurchases(customer, world);
    scheduleDailyPurchases(customer, world);
  });
}
