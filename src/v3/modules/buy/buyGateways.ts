import type { Destination } from '@/app/shared/navigation';
import type { RouteName } from '@/app/shared/routes';
import { isOfferedAction } from '@/money/gateways/gatewayActions';
import { useGatewayList } from '@/money/gateways/useGateways';

type Screens = Readonly<Record<string, RouteName | undefined>>;

/** Where a purchase begins through each gateway, while no coin is chosen. */
const BuyInitialScreenByGateway: Screens = {
  balance: 'BuyCryptoAmount',
  'bank-transfer': 'BuyCryptoDirectBuyBankData',
  mercadopago: 'BuySelectCrypto',
  'mercadopago-cash': 'BuySelectCrypto',
};

/** The same once a coin is chosen. */
const BuyScreenOnSelectCurrency: Screens = {
  balance: 'Swap',
  'bank-transfer': 'BuyCryptoDirectBuyBankData',
  mercadopago: 'BuyCryptoDirectBuyAmount',
  'mercadopago-cash': 'BuyCryptoDirectBuyAmount',
};

/** Whoever pays there must be told first that the money has to come from an account in their name. */
export const ShowConfirmationModalByGateway: Readonly<Record<string, boolean | undefined>> = {
  mercadopago: true,
};

/** Nothing for a gateway without a screen here. */
export function firstBuyScreen(gateway: string, currency: string | undefined, money: string | undefined) {
  const name = (currency ? BuyScreenOnSelectCurrency : BuyInitialScreenByGateway)[gateway];
  if (!name) return undefined;
  const params = currency ? { gateway, currency, currencyTo: currency, currencyFrom: money } : { gateway };
  return { name, params } satisfies Destination;
}

/** The gateways through which this customer can buy here. */
export function useBuyGateways() {
  const { all, ...list } = useGatewayList();
  const buyAvailableGateways = all.filter(
    ({ gateway, actions }) => isOfferedAction(actions, 'BUY') && BuyInitialScreenByGateway[gateway],
  );
  return { buyAvailableGateways, ...list };
}
