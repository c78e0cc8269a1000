import { paymentChange } from '@/api/actions/transactionsActions';
import { change, isBlockedByPayment } from '@/api/change';
import { getErrorMessage, type Outcome } from '@/api/outcome';
import type { ApiFailure, ApiResponse } from '@/api/request/answer';
import {
  getRootRoutes,
  getRouteKeyBelowLock,
  isLockOrCodeScreen,
  navigationService,
} from '@/app/shared/navigation';
import { showPaymentAlert } from '@/app/shared/pushAlert';
import { hideToast, showPaymentToast, showResultToast, showToast, showToastNow } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import { useExclusiveTask } from '@/lib/core/useExclusiveTask';
import { createPressCheck } from '../resources/useConfirmationValues';
import { useAutoRefresh } from '../resources/useResources';
import { type NeedOtpRequest, validateNeedOTP } from './validateNeedOTP';

interface PaymentOptions<Answer> {
  /**
   * Checks whether the customer's agreement is still valid (`useConfirmationValues`). If not, nothing is
   * sent, and the customer has been told why.
   */
  isStillValid?: () => Promise<boolean>;
  /** Sends the request, with the one-time code if there is one. */
  send: (code?: string) => Promise<ApiResponse<Answer> | undefined>;
  /** The payment, if the back end may require a one-time code for it; "always" if it always does. */
  secondFactor?: NeedOtpRequest | 'always';
  /**
   * Opens the result. If the customer has gone to another screen meanwhile, they stay there, and a toast
   * offers the result.
   */
  onDone: (response: Answer) => unknown;
  /** Whether `onDone` and `onOutcomeUnknown` can run on any screen, because they don't navigate. */
  endsInPlace?: boolean;
  /** Translation key of the message about a refusal. */
  errorKey?: string;
  /** Whether that message names the back end's reason instead, if there is one. */
  showsReason?: boolean;
  /** Whether that message also appears if the one-time code was refused, which the code screen tells. */
  announcesWrongCode?: boolean;
  /** Called after the customer has been told the reason. */
  onRefused?: () => unknown;
  /**
   * Called if it isn't known yet whether the money has moved. The customer has been told, and the data that
   * the payment affects is loaded again. If the customer has gone to another screen meanwhile, this is only
   * called with `endsInPlace`.
   *
   * Lead the customer away from the button, usually with `navigationService.goHome`: if the screen stayed
   * open, another press could pay again. It can stay open if the customer pays only afterwards, at a gateway,
   * or if the form is emptied once the payment is found, as in `useSwap`.
   */
  onOutcomeUnknown: () => unknown;
  /**
   * Called if nothing was sent: something has changed, an earlier payment is still pending, or the customer
   * left the screen first. The form stays open for another press.
   */
  onNotSent?: () => unknown;
}

/** Some services answer a wrong code with a bare 401, as they do for an expired session. */
const isCodeRefusal = ({ status, data }: ApiFailure) => status === 401 || 'otp_code' in data;

/** Closes the screens that ask for a payment's code, even if the customer is on another screen by now. */
function closeCodeScreens(submit: (code: string) => unknown): void {
  const isOfThisPayment = ({ params = {} }: { params?: object }) =>
    'handleAction' in params && params.handleAction === submit;
  const codeScreens = getRootRoutes()?.filter(isOfThisPayment) ?? [];
  if (codeScreens.length > 0) navigationService.close(codeScreens.map(({ key }) => key));
}

/**
 * Ends a payment whose screen is no longer in front. The customer stays on the current screen, so that
 * nothing they are typing is lost, and a toast offers the result if there is one. The payment's screen is
 * closed, because its button would pay again.
 */
export function finishInBackground(paymentScreenKey: string | undefined, showResult?: () => unknown): void {
  if (paymentScreenKey && getRootRoutes()?.some(({ key }) => key === paymentScreenKey))
    navigationService.close([paymentScreenKey]);
  if (showResult) showResultToast(showResult);
}

async function showRefusal<Answer>(
  { errorKey = 'error_handler_title', showsReason }: PaymentOptions<Answer>,
  failure: ApiFailure,
): Promise<void> {
  const message = i18n.t(errorKey);
  const reason = getErrorMessage(failure, errorKey);
  // The request layer doesn't show every reason, for example none about a field.
  if (!failure.isShown && (showsReason || reason !== message)) showPaymentAlert(reason);
  if (showsReason) return;
  // First the request layer shows the back end's reason.
  await new Promise((resolve) => setTimeout(resolve));
  showToastNow(message);
}

