import { moneyMovement } from '@/api/actions/transactionsActions';
import { change } from '@/api/change';
import { type Outcome, reasonOf } from '@/api/outcome';
import type { ApiAnswer, ApiFailure } from '@/api/request/answer';
import { isLock, navigationService, openRouteKey, rootRoutes } from '@/app/shared/navigation';
import { alertOfMoney } from '@/app/shared/pushAlert';
import { offerResult, showToast, toastOfMoney } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import { useAlone } from '@/lib/core/useAlone';
import { notePress } from '../readings/useAgreement';
import { useLiveScreen } from '../readings/useReadings';
import { type NeedOtpQuestion, validateNeedOTP } from './validateNeedOTP';

interface Creation<Answer> {
  /**
   * Checks whether what the customer has agreed to is still valid (`useAgreement`). If not, nothing is sent,
   * and the customer has been told why.
   */
  holds?: () => Promise<boolean>;
  /** Sends the request, with the one-time code if there is one. */
  send: (code?: string) => Promise<ApiAnswer<Answer> | undefined>;
  /** The payment, if the back end may require a one-time code for it; "always" if it always does. */
  secondFactor?: NeedOtpQuestion | 'always';
  /**
   * Opens the result. If the customer has gone to another screen meanwhile, they stay there and are offered
   * the result.
   */
  onDone: (answer: Answer) => unknown;
  /** Whether `onDone` and `onUnknown` can run on any screen, because they don't navigate away from it. */
  endsInPlace?: boolean;
  /** Translation key of the message for a refusal without a reason. */
  errorKey?: string;
  /** Called after the customer has been told the reason. */
  onRefused?: (reason: string, failure: ApiFailure) => unknown;
  /**
   * Called if it isn't known yet whether the money has moved. The customer has been told, and whatever shows
   * the money is loaded again. If the customer has gone to another screen meanwhile, they stay there.
   */
  onUnknown?: () => unknown;
  /**
   * Called if nothing was sent: something has changed, an earlier payment is still under way, or the customer
   * left the screen first. The form stays open for another press.
   */
  onUnsent?: () => unknown;
}

/** Some services answer a wrong code with a bare 401, as they do for an expired session. */
const isCodeRefusal = ({ status, data }: ApiFailure) => status === 401 || 'otp_code' in data;

/**
 * Whether a route only asks the customer to identify themselves. It covers the current screen and doesn't
 * count as another one.
 */
const isLockOrGuard = (route: { name: string }) =>
  isLock(route) || route.name.startsWith('OtpActionValidaton');

/** Closes the screens that ask for a payment's code, even if the customer is on another screen by now. */
function closeGuard(submit: (code: string) => unknown): void {
  const isOwn = ({ params = {} }: { params?: object }) =>
    'handleAction' in params && params.handleAction === submit;
  const guard = rootRoutes()?.filter(isOwn) ?? [];
  if (guard.length > 0) navigationService.close(guard.map(({ key }) => key));
}

/**
 * Ends a payment whose screen is no longer in front. The customer stays on the current screen, so that
 * nothing they are typing is lost, and is offered the result. The payment's screen is closed, because its
 * button would pay again.
 */
export function endElsewhere(screen: string | undefined, showResult?: () => unknown): void {
  if (screen && rootRoutes()?.some(({ key }) => key === screen)) navigationService.close([screen]);
  if (showResult) offerResult(showResult);
}

/**
 * Leads the customer on, or tells them the outcome on the screen where they are by now. `screen` is the key
 * of the screen from which they paid.
 */
async function finish<Answer>(
  { onDone, onRefused, onUnknown, onUnsent, endsInPlace, errorKey }: Creation<Answer>,
  outcome: Outcome<ApiAnswer<Answer>>,
  screen: string | undefined,
): Promise<void> {
  const isElsewhere = openRouteKey(isLockOrGuard) !== screen;
  switch (outcome.ended) {
    case 'done': {
      const showResult = () => onDone(outcome.data.data);
      if (isElsewhere && !endsInPlace) return endElsewhere(screen, showResult);
      if (isElsewhere) toastOfMoney(i18n.t('earlier_payment_received'));
      await showResult();
      return;
    }
    case 'refused':
      if (!outcome.failure.isTold) alertOfMoney(reasonOf(outcome.failure, errorKey));
      onRefused?.(outcome.reason, outcome.failure);
      return;
    case 'unknown':
      if (isElsewhere && !endsInPlace) return endElsewhere(screen);
      onUnknown?.();
      return;
    case 'skipped':
      onUnsent?.();
  }
}

/**
 * Makes a payment once, with a one-time code if the back end requires one, and calls the callback for its
 * outcome. While `isCreating` is true, a press must do nothing.
 */
export function useCreation() {
  useLiveScreen();
  const { isBusy: isCreating, alone } = useAlone();

  async function start<Answer>(creation: Creation<Answer>): Promise<void> {
    const { holds = async () => true, secondFactor, send, onUnsent } = creation;
    const isCertain = secondFactor === 'always';
    const screen = openRouteKey(isLockOrGuard);
    const counts = notePress(isLockOrGuard);

    /** Resolves to false if the code was refused, so that the code screen says so; otherwise to true. */
    const submit = async (code?: string): Promise<boolean> => {
      // The code screen may have been open for hours, so the agreement is checked again.
      const codeCounts = notePress();
      if (code && !((await holds()) && codeCounts())) {
        closeGuard(submit);
        onUnsent?.();
        return true;
      }
      const outcome = await change(moneyMovement, () => send(code));
      if (code && outcome.ended === 'refused' && isCodeRefusal(outcome.failure)) return false;
      // Another press on the code screen would pay again.
      if (outcome.ended === 'done' || outcome.ended === 'unknown') closeGuard(submit);
      await finish(creation, outcome, screen);
      return true;
    };

    if (!(await holds())) {
      onUnsent?.();
      return;
    }
    const check = secondFactor && !isCertain ? await validateNeedOTP(secondFactor) : undefined;
    // "skipped": the customer was logged out meanwhile, and the lock screen tells them.
    if (check?.status === 'skipped') return;
    // If the customer has left the screen before anything was sent, the payment is cancelled.
    if (!counts()) onUnsent?.();
    else if (check?.status === 'error') {
      showToast(i18n.t('error_handler_title'));
    } else if (isCertain || check?.data.needotp) {
      // A payment that always requires a code accepts any second factor, not only those for sending.
      const actionType = isCertain ? undefined : 'send_crypto';
      navigationService.push('OtpActionValidatonList', { actionType, handleAction: submit });
    } else await submit();
  }

  return { isCreating, create: <Answer>(creation: Creation<Answer>) => alone(() => start(creation)) };
}
