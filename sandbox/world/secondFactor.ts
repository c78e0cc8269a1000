import { createHmac } from 'node:crypto';
import { Refusal } from '../http/refusal.ts';
import type { Customer } from './customers.ts';
import type { World } from './world.ts';

export type FactorKind = 'app' | 'generator' | 'push' | 'sms';

/** A second-factor device of a customer. */
export interface Factor {
  persistent_id: string;
  method: FactorKind;
  name: string;
  description: string;
  confirmed: boolean;
  /** Whether codes are sent to the device on request. Other devices generate their own from `secret`. */
  is_interactive: boolean;
  security_level: number;
  speed_level: number;
  deletable: boolean;
  order: number;
  number?: string;
  /** In Base32, for devices that generate their own codes. */
  secret?: string;
  /** The code that was sent last, and when it expires by the world's clock. */
  sent?: { code: string; until: number };
}

const sentCodeLifetime = 5 * 60_000;
const stepSeconds = 30;

/** Returns a device as the authentication service shows it, without its secret and the code that was sent. */
export function describeFactor({ secret: _secret, sent: _sent, ...shown }: Factor) {
  return shown;
}

/** Sends a code to a device that can't generate its own. */
export function challenge(customer: Customer, factor: Factor, world: World): void {
  if (!factor.is_interactive) return;
  const code = world.random.digits(6);
  factor.sent = { code, until: world.clock.now() + sentCodeLifetime };
  const title = factor.method === 'push' ? 'Approve your login' : `Your Zelto code is ${code}`;
  if (factor.method === 'sms') world.outbox.deliver({ channel: 'sms', to: customer.email, title, code });
  else world.outbox.deliver({ channel: 'push', to: customer.email, title, code, data: { token: code } });
}

export function needsCode(customer: Customer): boolean {
  return customer.factors.some((factor) => factor.confirmed);
}

/** Refuses the request if the customer has a second factor and the code is missing or wrong. */
export function checkCode(customer: Customer, code: string | undefined, world: World): void {
  if (needsCode(customer) && !acceptsCode(customer, code ?? '', world))
    throw new Refusal(world.refusedCodeStatus, { otp_code: ['Invalid two factor token'], ok: false });
}

/**
 * Whether a code is valid for any confirmed device, or for one of the given kind. A code that was sent can be
 * used only once.
 */
export function acceptsCode(customer: Customer, code: string, world: World, kind?: string): boolean {
  return customer.factors.some((factor) => {
    if (!factor.confirmed || (kind && factor.method !== kind)) return false;
    return matchesFactor(factor, code, world);
  });
}

function matchesFactor(factor: Factor, code: string, world: World): boolean {
  const { secret, sent } = factor;
  if (secret) {
    const now = Date.now() / 1000;
    return [-stepSeconds, 0, stepSeconds].some((shift) => generateCode(secret, now + shift) === code);
  }
  if (!sent || sent.code !== code || sent.until < world.clock.now()) return false;
  factor.sent = undefined;
  return true;
}

/** Returns the six digits that a code generator shows at a time in Unix seconds. */
export function generateCode(secret: string, seconds = Date.now() / 1000): string {
  const counter = Buffer.alloc(8);
  counter.writeBigUInt64BE(BigInt(Math.floor(seconds / stepSeconds)));
  const hash = createHmac('sha1', decodeBase32(secret)).update(counter).digest();
  const offset = hash.readUInt8(hash.length - 1) & 15;
  return String((hash.readUInt32BE(offset) & 0x7fffffff) % 1_000_000).padStart(6, '0');
}

function decodeBase32(text: string): Buffer {
  let bits = '';
  for (const letter of text.replace(/=+$/, ''))
    bits += 'ABCDEFGHIJKLMNOPQRSTUVWXYZ234567'.indexOf(letter).toString(2).padStart(5, '0');
  return Buffer.from((bits.match(/.{8}/g) ?? []).map((byte) => Number.parseInt(byte, 2)));
}
