import { paymentChange } from '@/api/actions/transactionsActions';
import { change } from '@/api/change';
import { getErrorMessage, type Outcome } from '@/api/outcome';
import type { ApiFailure, ApiResponse } from '@/api/request/answer';
import { getRootRoutes, isLockScreen, navigationService, routeKeyBelowLock } from '@/app/shared/navigation';
import { showPaymentAlert } from '@/app/shared/pushAlert';
import { showPaymentToast, showResultToast, showToast } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import { useExclusiveTask } from '@/lib/core/useExclusiveTask';
import { createPressCheck } from '../resources/useConfirmationValues';
import { useAutoRefresh } from '../resources/useResources';
import { type NeedOtpQuestion, validateNeedOTP } from './validateNeedOTP';

interface Creation<Answer> {
  /**
   * Checks whether what the customer has agreed to is still valid (`useConfirmationValues`). If not, nothing is sent,
   * and the customer has been told why.
   */
  isStillValid?: () => Promise<boolean>;
  /** Sends the request, with the one-time code if there is one. */
  send: (code?: string) => Promise<ApiResponse<Answer> | undefined>;
  /** The payment, if the back end may require a one-time code for it; "always" if it always does. */
  secondFactor?: NeedOtpQuestion | 'always';
  /**
   * Opens the result. If the customer has gone to another screen meanwhile, they stay there and are offered
   * the result.
   */
  onDone: (response: Answer) => unknown;
  /** Whether `onDone` and `onOutcomeUnknown` can run on any screen, because they don't navigate away from it. */
  endsInPlace?: boolean;
  /** Translation key of the message for a refusal without a reason. */
  errorKey?: string;
  /** Called after the customer has been told the reason. */
  onRefused?: (reason: string, failure: ApiFailure) => unknown;
  /**
   * Called if it isn't known yet whether the money has moved. The customer has been told, and the data that
   * the payment affects is loaded again. If the customer has gone to another screen meanwhile, they stay
   * there.
   */
  onOutcomeUnknown?: () => unknown;
  /**
   * Called if nothing was sent: something has changed, an earlier payment is still pending, or the customer
   * left the screen first. The form stays open for another press.
   */
  onNotSent?: () => unknown;
}

/** Some services answer a wrong code with a bare 401, as they do for an expired session. */
const isCodeRefusal = ({ status, data }: ApiFailure) => status === 401 || 'otp_code' in data;

/**
 * Whether a route only asks the customer to identify themselves. It covers the payment's screen, but the
 * customer doesn't count as having left that screen.
 */
const isLockOrGuard = (route: { name: string }) =>
  isLockScreen(route) || route.name.startsWith('OtpActionValidaton');

/** Closes the screens that ask for a payment's code, even if the customer is on another screen by now. */
function closeGuard(submit: (code: string) => unknown): void {
  const isOwn = ({ params = {} }: { params?: object }) =>
    'handleAction' in params && params.handleAction === submit;
  const guard = getRootRoutes()?.filter(isOwn) ?? [];
  if (guard.length > 0) navigationService.close(guard.map(({ key }) => key));
}

/**
 * Ends a payment whose screen is no longer in front. The customer stays on the current screen, so that
 * nothing they are typing is lost, and is offered the result. The payment's screen is closed, because its
 * button would pay again.
 */
export function finishInBackground(screen: string | undefined, showResult?: () => unknown): void {
  if (screen && getRootRoutes()?.some(({ key }) => key === screen)) navigationService.close([screen]);
  if (showResult) showResultToast(showResult);
}

/**
 * Calls the callback for the payment's outcome. If the customer has gone to another screen meanwhile, they
 * stay there and are told the outcome. `screen` is the key of the screen from which they paid.
 */
async function finish<Answer>(
  { onDone, onRefused, onOutcomeUnknown, onNotSent, endsInPlace, errorKey }: Creation<Answer>,
  outcome: Outcome<ApiResponse<Answer>>,
  screen: string | undefined,
): Promise<void> {
  const isElsewhere = routeKeyBelowLock(isLockOrGuard) !== screen;
  switch (outcome.status) {
    case 'done': {
      const showResult = () => onDone(outcome.data.data);
      if (isElsewhere && !endsInPlace) return finishInBackground(screen, showResult);
      if (isElsewhere) showPaymentToast(i18n.t('earlier_payment_received'));
      await showResult();
      return;
    }
    case 'refused':
      if (!outcome.failure.isShown) showPaymentAlert(getErrorMessage(outcome.failure, errorKey));
      onRefused?.(outcome.reason, outcome.failure);
      return;
    case 'unknown':
      if (isElsewhere && !endsInPlace) return finishInBackground(screen);
      onOutcomeUnknown?.();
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

  async function start<Answer>(creation: Creation<Answer>): Promise<void> {
    const { isStillValid = async () => true, secondFactor, send, onNotSent } = creation;
    const isCodeRequired = secondFactor === 'always';
    const screen = routeKeyBelowLock(isLockOrGuard);
    const isPressValid = createPressCheck(isLockOrGuard);

    /** Resolves to false if the code was refused, so that the code screen says so; otherwise to true. */
    const submit = async (code?: string): Promise<boolean> => {
      // The code screen may have been open for hours, so what the customer has agreed to is checked again.
      const isCodePressValid = createPressCheck();
      if (code && !((await isStillValid()) && isCodePressValid())) {
        closeGuard(submit);
        onNotSent?.();
        return true;
      }
      const outcome = await change(paymentChange, () => send(code));
      if (code && outcome.status === 'refused' && isCodeRefusal(outcome.failure)) return false;
      // Another press on the code screen would pay again.
      if (outcome.status === 'done' || outcome.status === 'unknown') closeGuard(submit);
      await finish(creation, outcome, screen);
      return true;
    };

    if (!(await isStillValid())) {
      onNotSent?.();
      return;
    }
    const check = secondFactor && !isCodeRequired ? await validateNeedOTP(secondFactor) : undefined;
    // "skipped": the customer was logged out meanwhile, and the lock screen tells them.
    if (check?.status === 'skipped') return;
    // If the customer has left the screen before anything was sent, the payment is cancelled.
    if (!isPressValid()) onNotSent?.();
    else if (check?.status === 'error') {
      showToast(i18n.t('error_handler_title'));
    } else if (isCodeRequired || check?.data.needotp) {
      // A payment that always requires a code accepts any second factor, not only those for sending.
      const actionType = isCodeRequired ? undefined : 'send_crypto';
      navigationService.push('OtpActionValidatonList', { actionType, handleAction: submit });
    } else await submit();
  }

  return { isCreating, create: <Answer>(creation: Creation<Answer>) => runTask(() => start(creation)) };
}
