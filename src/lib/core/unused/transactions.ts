/** Each gateway's number is its position in this list. */
const numberedGateways = [
  'bank-transfer-cvu',
  'mercadopago',
  'mercadopago-cash',
  'balance',
  'crypto',
  'zelto-card',
  'saving',
  'reward',
  'zelto-trade',
  'defi',
  'cashback',
  'pix',
  'rapipagoonline',
] as const;
type NumberedGateway = (typeof numberedGateways)[number];

/**
 * Maps each gateway to its number, and each number to its gateway, like a TypeScript enum.
 */
export const TransactionGateways = Object.fromEntries(
  numberedGateways.flatMap((gateway, number) => [
    [gateway, number],
    [number, gateway],
  ]),
) as Readonly<Record<NumberedGateway, number> & Record<number, NumberedGateway | undefined>>;
