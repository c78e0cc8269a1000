import type { IncomingHttpHeaders } from 'node:http';
import { localize } from '../../http/localize.ts';
import { Refusal } from '../../http/refusal.ts';
import type { Customer } from '../../world/customers.ts';
import { getTrader } from '../../world/trading/accounts.ts';
import { executeOpenOrders } from '../../world/trading/exchange.ts';
import type { World } from '../../world/world.ts';

/**
 * Returns the customer who sent the request. The trading back end requires a session but no language header,
 * and has its own list of customers whom it refuses.
 */
export function authenticateTrader({ headers }: { headers: IncomingHttpHeaders }, world: World): Customer {
  const { customer } = world.sessions.authenticate(String(headers.authorization ?? ''));
  if (getTrader(customer, world).isRefused)
    throw new Refusal(403, {
      error_code: 40102,
      message: localize(customer.language, {
        es: 'Tu cuenta de Trade está en revisión',
        pt: 'Sua conta do Trade está em análise',
        en: 'Your Trade account is under review',
      }),
      message_detail: localize(customer.language, {
        es: 'Necesitamos revisar algunos datos antes de que sigas operando. Escríbenos y te ayudamos.',
        pt: 'Precisamos revisar alguns dados antes de você continuar operando. Escreva para nós e ajudamos você.',
        en: 'We need to check some details before you go on trading. Write to us and we will help you.',
      }),
    });
  executeOpenOrders(world);
  return customer;
}
