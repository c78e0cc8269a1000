import {
  addressTypes,
  idTypes,
  maritalStatuses,
  occupationValues,
} from '../../sandbox/services/kyc/choices.ts';
import { countries, countryCodes } from '../../sandbox/world/countries.ts';

const any = (values: Iterable<string>) => `{${[...new Set(values)].join(',')}}`;
const lower = (values: readonly string[]) => any(values.map((value) => value.toLowerCase()));

const statuses = 'COM PRO PEN WTG WTR PAP HOLD PMA CAN ERR EXP REJ SUS REF'.split(' ');
const months = '{january,february,march,april,may,june,july,august,september,october,november,december}';
const occupations = countryCodes.flatMap(occupationValues.activities);

/** Gateways, as spelled in the keys of titles. */
const moneyGateways =
  '{balance,bank_transfer,bank_transfer_cvu,bank_transfer_cbu,cash,card_using_mp,coelsa,compropago,mercadopago,' +
  'mercadopago_card,mercadopago_cash,movii,pagofacilonline,pagos_inteligentes,pagos_inteligentes_cash,pix,' +
  'rapipagoonline,tpaga}';

/**
 * Text keys that `usedKeys` can't find in the code: put together at run time, sent by a server, or passed to
 * another file under a name that doesn't end in `Key`. "{a,b}" lists all possible values. A star stands for
 * values that only a back end knows. If such a value has no text, the code shows another text.
 */
export const families: readonly string[] = [
  // Payments and transactions.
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
  `superinput:fiat:send:${lower(countryCodes)}:home`,
  `superinput:fiat:send:${lower(countryCodes.filter((code) => code !== 'ES'))}:{input,warning}:bank-transfer`,
  'superinput:fiat:send:ar:{input,warning}:{bank-transfer-cvu,mercadopago}',
  'superinput:fiat:send:br:{input,warning}:pix',
  'superinput:fiat:send:gateway:{bank-transfer,bank-transfer-cvu,mercadopago,pix,rapipagoonline}',
  'cash_out_pix_error_transaction_text_{404,409,429}',
  'invoice_decode_err_*',
  'defi_result_title_{investment,increment,decrement,remove_investment}',
  `graphs.currency_profit.{month_name,month_name_short}.${months}`,
  'saving_account_graph_{weekly,monthly,yearly}_description',

  // Personal data and the identity check.
  any(Object.values(countries).map(({ document }) => document)),
  '{CNPJ,CUIL,CUIT,NIE,NIF,NIT}',
  `marital_status_${lower(maritalStatuses)}`,
  `address_types_${lower(addressTypes)}`,
  `id_types_${lower(Object.values(idTypes).flat())}`,
  `personal_activities_${lower(occupations)}`,
  `personal_activities_${lower(occupationValues.sectors)}`,
  'validation_info_{adult,photo_dni,photo_adress,selfies,approval}',
  'account_verify_{second,third}_row_title_{ar,br}',
  'biometric_{join,use}_{faceid,touchid,biometrics}',

  // Features.
  'menu_section_{trade,money,crypto,account}',
  'countdown_{days,hours,minutes,seconds}',
  'price_alerts:condition:{above_price,below_price,above_variation,below_variation}',
  'price_alerts:recurrence:{once,always}',
  'action_{title,subtitle}_*',
  'bank_account_usd_{checking,savings}',
  'bank_account_usd_benefit_{own_name,transfers,wallet}',
  'bank_account_usd_benefit_{own_name,transfers,wallet}_description',
  'bank_account_usd_error_*',
  'zelto_card_toast_*',

  // Keys that other files return or keep in tables.
  'account_verify_status_validate',
  'dashboard_modal_{crypto,local}',
  'price_alert_{create,delete}_alert_{success,error}_title',
  'reminder_{link_{rejected,start},text_{full,rejected,restart,start}}',
  'select_gateway_info_{instantly,require_account}',
  'send_crypto_{balance_insufficient_to_fee,fee_is_high}',
  'settings_cvu_error_429',
  'super_input_error_could_not_search',
  'uma_complete_amount_input_error_{insufficient_balance,max_amount,min_amount,min_amount_usd}',
  'validation_incomplete_modal_{label_{full,short},status_{done,pending,processing,rejected}}',
  'zelto_tag_select_user_{max_length,min_length,same_tag}_error',
  'zeltotrade_educative_modal_{limit,market,stop_limit,trailing_stop}_{title,description}',
  '{annual,monthly}_sell_limit_exceeded',
  '{argentine,brazilean,global,mexican}_currency',
  '{daily,monthly,annual}_limit',
  '{id_photo,id_photo_2}_preview_title',
  'validation_{camera_address,camera_dni_back,confirm_address}_title',
  'orvane_mobile_{interacted,pending,traded,transfered,unknown}',
  'orvane_mobile_{advanced_fees,wc_priority_{high,low,normal}}',
  'orvane_mobile_custom_gas_base_fee_lower_than_{network,priority}_error',
  'orvane_mobile_custom_gas_gas_limit_{error,too_low}',
  'orvane_mobile_{max,swap,swap_no_funds}_error',
];

/** Returns all keys of a family: "a_b" and "a_c" for "a_{b,c}". */
export function expand(family: string): string[] {
  const choice = /\{([^{}]*)\}/.exec(family);
  if (!choice) return [family];
  const rest = family.slice(choice.index + choice[0].length);
  return (choice[1] ?? '')
    .split(',')
    .flatMap((value) => expand(family.slice(0, choice.index) + value + rest));
}
