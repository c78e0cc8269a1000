import { flag, nonEmptyText, nullable, optional, text } from '../../http/fields.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import type { Customer } from '../../world/customers.ts';
import { acceptsCode, describeFactor, needsCode } from '../../world/secondFactor.ts';
import type { World } from '../../world/world.ts';
import { checkCredentials, signIn } from './credentials.ts';
import { mailConfirmation } from './emailConfirmation.ts';
import { mailLoginCode, mailLoginLink } from './loginChallenges.ts';

export const login = {
  prefix: '/auth',
  routes: [
    route({
      method: 'POST',
      path: '/authentication/login/',
      needs: 'device',
      body: {
        username: nonEmptyText,
        password: text,
        otp: optional(text),
        selectedMethod: optional(nullable(text)),
        pin: flag,
        advertising_id: optional(nullable(text)),
      },
      answer({ body, deviceId, language }, world) {
        const customer = checkCredentials(body, language, world);
        if (!customer.isEmailConfirmed) {
          mailConfirmation(customer, world);
          throw new Refusal(401, {}, { 'X-Email-Not-Confirmed': 'true' });
        }
        if (needsCode(customer)) checkSecondFactor(customer, body, language, world);
        if (!customer.trustedDevices.has(deviceId)) checkDevice(customer, deviceId, world);
        return signIn(customer, deviceId, world);
      },
    }),
  ],
};

function checkSecondFactor(
  customer: Customer,
  { otp, selectedMethod }: { otp?: string; selectedMethod?: string | null },
  language: string,
  world: World,
): void {
  const headers = { 'x-zelto-otp': 'required' };
  const devices = customer.factors.map((factor) => describeFactor(factor, language));
  if (!otp) throw new Refusal(401, { devices }, headers);
  if (!acceptsCode(customer, otp, world, selectedMethod ?? undefined))
    throw new Refusal(world.refusedCodeStatus, { detail: 'Invalid two factor token', devices }, headers);
}

function checkDevice(customer: Customer, deviceId: string, world: World): void {
  const headers: Record<string, string> = {};
  if (customer.confirmsDeviceBy.includes('link')) {
    mailLoginLink(customer, deviceId, world);
    headers['x-email-access'] = 'required';
  }
  if (customer.confirmsDeviceBy.includes('code')) {
    mailLoginCode(customer, deviceId, world);
    headers['x-email-with-code'] = 'required';
  }
  if (Object.keys(headers).length > 0) throw new Refusal(401, {}, headers);
}
