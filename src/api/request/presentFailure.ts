import { i18n } from '@/i18n/i18n';
import { setCFRayToken, setWaitUntil } from '@/store/appActions';
import { BACKEND_IGNORED_ERRORS, refusals } from '@/store/constants/backendTexts';
import { cvuConstants } from '@/store/constants/cvuConstants';
import { loginConstants } from '@/store/constants/loginConstants';
import { tagConstants } from '@/store/constants/tagConstants';
import { store } from '@/store/store';
import { endpoints } from '../endpoints';
import { host, trackEvent } from '../host';
import { type ApiFailure, type FailureBody, getFirstMessage } from './answer';

/** Requests for which a 429 isn't recorded, because their screens explain it themselves. */
const WITHOUT_RATE_LIMIT: string[] = [tagConstants.EDIT_ZELTO_TAG, cvuConstants.CVU_REQUEST];

/** Shows the user why a request has failed, if they should know. Shows nothing if the session was refused. */
export function presentFailure(
  failure: ApiFailure,
  url: string,
  constantKey: string,
): 'session refused' | undefined {
  const { status, headers, data: body } = failure;
  const showAlert = (...alert: Parameters<typeof host.showAlert>) =>
    failure.showUnlessHandled(() => host.showAlert(...alert));
  const showServerMessage = () => {
    const message = getServerMessage(body, constantKey);
    if (message) showAlert(message, '');
  };
  switch (status) {
    case 400:
      if (getFirstMessage(body.amount) === 'Insufficient balance')
        body.detail = i18n.t('request_error_balance');
      else if (!isUsdAccountError(body.detail)) showServerMessage();
      break;
    case 401:
      if (headers?.get('x-email-not-confirmed')) showAlert(...getUnconfirmedEmailAlert());
      else if (constantKey !== loginConstants.REQUEST) return 'session refused';
      else if (contains(body.detail, loginConstants.INVALID_CREDENTIALS)) {
        showAlert(i18n.t('login_invalid_credentials'), '');
      } else showServerMessage();
      break;
    case 403:
    case 405:
      showServerMessage();
      break;
    case 404:
      break;
    case 409: {
      const isSilent = url.includes(refusals.ACCOUNT_REWARS) || url === endpoints.promiseSwap;
      if (isSilent || isUsdAccountError((body.data as FailureBody | undefined)?.detail)) break;
      if (!failure.isLimitExceeded) {
        showServerMessage();
        break;
      }
      failure.isShown = true;
      host.openErrorLimits(getFirstMessage(body.detail));
      break;
    }
    case 429:
      if (!WITHOUT_RATE_LIMIT.includes(constantKey)) storeRateLimit(headers);
      break;
    default:
      // Beside a payment, an alert about other data that couldn't be loaded would be taken for its failure.
      if (!BACKEND_IGNORED_ERRORS.includes(constantKey) && !host.isPaymentShown()) {
        failure.showUnlessHandled(
          () => host.isPaymentShown() || host.showGeneralError(i18n.t('alert_500_error')),
        );
      }
  }
  return undefined;
}

const contains = (value: unknown, text: string) =>
  (typeof value === 'string' || Array.isArray(value)) && value.includes(text);

/** Whether a refusal comes from the USD account, whose screens have their own texts for it. */
const isUsdAccountError = (detail: unknown) =>
  Array.isArray(detail) && String(detail[0]?.code).includes('BANK_USD');

/**
 * Returns the server's message followed by the first message about a field, or an empty string if the screen
 * has its own.
 */
function getServerMessage(body: FailureBody, constantKey: string): string {
  const message = getFirstMessage(body.detail) || getFirstMessage(body.message);
  const isIgnored = BACKEND_IGNORED_ERRORS.includes(message) || BACKEND_IGNORED_ERRORS.includes(constantKey);
  if (!message || isIgnored) return '';
  const [fieldError] = Object.values(body.errors ?? {});
  return `${message} ${getFirstMessage(fieldError)}`.trim();
}

function getUnconfirmedEmailAlert(): Parameters<typeof host.showAlert> {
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

function storeRateLimit(headers?: Headers) {
  trackEvent((events) => events.errorHttpStatus429Event());
  const retryAfterSeconds = Number(headers?.get('retry-after')) || 0;
  const waitUntil = Math.trunc(Date.now() / 1000 + retryAfterSeconds).toString();
  store.dispatch(setWaitUntil(waitUntil));
  store.dispatch(setCFRayToken(headers?.get('cf-ray') ?? null));
}
