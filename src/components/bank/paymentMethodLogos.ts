import type { ImageSourcePropType } from 'react-native';
import * as logos from '@/assets/bitmaps/paymentMethods';
import { gateways } from '@/lib/core/transactions';

const logoByMethod: Readonly<Record<string, ImageSourcePropType>> = {
  [gateways.BALANCE]: logos.transferMethodBalance,
  [gateways.BANK_CBU]: logos.transferMethodCBU,
  [gateways.CASH]: logos.transferMethodCash,
  [gateways.COMPROPAGO]: logos.transferMethodComproPago,
  [gateways.MERCADOPAGO]: logos.transferMethodMercadoPago,
  [gateways.MERCADOPAGO_CASH]: logos.transferMethodCash,
  [gateways.PAGO_FACIL]: logos.transferMethodPagoFacil,
  [gateways.PIX]: logos.transferMethodPIX,
  [gateways.RAPIPAGO]: logos.transferMethodRapipago,
  [gateways.RAPIPAGO_ONLINE]: logos.transferMethodRapipago,
  [gateways.MOVII]: logos.moviIcon,
  [gateways.TPAGA]: logos.tpagaIcon,
  [gateways.PAGOS_INTELIGENTES]: logos.transferMethodCash,
  [gateways.PAGOS_INTELIGENTES_CASH]: logos.transferMethodCash,
  [gateways.BANK_ACCOUNT]: logos.transferBankAccount,
};

/** Returns the logo of a gateway or payment method, or the picture of a bank if it has none. */
export const getImage = (name?: string | null): ImageSourcePropType =>
  logoByMethod[name?.toLowerCase() ?? ''] ?? logos.transferMethodBankTransfer;
