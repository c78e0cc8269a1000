import type { Destination } from '@/app/shared/navigation';
import type { RouteName } from '@/app/shared/routes';
import { isOfferedAction } from '@/money/gateways/gatewayActions';
import { useGatewayList } from '@/money/gateways/useGateways';

type Screens = Readonly<Record<string, RouteName | undefined>>;

/** First screen of a purchase through each gateway, if no coin has been chosen yet. */
const BuyInitialScreenByGateway: Screens = {
  balance: 'BuyCryptoAmount',
  'bank-transfer': 'BuyCryptoDirectBuyBankData',
  mercadopago: 'BuySelectCrypto',
  'mercadopago-cash': 'BuySelectCrypto',
};

/** First screen of a purchase through each gateway, if the coin has been chosen already. */
const BuyScreenOnSelectCurrency: Screens = {
  balance: 'Swap',
  'bank-transfer': 'BuyCryptoDirectBuyBankData',
  mercadopago: 'BuyCryptoDirectBuyAmount',
  'mercadopago-cash': 'BuyCryptoDirectBuyAmount',
};

/** Gateways with a dialog that asks customers to pay only from an account in their own name. */
export const ShowConfirmationModalByGateway: Readonly<Record<string, boolean | undefined>> = {
  mercadopago: true,
};

/** Returns undefined if the application has no screen for the gateway. */
export function getFirstBuyScreen(
  gateway: string,
  currency: string | undefined,
  localCurrency: string | undefined,
) {
  const screens = currency ? BuyScreenOnSelectCurrency : BuyInitialScreenByGateway;
  const name = screens[gateway];
  if (!name) return undefined;
  // `Swap` has its own parameters for the two currencies.
  const params = { gateway, currency, currencyTo: currency, currencyFrom: localCurrency };
  return { name, params } satisfies Destination;
}

/** Returns the gateways that are open for purchases and have a screen in the application. */
export function useBuyGateways() {
  const { all, ...list } = useGatewayList();
  const buyAvailableGateways = all.filter(
    ({ gateway, actions }) => isOfferedAction(actions, 'BUY') && BuyInitialScreenByGateway[gateway],
  );
  return { buyAvailableGateways, ...list };
}
