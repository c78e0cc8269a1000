import { localize } from '../../http/localize.ts';
import { milliseconds } from '../clock.ts';
import type { CountryCode } from '../countries.ts';
import type { Customer } from '../customers.ts';
import type { Random } from '../random.ts';
import { createCustomerState } from '../state.ts';
import type { World } from '../world.ts';
import type { CardMovement } from './movements.ts';
import type { CardAddress, PersonalData } from './personalData.ts';
import { refuse } from './refuse.ts';
import { type ShipmentStep, usualShipment } from './shipment.ts';

export interface PaymentCard {
  id: number;
  type: 'virtual' | 'physical';
  /** An ordered card is disabled until its holder activates it. */
  status: 'active' | 'disabled' | 'deleted';
  currency: string;
  number: string;
  code: string;
  expires: string;
  pin?: string;
  isPaused: boolean;
  isBlocked: boolean;
  blockReason: string | null;
  /** Whether the card is locked because a wrong PIN was entered three times. */
  isPinLocked: boolean;
}

export interface CardOrder {
  card: PaymentCard;
  /** Identifies the shipment. */
  code: string;
  at: number;
  address: CardAddress;
  steps: ShipmentStep[];
}

export interface CardHolder {
  /** Undefined until the customer has registered with the card service. */
  person?: PersonalData;
  cards: PaymentCard[];
  orders: CardOrder[];
  /** Whether other balances are used if the one in the card's currency isn't enough for a purchase. */
  usesBackup: boolean;
  cashbackCurrency: string;
  /** Newest first. */
  movements: CardMovement[];
  /** Time of the next purchase. The sandbox makes one purchase a day for every card holder. */
  nextPurchase: number;
  /** How many purchases the sandbox has made for the card holder. */
  purchases: number;
}

/** Returns the currency for payments and cashback that applies until the customer chooses another one. */
export const getDefaultCurrency = (country: CountryCode): string => (country === 'BR' ? 'ZARIZ' : 'ZQD');

export const getCardHolder = createCustomerState(
  ({ account }): CardHolder => ({
    cards: [],
    orders: [],
    usesBackup: true,
    cashbackCurrency: getDefaultCurrency(account.country),
    movements: [],
    nextPurchase: Number.POSITIVE_INFINITY,
    purchases: 0,
  }),
);

export const getMainCard = ({ cards }: CardHolder) => cards.find(({ status }) => status === 'active');
export const getOrderedCard = ({ cards }: CardHolder) => cards.find(({ status }) => status === 'disabled');

export function findCard(id: number, holder: CardHolder): PaymentCard {
  const card = holder.cards.find((candidate) => candidate.id === id && candidate.status !== 'deleted');
  return card ?? refuse('card_not_found_by_user_id', 404);
}

/** Returns a random card number. Its last digit is the check digit of the Luhn algorithm. */
function createCardNumber(random: Random): string {
  const digits = [4, ...random.digits(14)].map(Number);
  const sum = digits.reduce((total, digit, index) => {
    const weighted = index % 2 === 0 ? digit * 2 : digit;
    return total + (weighted > 9 ? weighted - 9 : weighted);
  }, 0);
  const checkDigit = (10 - (sum % 10)) % 10;
  return `${digits.join('')}${checkDigit}`;
}

function issueCard(
  type: PaymentCard['type'],
  currency: string,
  holder: CardHolder,
  { random, clock }: World,
): PaymentCard {
  const expiryYear = new Date(clock.now()).getUTCFullYear() + 5;
  const card: PaymentCard = {
    id: 7000 + random.below(1_000_000),
    type,
    status: type === 'virtual' ? 'active' : 'disabled',
    currency,
    number: createCardNumber(random),
    code: random.digits(3),
    expires: `${String(1 + random.below(12)).padStart(2, '0')}/${String(expiryYear).slice(2)}`,
    isPaused: false,
    isBlocked: false,
    blockReason: null,
    isPinLocked: false,
  };
  holder.cards.push(card);
  return card;
}

export function createVirtualCard(currency: string, customer: Customer, world: World): PaymentCard {
  const holder = getCardHolder(customer, world);
  if (!holder.person) refuse('user_by_user_id_not_found_error', 404);
  if (getMainCard(holder)) refuse('active_card_error');
  const card = issueCard('virtual', currency, holder, world);
  holder.nextPurchase = world.clock.now() + milliseconds({ minutes: 1 });
  return card;
}

