import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';

/** Analytics events of the card's screens: "view_" for an opened screen, "select_" for a press. */
export const ZeltoCardEvents = {
  VIEW_ZELTO_CARD_HOME: 'view_zeltocard_home',
  SELECT_ZELTO_CARD_STOP: 'select_zeltocard_stop',
  SELECT_ZELTO_CARD_START: 'select_zeltocard_start',
  SELECT_ZELTO_CARD_VIEW_DATA: 'select_zeltocard_view_data',
  SELECT_ZELTO_CARD_CHANGE_PIN_START: 'select_zeltocard_change_pin_start',
  SELECT_ZELTO_CARD_REPORT: 'select_zeltocard_report',
  SELECT_ZELTO_CARD_COPY_DATA: 'select_zeltocard_copy_data',

  VIEW_ZELTO_CARD_WELCOME: 'view_zeltocard_welcome',
  SELECT_ZELTO_CARD_WELCOME_ACCEPT_TYC: 'select_zeltocard_welcome_accept_tyc',
  SELECT_CARD_WELCOME_CONTINUE: 'select_card_welcome_continue',
  SELECT_CARD_WELCOME_MODAL_CONTINUE: 'select_card_welcome_modal_continue',
  VIEW_ZELTO_CARD_PERSONAL_DATA: 'view_zeltocard_personal_data',
  SELECT_ZELTO_CARD_PERSONAL_CONTINUE: 'select_zeltocard_personal_continue',
  VIEW_ZELTO_CARD_PERSONAL_DATA_SUCCESS: 'view_zeltocard_personal_data_success',
  VIEW_ZELTO_CARD_PERSONAL_DATA_PHONE: 'view_zeltocard_personal_data_phone',
  SELECT_ZELTO_CARD_PERSONAL_DATA_PHONE: 'select_zeltocard_personal_data_phone',
  SELECT_ZELTO_CARD_PERSONAL_DATA_PHONE_CONTINUE: 'select_zeltocard_personal_data_phone_continue',
  VIEW_ZELTO_CARD_PERSONAL_DATA_ADDRESS: 'view_zeltocard_personal_data_address',
  SELECT_ZELTO_CARD_PERSONAL_DATA_ADDRESS: 'select_zeltocard_personal_data_address',
  SELECT_ZELTO_CARD_PERSONAL_DATA_ADDRESS_CONTINUE: 'select_zeltocard_personal_data_address_continue',
  VIEW_ZELTO_CARD_PERSONAL_DATA_MOTHER_NAME: 'view_zeltocard_personal_data_mother_name',
  SELECT_ZELTO_CARD_PERSONAL_DATA_MOTHER_NAME: 'select_zeltocard_personal_data_mother_name',
  SELECT_ZELTO_CARD_PERSONAL_DATA_MOTHER_NAME_CONTINUE: 'select_zeltocard_personal_data_mother_name_continue',
  VIEW_ZELTO_CARD_PERSONAL_DATA_BIRTHDAY: 'view_zeltocard_personal_data_birthday',
  SELECT_ZELTO_CARD_PERSONAL_DATA_BIRTHDAY: 'select_zeltocard_personal_data_birthday',
  SELECT_ZELTO_CARD_PERSONAL_DATA_BIRTHDAY_CONTINUE: 'select_zeltocard_personal_data_birthday_continue',

  SELECT_ZELTO_CARD_REQUEST_PHYSICAL: 'select_zeltocard_request_physical',
  VIEW_ZELTO_CARD_REQUEST_PHYSICAL_DATA: 'view_zeltocard_request_physical_data',
  VIEW_ZELTO_CARD_REQUEST_PHYSICAL_DATA_CHANGE: 'view_zeltocard_request_physical_data_change',
  SELECT_ZELTO_CARD_REQUEST_PHYSICAL_DATA_CHANGE: 'select_zeltocard_request_physical_data_change',
  SELECT_ZELTO_CARD_REQUEST_PHYSICAL_DATA_CONTINUE: 'select_zeltocard_request_physical_data_continue',
  VIEW_ZELTO_CARD_REQUEST_PHYSICAL_SUCCESS: 'view_zeltocard_request_physical_success',
  SELECT_ZELTO_CARD_REQUEST_PHYSICAL_SUCCESS_CONTINUE: 'select_zeltocard_request_physical_success_continue',

  VIEW_ZELTO_CARD_ACTIVATE_PHYSICAL: 'view_zeltocard_activate_physical',
  SELECT_ZELTO_CARD_ACTIVATE_PHYSICAL_CONTINUE: 'select_zeltocard_activate_physical_continue',
  SELECT_ZELTO_CARD_ACTIVATE_PHYSICAL_CREATE_PIN_CONTINUE:
    'select_zeltocard_activate_physical_create_pin_continue',
  SELECT_ZELTO_CARD_ACTIVATE_PHYSICAL_CREATE_PIN_CANCEL:
    'select_zeltocard_activate_physical_create_pin_cancel',
  VIEW_ZELTO_CARD_ACTIVATE_PHYSICAL_SUCCESS: 'view_zeltocard_activate_physical_success',
  SELECT_ZELTO_CARD_ACTIVATE_PHYSICAL_FINISH: 'select_zeltocard_activate_physical_finish',
  VIEW_ZELTO_CARD_CHANGE_PIN: 'view_zeltocard_change_pin',
  SELECT_ZELTO_CARD_CHANGE_PIN_CONTINUE: 'select_zeltocard_change_pin_continue',
  SELECT_ZELTO_CARD_CHANGE_PIN_CANCEL: 'select_zeltocard_change_pin_cancel',
  VIEW_ZELTO_CARD_CHANGE_PIN_SUCCESS: 'view_zeltocard_change_pin_success',
  SELECT_ZELTO_CARD_CHANGE_PIN_FINISH: 'select_zeltocard_change_pin_finish',

  SELECT_ZELTO_CARD_ACTIVATE_PHYSICAL_START: 'select_zeltocard_activate_physical_start',
  SELECT_ZELTO_CARD_FOLLOW_SHIPPING: 'select_zeltocard_follow_shipping',
  SELECT_ZELTO_CARD_COPY_TRACKING_CODE: 'select_zeltocard_copy_tracking_code',

  SELECT_ZELTO_CARD_CHANGE_CURRENCY: 'select_zeltocard_change_currency',
  SELECT_ZELTO_CARD_CHANGE_CURRENCY_CASHBACK: 'select_zeltocard_change_currency_cashback',
  SELECT_ZELTO_CARD_CURRENCY_OF_PAYMENT: 'select_zeltocard_currency_of_payment',
  SELECT_ZELTO_CARD_CURRENCY_NO_BALANCE_BUY: 'select_zeltocard_currency_no_balance_buy',

  SELECT_ZELTO_CARD_MOVEMENTS: 'select_zeltocard_movements',
} as const;

type CardEvent = (typeof ZeltoCardEvents)[keyof typeof ZeltoCardEvents];

/** Logs an opened screen or a press, depending on the event's name. */
export function logCardEvent(name: CardEvent, params?: Record<string, unknown>): void {
  logEvent(name.startsWith('view_') ? viewEvent(name, params) : actionEvent(name, params));
}
