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
  /** Codes are sent on request; the others make their own from `secret`. */
  is_interactive: boolean;
  security_level: number;
  speed_level: number;
  deletable: boolean;
  order: number;
  number?: string;
  /** Base32, for the kinds that make their own codes. */
  secret?: string;
  /** The code sent last and when it stops counting, by the world's clock. */
  sent?: { code: string; until: number };
}

const sentCodeLifetime = 5 * 60_000;
const stepSeconds = 30;

/** A device as the authentication service shows it: never its secret or the code under way. */
export function describeFactor({ secret: _secret, sent: _sent, ...shown }: Factor) {
  return shown;
}

/** Sends a code to a device that needs one sent. */
export function challenge(customer: Customer, factor: Factor, world: World): void {
  if (!factor.is_interactive) return;
  const code = world.random.digits(6);
  factor.sent = { code, until: world.clock.now() + sentCodeLifetime };
  const title = factor.method === 'push' ? 'Approve your login' : `Your Zelto code is ${code}`;
  if (factor.method === 'sms') world.post.deliver({ channel: 'sms', to: customer.email, title, code });
  else world.post.deliver({ channel: 'push', to: customer.email, title, code, data: { token: code } });
}

export function needsCode(customer: Customer): boolean {
  return customer.factors.some((factor) => factor.confirmed);
}

/** Refuses what a customer with a second factor asks for without a code that opens. */
export function checkCode(customer: Customer, code: string | undefined, world: World): void {
  if (needsCode(customer) && !acceptsCode(customer, code ?? '', world))
    throw new Refusal(world.refusedCodeStatus, { otp_code: ['Invalid two factor token'], ok: false });
}

/** Whether a code opens: any confirmed device's, or one kind's alone. A code that was sent counts once. */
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

/** The six digits that a generator shows at a moment in Unix seconds. */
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
