import { localize } from '../../http/localize.ts';
import { Refusal } from '../../http/refusal.ts';
import { settings } from '../../settings.ts';
import { milliseconds } from '../../world/clock.ts';
import type { Customer } from '../../world/customers.ts';
import { createWorldState } from '../../world/state.ts';
import type { World } from '../../world/world.ts';

export interface PendingLogin {
  customer: Customer;
  deviceId: string;
  /** In milliseconds, by `world.clock`. */
  expiresAt: number;
}

const getChallenges = createWorldState(() => ({
  /** Logins to confirm by a link from an e-mail, by the id in the link. */
  linkLogins: new Map<string, PendingLogin>(),
  /** Logins to confirm by a code from an e-mail. */
  codeLogins: new Map<Customer, PendingLogin & { code: string }>(),
  /** Accounts that their customers can freeze by a link from an e-mail, by the token in the link. */
  freezeTokens: new Map<string, Customer>(),
}));

const LOGIN_LIFETIME_MS = milliseconds({ minutes: 15 });

function createAppLink(path: string): string {
  return `${settings.appUrl}/${path}`;
}

function createFreezeLink(customer: Customer, world: World): string {
  const token = world.random.hex(32);
  getChallenges(world).freezeTokens.set(token, customer);
  return createAppLink(`#/freeze/${token}`);
}

export function mailLoginLink(customer: Customer, deviceId: string, world: World): void {
  const uuid = world.random.uuid();
  const expiresAt = world.clock.now() + LOGIN_LIFETIME_MS;
  getChallenges(world).linkLogins.set(uuid, { customer, deviceId, expiresAt });
  world.outbox.deliver({
    channel: 'mail',
    to: customer.email,
    title: 'Confirm your device',
    link: createAppLink(`authentication/complete-login/${uuid}`),
    freezeLink: createFreezeLink(customer, world),
  });
}

/** Sends a login code by e-mail. A new code replaces the previous one. */
export function mailLoginCode(customer: Customer, deviceId: string, world: World): void {
  const code = world.random.digits(6);
  const expiresAt = world.clock.now() + LOGIN_LIFETIME_MS;
  getChallenges(world).codeLogins.set(customer, { customer, deviceId, code, expiresAt });
  world.outbox.deliver({
    channel: 'mail',
    to: customer.email,
    title: `Your login code is ${code}`,
    code,
    freezeLink: createFreezeLink(customer, world),
  });
}

export function mailLoginNotice(customer: Customer, world: World): void {
  world.outbox.deliver({
    channel: 'mail',
    to: customer.email,
    title: 'New login to your account',
    freezeLink: createFreezeLink(customer, world),
  });
}

/** Returns the login that an e-mailed link confirms. Throws if the link was already used or has expired. */
export function consumeLinkLogin(uuid: string, language: string, world: World): PendingLogin {
  const { linkLogins } = getChallenges(world);
  const login = linkLogins.get(uuid);
  linkLogins.delete(uuid);
  if (!login || login.expiresAt <= world.clock.now())
    throw new Refusal(
      400,
      localize(language, {
        es: 'El enlace venció o ya se usó.',
        pt: 'O link expirou ou já foi usado.',
        en: 'The link has expired or was already used.',
      }),
    );
  return login;
}

/** Returns the login that an e-mailed code confirms, or undefined if the code is wrong or has expired. */
export function consumeCodeLogin(email: string, code: string, world: World): PendingLogin | undefined {
  const { codeLogins } = getChallenges(world);
  const customer = world.customers.find(email);
  const login = customer && codeLogins.get(customer);
  if (!login || login.code !== code || login.expiresAt <= world.clock.now()) return undefined;
  codeLogins.delete(login.customer);
  return login;
}

export function resendLoginCode(email: string, world: World): void {
  const customer = world.customers.find(email);
  const login = customer && getChallenges(world).codeLogins.get(customer);
  if (login) mailLoginCode(login.customer, login.deviceId, world);
}

/** Returns the customer who wants to freeze the account, or undefined if the token is unknown or used. */
export function consumeFreezeToken(token: string, world: World): Customer | undefined {
  const { freezeTokens } = getChallenges(world);
  const customer = freezeTokens.get(token);
  freezeTokens.delete(token);
  return customer;
}
