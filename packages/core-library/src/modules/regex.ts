/** Matches a text that doesn't begin with a digit, although its name says number. */
export const REGEX_NUMBER = /^(?![0-9]).+/;
export const REGEX_IS_NUMBER = /^[0-9]*$/;
export const REGEX_BLANK_SPACE = /^\s/;
/** A string for `new RegExp`, not a regular expression. */
export const REGEX_EXPIRATION_DATE = '(0?[1-9]|1[012])/([0-9]{2})';
/** dd/mm/yyyy. Days that don't exist, such as 31/02/2024, are accepted. */
export const REGEX_IS_DATE = /^(0[1-9]|[12][0-9]|3[01])[/](0[1-9]|1[012])[/]\d{4}$/;

export const INTL_PHONE_REGEX = /([0-9\s-]{7,})(?:\s*(?:#|x\.?|ext\.?|extension)\s*(\d+))?$/;
/** The rule that the HTML standard has for e-mail fields. */
export const REGEX_EMAIL =
  /^[a-zA-Z0-9.!#$%&'*+/=?^_`{|}~-]+@[a-zA-Z0-9](?:[a-zA-Z0-9-]{0,61}[a-zA-Z0-9])?(?:\.[a-zA-Z0-9](?:[a-zA-Z0-9-]{0,61}[a-zA-Z0-9])?)*$/;
/** Unlike in `REGEX_EMAIL`, the domain must have a top-level domain, or be an IP address in brackets. */
export const REGEX_EMAIL_ADDRESS =
  /^([^<>()[\]\\.,;:\s@"]+(\.[^<>()[\]\\.,;:\s@"]+)*|".+")@(\[\d{1,3}\.\d{1,3}\.\d{1,3}\.\d{1,3}\]|([a-zA-Z\d-]+\.)+[a-zA-Z]{2,})$/;

export const REGEX_PASSWORD = /^(?=.*\d)(?=.*[A-Z])[\S]{8,}$/;
export const REGEX_PASSWORD_UPPERCASE = /[A-Z]/;
export const REGEX_PASSWORD_LENGTH = /.{8,}/;
export const REGEX_PASSWORD_DIGIT = /[0-9]/;
export const REGEX_PROMOTION_CODE = /^\s*(\S\s*){4,}$/;
export const REGEX_APPLICATION_PIN = /.{4,}/;
export const REGEX_OTP = /^\d{6}$/;

export const BTC_ADDRESS_REGEX = /^([13][a-km-zA-HJ-NP-Z1-9]{25,34}|bc1[ac-hj-np-zAC-HJ-NP-Z02-9]{11,90})$/;
export const ERC20_ADDRESS_REGEX = /^0x[a-fA-F0-9]{40}$/;
export const LTC_ADDRESS_REGEX = /^[LM3][a-km-zA-HJ-NP-Z1-9]{26,33}$/;
export const DOGE_ADDRESS_REGEX = /^D{1}[5-9A-HJ-NP-U]{1}[1-9A-HJ-NP-Za-km-z]{32}$/;
export const REGEX_CREDIT_CARD_NUMBER =
  /^(4\d{12}(\d{3})?|[25][1-7]\d{14}|(6011|65\d{2})\d{12}|3[47]\d{13}|3(0[0-5]|[68]\d)\d{11}|(2131|1800|35\d{3})\d{11})$/;

export const REGEX_ARG_CBU = /^([0-9]){22}$/;
export const REGEX_ARG_CUIT = /^([0-9]){11}$/;
export const REGEX_ARG_CUIL = /^\d{2}-\d{8}-\d{1}$/;
export const REGEX_ARG_DNI = /^[A-Za-z\u00C0-\u00ff0-9 -.,]+$/;
export const REGEX_ARG_POSTAL_CODE = REGEX_ARG_DNI;
export const REGEX_ARG_ADDRESS_NUMBER = REGEX_ARG_DNI;
export const REGEX_ARG_ADDRESS_NAME = /^[A-Za-z\u00C0-\u00ff0-9 -.,\xba']+$/;
export const REGEX_ARG_PASSPORT = /^([a-zA-Z0-9]{3,20})$/;
export const REGEX_ARG_PHONE_NUMBER = /^\+549{0,1}[0-9]{10}$/;
export const REGEX_ARG_STATE = /^AR\.[A-Z]{2}$/;

export const REGEX_BR_STATE = /^BR\.[A-Z]{2}$/;
export const REGEX_BR_CPF = /^[0-9]{11}$/;
export const CNPJ_REGEX = /^[0-9]{2}\.?[0-9]{3}\.?[0-9]{3}\/?[0-9]{4}-?[0-9]{2}$/;
export const REGEX_BR_CEP = /^[0-9-]{8,9}$/;
export const REGEX_BR_PHONE_NUMBER =
  /^\+55(1[1-9]|2[12478]|3[1-578]|4[1-9]|5[1345]|6[1-9]|7[134579]|8[1-9]|9[1-9])\d{8,9}$/;

export const REGEX_CL_RUT_RUN = /^(\d{1,2}(?:[.]?\d{3}){2}[-]?[\dkK])$/;
export const REGEX_ESP_NIF = /^[0-9]{8}[TRWAGMYFPDXBNJZSQVHLCKE]$/i;
export const REGEX_ESP_NIE = /^[XYZ][0-9]{7}[TRWAGMYFPDXBNJZSQVHLCKE]$/i;
export const REGEX_COL_CC = /^([0-9]){6,10}$/;
export const REGEX_UY_CI = /^[0-9]{8}$/;

/** Accepts any characters before the code, because the pattern has no `^`. */
export const CURP_REGEX =
  /[A-Z][AEIOUX][A-Z]{2}\d{2}(0[1-9]|1[0-2])(0[1-9]|[12]\d|3[01])[HMX](AS|BC|BS|CC|CS|CH|CL|CM|DF|DG|GT|GR|HG|JC|MC|MN|MS|NT|NL|OC|PL|QT|QR|SP|SL|SR|TC|TS|TL|VZ|YN|ZS|NE)[B-DF-HJ-NP-TV-Z]{3}[A-Z\d]\d$/;
export const RFC_REGEX =
  /^[A-ZÑ&]{3,4} ?(- ?)?\d{2}(0[1-9]|1[0-2])(0[1-9]|[12]\d|3[01]) ?(- ?)?[A-Z\d]{2}[A\d]$/;

export function numberDecimalRegex(separator = '.'): string {
  return `[0-9]+([${separator}][0-9]+)?`;
}

/** A missing value is tested as the empty text. */
export function validateRegExp(text: unknown, pattern: RegExp): boolean {
  return pattern.test(String(text ?? ''));
}

export function validateRegex<E>(pattern: RegExp, text: unknown, error: E): E | undefined {
  return validateRegExp(text, pattern) ? undefined : error;
}
