import { randomBytes } from 'node:crypto';
import { envelope } from '../../http/envelope.ts';
import { nonEmptyText, nullable, oneOf, optional, text } from '../../http/fields.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import type { Customer } from '../../world/customers.ts';
import {
  acceptsCode,
  describeFactor,
  type Factor,
  type FactorKind,
  needsCode,
  sendCode,
} from '../../world/secondFactor.ts';
import type { World } from '../../world/world.ts';
import { checkCredentials } from './credentials.ts';

const methodField = oneOf('app', 'generator', 'push', 'sms');

const ratings: Record<FactorKind, { security_level: number; speed_level: number }> = {
  app: { security_level: 3, speed_level: 3 },
  generator: { security_level: 3, speed_level: 2 },
  push: { security_level: 3, speed_level: 3 },
  sms: { security_level: 1, speed_level: 2 },
};

/** Creates the error response of the v2 routes. */
const createConflict = (code: string) =>
  new Refusal(409, { status: 'error', detail: '', code: '0005', data: [{ code }] });

/** Creates the secret of an authenticator, in Base32. */
function createSecret(): string {
  return Array.from(randomBytes(32), (byte) => 'ABCDEFGHIJKLMNOPQRSTUVWXYZ234567'[byte % 32]).join('');
}

function findFactor(customer: Customer, id: string): Factor {
  const factor = customer.factors.find((candidate) => candidate.persistent_id === id);
  if (!factor) throw new Refusal(404, 'Not found.');
  return factor;
}

/** Like `acceptsCode`, but only for this device, even if the device isn't confirmed yet. */
function acceptsDeviceCode(factor: Factor, code: string, customer: Customer, world: World): boolean {
  const confirmedCopy = { ...factor, confirmed: true };
  const isValid = acceptsCode({ ...customer, factors: [confirmedCopy] }, code, world);
  // A sent code is valid only once. `acceptsCode` has removed it from the copy.
  if (isValid) factor.sent = undefined;
  return isValid;
}

function addFactor(customer: Customer, method: FactorKind, number: string | undefined, world: World): Factor {
  const isInteractive = method === 'sms' || method === 'push';
  const factor: Factor = {
    persistent_id: world.random.uuid(),
    method,
    name: 'backup',
    confirmed: false,
    is_interactive: isInteractive,
    ...ratings[method],
    deletable: true,
    order: customer.factors.length + 1,
    ...(number && { number }),
    ...(!isInteractive && { secret: createSecret() }),
  };
  // A new device replaces an unconfirmed one with the same method.
  customer.factors = customer.factors.filter((existing) => existing.confirmed || existing.method !== method);
  customer.factors.push(factor);
  return factor;
}

const deviceFields = {
  fcm_id: optional(text),
  unique_device_id: optional(nonEmptyText),
  device_name: optional(text),
};

export const secondFactorDevices = {
  prefix: '/auth',
  routes: [
    route({
      method: 'GET',
      path: '/api/2fa/methods/available/',
      needs: 'session',
      answer({ customer }) {
        const confirmedFactors = customer.factors.filter(({ confirmed }) => confirmed);
        const availableMethods = (Object.keys(ratings) as FactorKind[]).filter(
          (name) => !confirmedFactors.some(({ method }) => method === name),
        );
        return availableMethods.map((name) => ({ name, ...ratings[name] }));
      },
    }),
    route({
      method: 'POST',
      path: '/api/v2/2fa/actions/',
      needs: 'session',
      body: { action: oneOf('send_crypto', 'create_2fa', 'delete_2fa'), method: methodField },
      answer: ({ customer }) => envelope({ needotp: needsCode(customer) }),
    }),
    route({
      method: 'POST',
      path: '/api/v2/2fa/devices/',
      needs: 'session',
      body: {
        method: methodField,
        name: nonEmptyText,
        number: optional(nonEmptyText),
        otp: optional(text),
        ...deviceFields,
      },
      answer({ body, customer, language }, world) {
        if (needsCode(customer) && !acceptsCode(customer, body.otp ?? '', world))
          throw createConflict('2fa_create_otp_error');
        if (body.method === 'sms' && !/^\+\d{8,15}$/.test(body.number ?? ''))
          throw createConflict('2fa_create_number_error');
        const factor = addFactor(customer, body.method, body.number, world);
        sendCode(customer, factor, world);
        const account = encodeURIComponent(`Zelto:${customer.email}`);
        return envelope({
          ...describeFactor(factor, language),
          ...(factor.secret && {
            config_url: `otpauth://totp/${account}?secret=${factor.secret}&algorithm=SHA1&digits=6&period=30&issuer=Zelto`,
          }),
        });
      },
    }),
    route({
      method: 'PUT',
      path: '/api/2fa/devices/:id/confirm/',
      needs: 'session',
      body: { otp: text },
      answer({ params, body, customer }, world) {
        const factor = findFactor(customer, params.id);
        if (!acceptsDeviceCode(factor, body.otp, customer, world))
          throw new Refusal(400, 'Invalid two factor token');
        factor.confirmed = true;
        return { detail: 'ok' };
      },
    }),
    route({
      method: 'DELETE',
      path: '/api/2fa/devices/:id/',
      needs: 'session',
      body: { otp: text },
      answer({ params, body, customer }, world) {
        const factor = findFactor(customer, params.id);
        if (!acceptsCode(customer, body.otp, world)) throw new Refusal(400, 'Invalid two factor token');
        customer.factors = customer.factors.filter((candidate) => candidate !== factor);
        return {};
      },
    }),
    route({
      method: 'DELETE',
      path: '/api/2fa/devices/:id/delete/',
      needs: 'session',
      answer({ params, customer }) {
        const factor = findFactor(customer, params.id);
        customer.factors = customer.factors.filter((candidate) => candidate !== factor);
        return {};
      },
    }),
    // Also called during a login, with the credentials instead of a session.
    route({
      method: 'PUT',
      path: '/api/v2/2fa/devices/:id/',
      needs: 'device',
      body: {
        name: nonEmptyText,
        method: oneOf('app'),
        otp: text,
        username: nullable(text),
        password: nullable(text),
        ...deviceFields,
      },
      answer({ params, body, headers, language }, world) {
        const { username, password } = body;
        const hasCredentials = username !== null && password !== null;
        const customer = hasCredentials
          ? checkCredentials({ username, password }, language, world)
          : world.sessions.authenticate(String(headers.authorization)).customer;
        const factor = findFactor(customer, params.id);
        if (!acceptsDeviceCode(factor, body.otp, customer, world))
          throw createConflict('2fa_update_otp_error');
        return envelope(describeFactor(factor, language));
      },
    }),
  ],
};
