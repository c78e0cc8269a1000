import { localize } from '../../http/localize.ts';
import { Refusal } from '../../http/refusal.ts';
import { settings } from '../../settings.ts';
import { milliseconds } from '../../world/clock.ts';
import type { Customer } from '../../world/customers.ts';
import { createWorldState } from '../../world/state.ts';
import type { World } from '../../world/world.ts';

interface PendingLogin {
  customer: Customer;
  deviceId: string;
  /** In milliseconds, by `world.clock`. */
  until: number;
}

/**
 * `links` and `codes` hold logins that the customer has yet to confirm by e-mail. `attempts` holds logins
 * that the customer can report by a link in an e-mail, which freezes the account.
 */
const pending = createWorldState(() => ({
  links: new Map<string, PendingLogin>(),
  codes: new Map<Customer, PendingLogin & { code: string }>(),
  attempts: new Map<string, Customer>(),
}));

const lifetime = milliseconds({ minutes: 15 });

function appLink(path: string): string {
  return `${settings.appUrl}/${path}`;
}

function freezeLink(customer: Customer, world: World): string {
  const attempt = world.random.hex(32);
  pending(world).attempts.set(attempt, customer);
  return appLink(`#/freeze/${attempt}`);
}

export function mailLoginLink(customer: Customer, deviceId: string, world: World): void {
  const uuid = world.random.uuid();
  pending(world).links.set(uuid, { customer, deviceId, until: world.clock.now() + lifetime });
  world.outbox.deliver({
    channel: 'mail',
    to: customer.email,
    title: 'Confirm your device',
    link: appLink(`authentication/complete-login/${uuid}`),
    freezeLink: freezeLink(customer, world),
  });
}

/** Sends a login code by e-mail. A new code replaces the previous one. */
export function mailLoginCode(customer: Customer, deviceId: string, world: World): void {
  const code = world.random.digits(6);
  pending(world).codes.set(customer, { customer, deviceId, code, until: world.clock.now() + lifetime });
  world.outbox.deliver({
    channel: 'mail',
    to: customer.email,
    title: `Your login code is ${code}`,
    code,
    freezeLink: freezeLink(customer, world),
  });
}

export function mailLoginNotice(customer: Customer, world: World): void {
  world.outbox.deliver({
    channel: 'mail',
    to: customer.email,
    title: 'New login to your account',
    freezeLink: freezeLink(customer, world),
  });
}

/** Returns the login that an e-mailed link confirms. Throws if the link was already used or has expired. */
export function takeLinkedLogin(uuid: string, language: string, world: World): PendingLogin {
  const login = pending(world).links.get(uuid);
  pending(world).links.delete(uuid);
  if (login && login.until > world.clock.now()) return login;
  throw new Refusal(
    400,
    localize(language, {
      es: 'El enlace venció o ya se usó.',
      pt: 'O link expirou ou já foi usado.',
      en: 'The link has expired or was already used.',
    }),
  );
}

export function takeCodedLogin(email: string, code: string, world: World): PendingLogin | undefined {
  const customer = world.customers.find(email);
  const login = customer && pending(world).codes.get(customer);
  if (!login || login.code !== code || login.until <= world.clock.now()) return undefined;
  pending(world).codes.delete(login.customer);
  return login;
}

export function resendLoginCode(email: string, world: World): void {
  const customer = world.customers.find(email);
  const login = customer && pending(world).codes.get(customer);
  if (login) mailLoginCode(login.customer, login.deviceId, world);
}

export function takeAttempt(attempt: string, world: World): Customer | undefined {
  const customer = pending(world).attempts.get(attempt);
  pending(world).attempts.delete(attempt);
  return customer;
}