/**
 * Calls the callback for the payment's outcome. If the customer has gone to another screen meanwhile, they
 * stay there and are told the outcome.
 */
async function finish<Answer>(
  payment: PaymentOptions<Answer>,
  outcome: Outcome<ApiResponse<Answer>>,
  paymentScreenKey: string | undefined,
): Promise<void> {
  const { onDone, onRefused, onOutcomeUnknown, onNotSent, endsInPlace } = payment;
  const hasLeftScreen = getRouteKeyBelowLock(isLockOrCodeScreen) !== paymentScreenKey;
  switch (outcome.status) {
    case 'done': {
      const showResult = () => onDone(outcome.data.data);
      if (hasLeftScreen && !endsInPlace) return finishInBackground(paymentScreenKey, showResult);
      if (hasLeftScreen) showPaymentToast(i18n.t('earlier_payment_received'));
      await showResult();
      return;
    }
    case 'refused':
      await showRefusal(payment, outcome.failure);
      onRefused?.();
      return;
    case 'unknown':
      if (hasLeftScreen && !endsInPlace) return finishInBackground(paymentScreenKey);
      onOutcomeUnknown();
      return;
    case 'skipped':
      onNotSent?.();
  }
}

/**
 * Makes a payment once, with a one-time code if the back end requires one, and calls the callback for its
 * outcome. While `isCreating` is true, a press must do nothing.
 */
export function useCreateTransaction() {
  useAutoRefresh();
  const { isBusy: isCreating, runTask } = useExclusiveTask();

  async function start<Answer>(payment: PaymentOptions<Answer>): Promise<void> {
    const { isStillValid = async () => true, secondFactor, send, onNotSent } = payment;
    /** The message about an earlier refusal would stand over the result of this payment. */
    const hideEarlierRefusal = () => hideToast(i18n.t(payment.errorKey ?? 'error_handler_title'));
    const isCodeAlwaysRequired = secondFactor === 'always';
    const paymentScreenKey = getRouteKeyBelowLock(isLockOrCodeScreen);
    const isPressValid = createPressCheck(isLockOrCodeScreen);

    /** Resolves to false if the code was refused, so that the code screen says so; otherwise to true. */
    const submit = async (code?: string): Promise<boolean> => {
      if (code) hideEarlierRefusal();
      // The code screen may have been open for hours, so the customer's agreement is checked again.
      const isCodePressValid = createPressCheck();
      if (code && !((await isStillValid()) && isCodePressValid())) {
        closeCodeScreens(submit);
        onNotSent?.();
        return true;
      }
      const outcome = await change(paymentChange, () => send(code));
      if (code && outcome.status === 'refused' && isCodeRefusal(outcome.failure)) {
        if (payment.announcesWrongCode) showToast(i18n.t(payment.errorKey ?? 'error_handler_title'));
        return false;
      }
      // Another press could pay again, also if this one had to wait for an earlier payment.
      if (outcome.status !== 'refused') closeCodeScreens(submit);
      await finish(payment, outcome, paymentScreenKey);
      return true;
    };

    hideEarlierRefusal();
    if (!(await isStillValid())) {
      onNotSent?.();
      return;
    }
    const otpCheck = secondFactor && !isCodeAlwaysRequired ? await validateNeedOTP(secondFactor) : undefined;
    // "skipped": the customer was logged out meanwhile, and the lock screen tells them.
    if (otpCheck?.status === 'skipped') return;
    // If the customer has left the screen before anything was sent, the payment is cancelled.
    if (!isPressValid()) {
      onNotSent?.();
      return;
    }
    if (otpCheck?.status === 'error') {
      showToast(i18n.t('error_handler_title'));
      return;
    }
    const needsCode = isCodeAlwaysRequired || otpCheck?.data.needotp;
    if (!needsCode) {
      await submit();
      return;
    }
    // The code screen would outlive the earlier payment, and the code could then make it a second time.
    if (isBlockedByPayment(paymentChange)) {
      onNotSent?.();
      return;
    }
    // A payment that always requires a code accepts any second factor, not only those for sending.
    const actionType = isCodeAlwaysRequired ? undefined : 'send_crypto';
    navigationService.push('OtpActionValidatonList', { actionType, handleAction: submit });
  }

  return { isCreating, create: <Answer>(payment: PaymentOptions<Answer>) => runTask(() => start(payment)) };
}
