import {
  addressTypes,
  idTypes,
  maritalStatuses,
  occupationValues,
} from '../../sandbox/services/kyc/choices.ts';

const any = (values: Iterable<string>) => `{${[...new Set(values)].join(',')}}`;
const lower = (values: readonly string[]) => any(values.map((value) => value.toLowerCase()));

const statuses = 'COM PRO PEN WTG WTR PAP HOLD PMA CAN ERR EXP REJ SUS REF'.split(' ');
const months = '{january,february,march,april,may,june,july,august,september,october,november,december}';
const occupations = (['AR', 'BR', 'CO', 'MX', 'ES', 'UY'] as const).flatMap(occupationValues.activities);

/** Cash and bank gateways, as titles write them. */
const moneyGateways =
  '{balance,bank_transfer,bank_transfer_cvu,bank_transfer_cbu,cash,card_using_mp,coelsa,compropago,mercadopago,' +
  'mercadopago_card,mercadopago_cash,movii,pagofacilonline,pagos_inteligentes,pagos_inteligentes_cash,pix,' +
  'rapipagoonline,tpaga}';

/**
 * Keys that are put together at run time, or come from a server, with every value that they can have: "{a,b}" stands
 * for either. A star stands for what only a service knows; the code has another text for a value without one.
 */
export const families: readonly string[] = [
  // Movements of money.
  '{balance,bank-transfer,bank-transfer-cbu,bank-transfer-cvu,bridge,card_using_mp,cash,coelsa,compropago,crypto}',
  '{mercadopago,mercadopago-card,mercadopago-cash,movii,pagofacil,pagos-inteligentes,pagos-inteligentes-cash}',
  '{paycash,pix,rapipago,rapipagoonline,saving,tpaga,uma,zelto-card,zelto-trade,zepay}',
  any(statuses),
  `txn_status_${lower(statuses)}`,
  `txn_title__${moneyGateways}__balance__{deposit,withdrawal}`,
  `txn_title__${moneyGateways}__trade__{buy,sell}`,
  'txn_title__*',
  'rate_{buy,sell}',
  'rate_*_{buy,sell}',
  'transaction_result_{title,subtitle,button_primary,button_secondary}__{success,pending,error}',
  'transaction_result_{title,subtitle,button_primary,button_secondary,detail_text}__*',
  'transaction_voucher_row_label_{from,to,cuit_cuil,cbu,coelsa_id,transaction_id}',
  'dashboard_select_crypto_disabled_*',
  'limits_gateway_{deposit,withdrawal,buy,sell,swap,send,receive}',
  'send_super_input_fixed_gateway_{bank-transfer,bank-transfer-cvu,cash,mercadopago,pix,rapipagoonline}',
  'superinput:fiat:send:{ar,br,co,es,mx,uy}:home',
  'superinput:fiat:send:{ar,br,co,mx,uy}:{input,warning}:bank-transfer',
  'superinput:fiat:send:ar:{input,warning}:{bank-transfer-cvu,mercadopago}',
  'superinput:fiat:send:br:{input,warning}:pix',
  'superinput:fiat:send:gateway:{bank-transfer,bank-transfer-cvu,mercadopago,pix,rapipagoonline}',
  'cash_out_pix_error_transaction_text_{404,409,429}',
  'invoice_decode_err_*',
  'defi_result_title_{investment,increment,decrement,remove_investment}',
  `graphs.currency_profit.{month_name,month_name_short}.${months}`,
  'saving_account_graph_{weekly,monthly,yearly}_description',

  // Who the customer is.
  '{CC,CI,CNPJ,CPF,CUIL,CUIT,CURP,DNI,ID,NIE,NIF,NIT}',
  `marital_status_${lower(maritalStatuses)}`,
  `address_types_${lower(addressTypes)}`,
  `id_types_${lower(Object.values(idTypes).flat())}`,
  `personal_activities_${lower(occupations)}`,
  `personal_activities_${lower(occupationValues.sectors)}`,
  'validation_info_{adult,photo_dni,photo_adress,selfies,approval}',
  'account_verify_{second,third}_row_title_{ar,br}',
  'biometric_{join,use}_{faceid,touchid,biometrics}',

  // Features.
  'countdown_{days,hours,minutes,seconds}',
  'price_alerts:condition:{above_price,below_price,above_variation,below_variation}',
  'price_alerts:recurrence:{once,always}',
  'action_{title,subtitle}_*',
  'bank_account_usd_{checking,savings}',
  'bank_account_usd_benefit_{own_name,transfers,wallet}',
  'bank_account_usd_benefit_{own_name,transfers,wallet}_description',
  'bank_account_usd_error_*',
  'zelto_card_toast_*',
];

/** "a_{b,c}" is "a_b" and "a_c". */
export function expand(family: string): string[] {
  const choice = /\{([^{}]*)\}/.exec(family);
  if (!choice) return [family];
  const rest = family.slice(choice.index + choice[0].length);
  return (choice[1] ?? '')
    .split(',')
    .flatMap((value) => expand(family.slice(0, choice.index) + value + rest));
}
