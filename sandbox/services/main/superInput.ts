import { envelope } from '../../http/envelope.ts';
import { nonEmptyText, oneOf } from '../../http/fields.ts';
import { route } from '../../http/router.ts';
import { findReceiver, getBankAccounts } from '../../world/bankAccounts.ts';
import type { Customer } from '../../world/customers.ts';
import { getGatewaysWith } from '../../world/gateways.ts';
import type { World } from '../../world/world.ts';
import { getSavedKeys } from './pix.ts';

/** Gateways for withdrawals that need no saved destination. */
const fixedGateways = ['rapipagoonline'];
/** Gateways for which the customer can add a destination. */
const addableGateways = ['bank-transfer', 'bank-transfer-cvu', 'mercadopago', 'pix'];

/** Returns the key of one of the application's texts. */
const getTextKey = (...segments: string[]) => ['superinput', 'fiat', 'send', ...segments].join(':');

function getSavedDestinations(customer: Customer, world: World) {
  const { country, mp_email } = customer.account;
  const gateway = country === 'AR' ? 'bank-transfer-cvu' : 'bank-transfer';
  const bankAccounts = getBankAccounts(customer, world).map(
    ({ id, status, bank_name, bank_account_number }) => ({
      active: status === 'VAD',
      entity_value: `${bank_name} ${bank_account_number}`.trim(),
      field_name: 'bank_account',
      field_value: gateway === 'bank-transfer' ? String(id) : bank_account_number,
      gateway,
    }),
  );
  const pixKeys = getSavedKeys(customer, world).map(({ pix_key }) => ({
    active: true,
    entity_value: pix_key,
    field_name: 'pix_key',
    field_value: pix_key,
    gateway: 'pix',
  }));
  const mercadoPago = {
    active: true,
    entity_value: mp_email,
    field_name: 'email',
    field_value: mp_email,
    gateway: 'mercadopago',
  };
  return [...bankAccounts, ...pixKeys, ...(mp_email ? [mercadoPago] : [])].map((destination) => ({
    ...destination,
    entity_name: getTextKey('gateway', destination.gateway),
  }));
}

function isBankAccount(search: string, customer: Customer, world: World): boolean {
  try {
    return Boolean(findReceiver(search, customer, world));
  } catch {
    return false;
  }
}

/** Returns what a search text can mean: a bank account, a Mercado Pago account or another customer. */
function findDestinations(search: string, customer: Customer, world: World) {
  const country = customer.account.country.toLowerCase();
  const describeDestination = (gateway: string) => ({
    gateway,
    gateway_name: getTextKey('gateway', gateway),
    gateway_input_name: getTextKey(country, 'input', gateway),
    gateway_input_value: search,
  });
  const isEmail = /^[^@\s]+@[^@\s]+\.\w+$/.test(search);
  return [
    ...(isBankAccount(search, customer, world) ? [describeDestination('bank-transfer-cvu')] : []),
    ...(isEmail ? [describeDestination('mercadopago')] : []),
    ...(world.customers.findByTag(search) ? [describeDestination('balance')] : []),
  ];
}

/** Routes for the destinations of a withdrawal: the saved ones, and a search for what the customer types. */
export const superInput = {
  prefix: '/main',
  routes: [
    route({
      method: 'GET',
      path: '/api/v4/superinput/home/',
      needs: 'session',
      query: { type: oneOf('FIAT'), action: oneOf('SEND') },
      answer({ customer }, world) {
        const { country } = customer.account;
        const openGateways = getGatewaysWith('WITHDRAWAL', country, world);
        return envelope({
          add_cashout_gateways: addableGateways
            .filter((gateway) => openGateways.includes(gateway))
            .map((gateway) => ({ gateway, gateway_warning: null })),
          fixed_cashout_gateways: fixedGateways
            .filter((gateway) => openGateways.includes(gateway))
            .map((gateway) => ({ gateway })),
          superinput_search_enabled: country === 'AR',
          superinput_search_description: country === 'BR' ? '' : getTextKey(country.toLowerCase(), 'home'),
          cashout_records: getSavedDestinations(customer, world),
        });
      },
    }),
    route({
      method: 'POST',
      path: '/api/v4/superinput/discover/',
      needs: 'session',
      body: { type: oneOf('FIAT'), action: oneOf('SEND'), currency: oneOf('ARS'), data: nonEmptyText },
      answer: ({ customer, body }, world) => envelope(findDestinations(body.data.trim(), customer, world)),
    }),
  ],
};
