import { createHmac } from 'node:crypto';
import { localize, type Texts } from '../http/localize.ts';
import { Refusal } from '../http/refusal.ts';
import type { Customer } from './customers.ts';
import type { World } from './world.ts';

export type FactorKind = 'app' | 'generator' | 'push' | 'sms';

/** A second-factor device of a customer. */
export interface Factor {
  persistent_id: string;
  method: FactorKind;
  name: string;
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

const SENT_CODE_LIFETIME_MS = 5 * 60_000;
/** How long a generator shows the same code. */
const CODE_PERIOD_SECONDS = 30;

const descriptions: Record<FactorKind, string | Texts> = {
  app: 'Zelto',
  generator: { es: 'App de autenticación', pt: 'App de autenticação', en: 'Authenticator' },
  push: { es: 'Notificación push', pt: 'Notificação push', en: 'Push' },
  sms: 'SMS',
};

/** Returns a device as the authentication service shows it, without its secret and the code that was sent. */
export function describeFactor({ secret: _secret, sent: _sent, ...publicFields }: Factor, language: string) {
  const { method, number } = publicFields;
  return { ...publicFields, description: number ?? localize(language, descriptions[method]) };
}

/** Sends a code to a device that can't generate its own. */
export function sendCode(customer: Customer, factor: Factor, world: World): void {
  if (!factor.is_interactive) return;
  const code = world.random.digits(6);
  factor.sent = { code, until: world.clock.now() + SENT_CODE_LIFETIME_MS };
  const to = customer.email;
  if (factor.method === 'sms')
    world.outbox.deliver({ channel: 'sms', to, title: `Your Zelto code is ${code}`, code });
  else
    world.outbox.deliver({ channel: 'push', to, title: 'Approve your login', code, data: { token: code } });
}

export function needsCode(customer: Customer): boolean {
  return customer.factors.some((factor) => factor.confirmed);
}

/** Refuses the request if the customer has a second factor and the code is missing or wrong. */
export function checkCode(customer: Customer, code: string | undefined, world: World): void {
  if (!needsCode(customer)) return;
  if (!acceptsCode(customer, code ?? '', world))
    throw new Refusal(world.refusedCodeStatus, { otp_code: ['Invalid two factor token'], ok: false });
}

/**
 * Whether a code is valid for any confirmed device, or for one of the given kind. A code that was sent can be
 * used only once.
 */
export function acceptsCode(customer: Customer, code: string, world: World, kind?: string): boolean {
  return customer.factors.some((factor) => {
    const isOfKind = !kind || factor.method === kind;
    return factor.confirmed && isOfKind && consumeCode(factor, code, world);
  });
}

/** Whether a code is valid for a device. A valid code that was sent is then removed. */
function consumeCode(factor: Factor, code: string, world: World): boolean {
  const { secret, sent } = factor;
  if (secret) {
    const now = Date.now() / 1000;
    // The previous and the next code are accepted, too, because the clocks of devices differ.
    const times = [now - CODE_PERIOD_SECONDS, now, now + CODE_PERIOD_SECONDS];
    return times.some((time) => generateCode(secret, time) === code);
  }
  if (!sent || sent.code !== code || sent.until < world.clock.now()) return false;
  factor.sent = undefined;
  return true;
}

/** Returns the six digits (TOTP) that a code generator shows at a time in Unix seconds. */
export function generateCode(secret: string, seconds = Date.now() / 1000): string {
  const counter = Buffer.alloc(8);
  counter.writeBigUInt64BE(BigInt(Math.floor(seconds / CODE_PERIOD_SECONDS)));
  const hash = createHmac('sha1', decodeBase32(secret)).update(counter).digest();
  // The last four bits of the hash say where in the hash the number of 31 bits begins.
  const offset = hash.readUInt8(hash.length - 1) & 15;
  const number = hash.readUInt32BE(offset) & 0x7fffffff;
  return String(number % 1_000_000).padStart(6, '0');
}

const BASE32_ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ234567';

function decodeBase32(text: string): Buffer {
  const letters = [...text.replace(/=+$/, '')];
  const bits = letters.map((letter) => BASE32_ALPHABET.indexOf(letter).toString(2).padStart(5, '0')).join('');
  const bytes = bits.match(/.{8}/g) ?? [];
  return Buffer.from(bytes.map((byte) => Number.parseInt(byte, 2)));
}
