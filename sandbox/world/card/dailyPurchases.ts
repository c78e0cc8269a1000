import { Decimal } from 'decimal.js';
import { roundToCurrency } from '../books.ts';
import { milliseconds } from '../clock.ts';
import { currencies } from '../currencies.ts';
import type { Customer } from '../customers.ts';
import type { World } from '../world.ts';
import { getCardHolder, getMainCard } from './holders.ts';
import { cancelPurchase, giveCredit, payByCard } from './payments.ts';

const DAY_MS = milliseconds({ days: 1 });

/** The shops where customers buy, and the price of a purchase in dollars. */
const shops: Record<'AR' | 'BR', [shop: string, dollars: number][]> = {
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
const TOO_EXPENSIVE_SHOP = { AR: 'Electro Sur', BR: 'Casa do Som' };

/** How often a purchase is special: `cash: 9` means that every ninth purchase is a cash withdrawal. */
const FREQUENCY = { cash: 9, tooExpensive: 11, cancelled: 13, credit: 17 };

/** Makes the card purchases that are due by now, one for each day. */
export function makeDuePurchases(customer: Customer, world: World): void {
  const holder = getCardHolder(customer, world);
  while (holder.nextPurchase <= world.clock.now()) {
    const at = holder.nextPurchase;
    holder.nextPurchase += DAY_MS;
    if (!getMainCard(holder)) continue;
    holder.purchases += 1;
    makePurchase(holder.purchases, at, customer, world);
  }
}

/** Makes one purchase. `purchaseNumber` counts from 1 and decides on the shop and on what is special. */
function makePurchase(purchaseNumber: number, at: number, customer: Customer, world: World): void {
  const country = customer.account.country === 'BR' ? 'BR' : 'AR';
  const { currency } = customer.account;
  const usdPrice = currencies.get(currency)?.usdPrice ?? 1;
  const toLocalCurrency = (dollars: number) =>
    roundToCurrency(new Decimal(dollars).div(usdPrice), currency, Decimal.ROUND_HALF_UP);

  if (purchaseNumber % FREQUENCY.cash === 0) {
    payByCard(
      { shop: CASH_MACHINE[country], amount: toLocalCurrency(20), isCash: true, at },
      customer,
      world,
    );
    return;
  }
  if (purchaseNumber % FREQUENCY.tooExpensive === 0) {
    payByCard({ shop: TOO_EXPENSIVE_SHOP[country], amount: toLocalCurrency(9900), at }, customer, world);
    return;
  }
  const countryShops = shops[country];
  const [shop, dollars] = countryShops[(purchaseNumber - 1) % countryShops.length] ?? ['', 1];
  const purchase = payByCard({ shop, amount: toLocalCurrency(dollars), at }, customer, world);
  if (purchaseNumber % FREQUENCY.cancelled === 0) cancelPurchase(purchase, at, customer, world);
  if (purchaseNumber % FREQUENCY.credit === 0) giveCredit(new Decimal(10), at, customer, world);
}

/** Starts the daily purchases. Called when the customer gets the first card. */
export function scheduleDailyPurchases(customer: Customer, world: World): void {
  const delay = Math.max(0, getCardHolder(customer, world).nextPurchase - world.clock.now());
  world.scheduler.after(delay, () => {
    makeDuePurchases(customer, world);
    scheduleDailyPurchases(customer, world);
  });
}
