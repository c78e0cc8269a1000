import type { KnownDestination } from '@/app/shared/navigation';
import type { RouteName } from '@/app/shared/routes';
import { prepareSavedPixKey } from '@/money/accounts/pixKeys';

export const MIN_SEARCH_LENGTH = 6;

/** For each gateway, the route parameter that holds the receiving account on the withdrawal screen. */
const destinationParams: Partial<Record<string, string>> = {
  'bank-transfer': 'bankAccount',
  'bank-transfer-cvu': 'bankAccount',
  mercadopago: 'email',
  pix: 'pixKey',
  rapipagoonline: 'email',
};

/**
 * Whether this version of the application supports the gateway. For an unsupported one, the withdrawal screen
 * couldn't be told who receives the money.
 */
export const isGatewaySupported = ({ gateway }: { gateway: string }): boolean => gateway in destinationParams;

/**
 * Returns the route of the screen for a withdrawal's amount. `value` is the saved destination, empty for
 * cash; `document` is the customer's own document number.
 */
export function getWithdrawalRoute(
  gateway: string,
  value: string,
  document?: string | null,
): KnownDestination {
  const paramName = destinationParams[gateway];
  const destination = gateway === 'pix' ? prepareSavedPixKey(value, document) : value;
  return {
    name: 'CashOutAmount',
    params: { gateway, ...(paramName && value && { [paramName]: destination }) },
  };
}

/** For each gateway, the screen on which a destination is added. */
export const addAccountRoutes: Partial<Record<string, RouteName>> = {
  'bank-transfer': 'BankAccountForm',
  'bank-transfer-cvu': 'BankAccountForm',
  mercadopago: 'CashOutAccountMercadopago',
  pix: 'PixAccountForm',
  rapipagoonline: 'BottomTabNavigator',
};

/** Returns the route for a search result; undefined if the gateway can't be paid yet. */
export function getSearchResultRoute(gateway: string, search: string): KnownDestination | undefined {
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
