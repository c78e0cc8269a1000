import type { KnownDestination } from '@/app/shared/navigation';
import type { RouteName } from '@/app/shared/routes';
import { savedPixKey } from '@/money/accounts/pixKeys';

export const SHORTEST_SEARCH = 6;

/** Under which name a withdrawal is told where the money goes. */
const destinationParams: Partial<Record<string, string>> = {
  'bank-transfer': 'bankAccount',
  'bank-transfer-cvu': 'bankAccount',
  mercadopago: 'email',
  pix: 'pixKey',
  rapipagoonline: 'email',
};

/** Of a kind that only newer versions know, nothing would say here who gets the money. */
export const isPaidHere = ({ gateway }: { gateway: string }): boolean => gateway in destinationParams;

/** The amount of a withdrawal to a saved destination. Cash needs none. `document` is the customer's own. */
export function routeToAmount(gateway: string, value: string, document?: string | null): KnownDestination {
  const name = destinationParams[gateway];
  const destination = gateway === 'pix' ? savedPixKey(value, document) : value;
  return { name: 'CashOutAmount', params: { gateway, ...(name && value && { [name]: destination }) } };
}

/** Where a destination of each kind is added. */
export const addingRoutes: Partial<Record<string, RouteName>> = {
  'bank-transfer': 'BankAccountForm',
  'bank-transfer-cvu': 'BankAccountForm',
  mercadopago: 'CashOutAccountMercadopago',
  pix: 'PixAccountForm',
  rapipagoonline: 'BottomTabNavigator',
};

/** Where a found destination leads; nothing for a kind that can't be paid yet. */
export function routeToResult(gateway: string, search: string): KnownDestination | undefined {
  switch (gateway) {
    case 'bank-transfer-cvu':
      return { name: 'CashOutSearchAccountResult', params: { gateway, search } };
    case 'mercadopago':
      return { name: 'CashOutAccountMercadopago', params: { gateway } };
    case 'balance':
      return { name: 'TagUserSelection', params: { qztag: search } };
    default:
      return undefined;
  }
}
