import { i18n } from '@/i18n/i18n';
import { setCFRayToken, setWaitUntil } from '@/store/appActions';
import { BACKEND_IGNORED_ERRORS, refusals, TOLD_IN_PLACE } from '@/store/constants/backendTexts';
import { cvuConstants } from '@/store/constants/cvuConstants';
import { loginConstants } from '@/store/constants/loginConstants';
import { tagConstants } from '@/store/constants/tagConstants';
import { store } from '@/store/store';
import { endpoints } from '../endpoints';
import { countEvent, host } from '../host';
import { type ApiFailure, type FailureBody, textOf } from './answer';

/** Screens that count their own refusals. */
const WITHOUT_RATE_LIMIT: string[] = [tagConstants.EDIT_ZELTO_TAG, cvuConstants.CVU_REQUEST];

/** Whoever moves money tells what has become of it. */
const movesMoney = (url: string) => url === endpoints.txsUrl || url.endsWith('/cancel/');

/** Shows what the user should know of an answer that isn't ok. A session that was refused shows nothing. */
export function presentFailure(
  failure: ApiFailure,
  url: string,
  constantKey: string,
): 'session refused' | undefined {
  const { status, headers, data: body } = failure;
  const showAlert = (...alert: Parameters<typeof host.showAlert>) =>
    failure.tellSoon(() => host.showAlert(...alert));
  const showServerText = () => {
    const text = serverText(body, constantKey);
    if (text && !movesMoney(url)) showAlert(text, '');
  };
  switch (status) {
    case 400:
      if (textOf(body.amount) === 'Insufficient balance') body.detail = i18n.t('request_error_balance');
      else if (!isUsdAccountError(body.detail)) showServerText();
      break;
    case 401:
      if (headers?.get('x-email-not-confirmed')) showAlert(...unconfirmedEmail());
      else if (isPasswordOutdated(body, constantKey)) host.logout(true);
      else if (constantKey !== loginConstants.REQUEST) return 'session refused';
      else if (contains(body.detail, loginConstants.INVALID_CREDENTIALS)) {
        showAlert(i18n.t('login_invalid_credentials'), '');
      } else showServerText();
      break;
    case 403:
    case 405:
      showServerText();
      break;
    case 404:
      break;
    case 409: {
      const isSilent = url.includes(refusals.ACCOUNT_REWARS) || url === endpoints.promiseSwap;
      if (isSilent || isUsdAccountError((body.data as FailureBody | undefined)?.detail)) break;
      if (!failure.namesLimit) showServerText();
      else {
        failure.isTold = true;
        body.detail = limitText(textOf(body.detail));
        host.openErrorLimits(textOf(body.detail));
      }
      break;
    }
    case 429:
      if (!WITHOUT_RATE_LIMIT.includes(constantKey)) rememberRateLimit(headers);
      break;
    default:
      if (TOLD_IN_PLACE.includes(constantKey)) break;
      // Over a payment's result, what couldn't be read behind it would be taken for the payment's own failure.
      if (!BACKEND_IGNORED_ERRORS.includes(constantKey) && !host.isResultOpen()) {
        failure.tellSoon(() => host.tellOfTrouble(i18n.t('alert_500_error')));
      }
  }
  return undefined;
}

const contains = (value: unknown, text: string) =>
  (typeof value === 'string' || Array.isArray(value)) && value.includes(text);

/**
 * Codes are asked for with the login that this device keeps. Once the password was changed on another one, none comes any more, though
 * the session may live on: the customer has to log in anew.
 */
const isPasswordOutdated = ({ detail }: FailureBody, constantKey: string): boolean =>
  constantKey === loginConstants.GENERATE_CHALLENGE_REQUEST &&
  contains(detail, loginConstants.INVALID_CREDENTIALS) &&
  Boolean(store.getState().app.logged) &&
  !store.getState().login.attempt;

/** The screens of the USD account have texts of their own for these. */
const isUsdAccountError = (detail: unknown) =>
  Array.isArray(detail) && String(detail[0]?.code).includes('BANK_USD');

/** The server's text, and after it the first message about a field; nothing where the screen has its own. */
function serverText(body: FailureBody, constantKey: string): string {
  const text = textOf(body.detail) || textOf(body.message);
  if (!text || [text, constantKey].some((known) => BACKEND_IGNORED_ERRORS.includes(known))) return '';
  const [fieldError] = Object.values(body.errors ?? {});
  return `${text} ${textOf(fieldError)}`.trim();
}

/** The server names the limit in English, whatever language it is asked in. */
function limitText(detail: string): string {
  const own: Partial<Record<string, string>> = {
    'Operation limit exceeded': i18n.t('request_error_limit'),
    'Daily limit exceeded': i18n.t('request_error_limit_daily'),
    'Monthly limit exceeded': i18n.t('request_error_limit_monthly'),
    'Annual limit exceeded': i18n.t('request_error_limit_annual'),
  };
  return own[detail] ?? detail;
}

function unconfirmedEmail(): Parameters<typeof host.showAlert> {
  return [
    i18n.t('confirm_email_has_resended'),
    'ALERT_TYPE_WARNING',
    i18n.t('open_confirm_to_email'),
    [
      { text: i18n.t('cancel'), style: 'cancel' },
      { text: i18n.t('open'), onPress: host.openMailApps },
    ],
  ];
}

function rememberRateLimit(headers?: Headers) {
  countEvent((events) => events.errorHttpStatus429Event());
  const seconds = Number(headers?.get('retry-after')) || 0;
  store.dispatch(setWaitUntil(Math.trunc(Date.now() / 1000 + seconds).toString()));
  store.dispatch(setCFRayToken(headers?.get('cf-ray') ?? null));
}