export function orderPhysicalCard(
  currency: string,
  address: CardAddress,
  customer: Customer,
  world: World,
): CardOrder {
  const holder = getCardHolder(customer, world);
  const currentCard = getMainCard(holder);
  if (getOrderedCard(holder) || currentCard?.type === 'physical')
    refuse('active_or_disabled_physical_card_error');
  if (!currentCard || currentCard.isPaused || currentCard.isBlocked) refuse('non_active_virtual_card_error');
  const card = issueCard('physical', currency, holder, world);
  const order = {
    card,
    code: world.random.hex(12).toUpperCase(),
    at: world.clock.now(),
    address,
    steps: usualShipment,
  };
  holder.orders.push(order);
  const delivery = usualShipment.find(({ status }) => status === 'DELIVERED');
  const deliveryTime = milliseconds(delivery?.after ?? {});
  world.scheduler.after(deliveryTime, () => notifyArrival(card, customer, world));
  return order;
}

/**
 * Tells the customer by push that the card has arrived, with the last digits that are needed to activate it.
 * In the sandbox, there is no real card to read them from.
 */
function notifyArrival({ status, number }: PaymentCard, { email, language }: Customer, world: World): void {
  if (status !== 'disabled') return;
  const lastDigits = number.slice(-4);
  world.outbox.deliver({
    channel: 'push',
    to: email,
    title: localize(language, {
      es: 'Llegó tu tarjeta',
      pt: 'Seu cartão chegou',
      en: 'Your card has arrived',
    }),
    body: localize(language, {
      es: `Termina en ${lastDigits}`,
      pt: `Termina em ${lastDigits}`,
      en: `It ends in ${lastDigits}`,
    }),
  });
}

/** Refuses a PIN that is a sequence of digits, such as 1234 or 7777, or the same as before. */
function checkPin(pin: string, previousPin?: string): void {
  const digits = [...pin].map(Number);
  const differences = new Set(digits.slice(1).map((digit, index) => digit - (digits[index] ?? 0)));
  const commonDifference = differences.size === 1 ? [...differences][0] : undefined;
  if (commonDifference === 0) refuse('pin_with_repeated_digits_error');
  if (commonDifference === 1) refuse('pin_with_ascending_sequence_error');
  if (commonDifference === -1) refuse('pin_with_descending_sequence_error');
  if (pin === previousPin) refuse('same_pin_error');
}

/** Activates a physical card, which replaces the virtual one. */
export function activateCard(id: number, lastDigits: string, pin: string, holder: CardHolder): PaymentCard {
  const card = findCard(id, holder);
  if (card.status !== 'disabled') refuse('card_not_found_or_disabled_deleted', 404);
  if (!card.number.endsWith(lastDigits)) refuse('invalid_last_four_digits_error');
  checkPin(pin);
  for (const replacedCard of holder.cards)
    if (replacedCard.status === 'active') replacedCard.status = 'deleted';
  return Object.assign(card, { status: 'active', pin });
}

export function changePin(id: number, pin: string, isRecovery: boolean, holder: CardHolder): PaymentCard {
  const card = findCard(id, holder);
  if (card.type !== 'physical' || card.status !== 'active') refuse('card_not_found_or_disabled_deleted', 404);
  // Only a recovery unlocks a card after three wrong PINs. It works for a frozen card too, because that can't
  // be unfrozen while it is locked.
  const isStopped = card.isPaused || card.isPinLocked;
  if (card.isBlocked || (isStopped && !isRecovery)) refuse('blocked_card_error');
  checkPin(pin, card.pin);
  return Object.assign(card, { pin, isPinLocked: false });
}

/**
 * Blocks or deletes the holder's card, or locks it as after three wrong PINs. Only the card service can do
 * this, not the customer.
 */
export function stopCard(state: 'blocked' | 'pin' | 'deleted', holder: CardHolder, reason?: string): void {
  const card = getMainCard(holder) ?? refuse('active_card_not_found_by_user_id', 404);
  if (state === 'deleted') card.status = 'deleted';
  if (state === 'pin') card.isPinLocked = true;
  if (state === 'blocked') Object.assign(card, { isBlocked: true, blockReason: reason ?? null });
}
