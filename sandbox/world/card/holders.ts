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
  purchases: number;
}

/** Returns the currency for payments and cashback that applies until the customer chooses another one. */
export const defaultCurrency = (country: CountryCode): string => (country === 'BR' ? 'ZARIZ' : 'ZQD');

export const holderOf = createCustomerState(
  ({ account }): CardHolder => ({
    cards: [],
    orders: [],
    usesBackup: true,
    cashbackCurrency: defaultCurrency(account.country),
    movements: [],
    nextPurchase: Number.POSITIVE_INFINITY,
    purchases: 0,
  }),
);

export const mainCard = ({ cards }: CardHolder) => cards.find(({ status }) => status === 'active');
export const orderedCard = ({ cards }: CardHolder) => cards.find(({ status }) => status === 'disabled');

export function findCard(id: number, holder: CardHolder): PaymentCard {
  const card = holder.cards.find((candidate) => candidate.id === id && candidate.status !== 'deleted');
  return card ?? refuse('card_not_found_by_user_id', 404);
}

/** Returns a random card number. Its last digit is the check digit (Luhn). */
function cardNumber(random: Random): string {
  const digits = [4, ...random.digits(14)].map(Number);
  const sum = digits.reduce((total, digit, place) => {
    const counted = place % 2 === 0 ? digit * 2 : digit;
    return total + (counted > 9 ? counted - 9 : counted);
  }, 0);
  return `${digits.join('')}${(10 - (sum % 10)) % 10}`;
}

function issue(
  type: PaymentCard['type'],
  currency: string,
  holder: CardHolder,
  { random, clock }: World,
): PaymentCard {
  const year = new Date(clock.now()).getUTCFullYear() + 5;
  const card: PaymentCard = {
    id: 7000 + random.below(1_000_000),
    type,
    status: type === 'virtual' ? 'active' : 'disabled',
    currency,
    number: cardNumber(random),
    code: random.digits(3),
    expires: `${String(1 + random.below(12)).padStart(2, '0')}/${String(year).slice(2)}`,
    isPaused: false,
    isBlocked: false,
    blockReason: null,
    isPinLocked: false,
  };
  holder.cards.push(card);
  return card;
}

export function createVirtualCard(currency: string, customer: Customer, world: World): PaymentCard {
  const holder = holderOf(customer, world);
  if (!holder.person) refuse('user_by_user_id_not_found_error', 404);
  if (mainCard(holder)) refuse('active_card_error');
  const card = issue('virtual', currency, holder, world);
  holder.nextPurchase = world.clock.now() + milliseconds({ minutes: 1 });
  return card;
}

export function orderPhysicalCard(
  currency: string,
  address: CardAddress,
  customer: Customer,
  world: World,
): CardOrder {
  const holder = holderOf(customer, world);
  const main = mainCard(holder);
  if (orderedCard(holder) || main?.type === 'physical') refuse('active_or_disabled_physical_card_error');
  if (!main || main.isPaused || main.isBlocked) refuse('non_active_virtual_card_error');
  const card = issue('physical', currency, holder, world);
  const order = {
    card,
    code: world.random.hex(12).toUpperCase(),
    at: world.clock.now(),
    address,
    steps: usualShipment,
  };
  holder.orders.push(order);
  const arrival = usualShipment.find(({ status }) => status === 'DELIVERED');
  world.scheduler.after(milliseconds(arrival?.after ?? {}), () => notifyArrival(card, customer, world));
  return order;
}

/**
 * Tells the customer by push that the card has arrived, with the last digits that are needed to activate it.
 * In the sandbox, there is no real card to read them from.
 */
function notifyArrival({ status, number }: PaymentCard, { email, language }: Customer, world: World): void {
  if (status !== 'disabled') return;
  const digits = number.slice(-4);
  world.outbox.deliver({
    channel: 'push',
    to: email,
    title: localize(language, {
      es: 'Llegó tu tarjeta',
      pt: 'Seu cartão chegou',
      en: 'Your card has arrived',
    }),
    body: localize(language, {
      es: `Termina en ${digits}`,
      pt: `Termina em ${digits}`,
      en: `It ends in ${digits}`,
    }),
  });
}

function checkPin(pin: string, previousPin?: string): void {
  const digits = [...pin].map(Number);
  const steps = new Set(digits.slice(1).map((digit, index) => digit - (digits[index] ?? 0)));
  const [step] = steps;
  if (steps.size === 1 && step === 0) refuse('pin_with_repeated_digits_error');
  if (steps.size === 1 && step === 1) refuse('pin_with_ascending_sequence_error');
  if (steps.size === 1 && step === -1) refuse('pin_with_descending_sequence_error');
  if (pin === previousPin) refuse('same_pin_error');
}

/** Activates a physical card, which replaces the virtual one. */
export function activateCard(id: number, lastDigits: string, pin: string, holder: CardHolder): PaymentCard {
  const card = findCard(id, holder);
  if (card.status !== 'disabled') refuse('card_not_found_or_disabled_deleted', 404);
  if (!card.number.endsWith(lastDigits)) refuse('invalid_last_four_digits_error');
  checkPin(pin);
  for (const other of holder.cards) if (other.status === 'active') other.status = 'deleted';
  return Object.assign(card, { status: 'active', pin });
}

export function changePin(id: number, pin: string, isRecovery: boolean, holder: CardHolder): PaymentCard {
  const card = findCard(id, holder);
  if (card.type !== 'physical' || card.status !== 'active') refuse('card_not_found_or_disabled_deleted', 404);
  if (card.isPaused || card.isBlocked || (card.isPinLocked && !isRecovery)) refuse('blocked_card_error');
  checkPin(pin, card.pin);
  return Object.assign(card, { pin, isPinLocked: false });
}

/**
 * Blocks or deletes the holder's card, or locks it as after three wrong PINs. Only the card service can do
 * this, not the customer.
 */
export function stopCard(how: 'blocked' | 'pin' | 'deleted', holder: CardHolder, reason?: string): void {
  const card = mainCard(holder) ?? refuse('active_card_not_found_by_user_id', 404);
  if (how === 'deleted') card.status = 'deleted';
  if (how === 'pin') card.isPinLocked = true;
  if (how === 'blocked') Object.assign(card, { isBlocked: true, blockReason: reason ?? null });
}
