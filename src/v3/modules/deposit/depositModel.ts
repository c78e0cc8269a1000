import type { KnownDestination } from '@/app/shared/navigation';
import { hasEnabledAction } from '@/money/currencies/currenciesModel';
import { isOfferedAction } from '@/money/gateways/gatewayActions';
import type { CurrencyInfo } from '@/store/slices/currencies';
import type { Gateway } from '@/store/slices/gateways';

const DEPOSIT = 'DEPOSIT';

/** Gateway of the partner that provides accounts in US dollars. */
export const BRIDGE_GATEWAY = 'bridge';

/** The screen on which a deposit continues, by gateway. */
const screenByGateway: Readonly<Record<string, KnownDestination | undefined>> = {
  'bank-transfer': { name: 'CashInBankData' },
  'bank-transfer-cvu': { name: 'CvuInfo' },
  mercadopago: { name: 'CashInAmount', params: { gateway: 'mercadopago' } },
  pix: { name: 'CashInPix' },
  cash: { name: 'CashInCashResume' },
};

export const getDepositScreen = (gateway: string): KnownDestination | undefined => screenByGateway[gateway];

/**
 * Lists the gateways that accept deposits. If `ticker` is a known currency, only the gateways for that
 * currency are listed.
 */
export function listDepositGateways(
  gateways: readonly Gateway[],
  currencies: readonly CurrencyInfo[],
  ticker?: string,
): Gateway[] {
  const currency = currencies.find((entry) => entry.ticker === ticker);
  const supportsCurrency = (gateway: string) =>
    !currency || hasEnabledAction(currency.actions, [DEPOSIT], gateway);
  const hasScreen = (gateway: string) =>
    gateway === BRIDGE_GATEWAY || getDepositScreen(gateway) !== undefined;
  return gateways.filter(
    ({ gateway, actions }) =>
      isOfferedAction(actions, DEPOSIT) && supportsCurrency(gateway) && hasScreen(gateway),
  );
}
