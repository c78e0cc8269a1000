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
  /** Whether the customer has agreed to what is so now (`useAgreement`). Without it nothing is sent, and they have been told why. */
  holds?: () => Promise<boolean>;
  /** Sends the request, with the one-time code if there is one. */
  send: (code?: string) => Promise<ApiAnswer<Answer> | undefined>;
  /** The movement, where the back end may want a one-time code for it; "always" where it always does. */
  secondFactor?: NeedOtpQuestion | 'always';
  /** Leads on to the result. Whoever has gone on to another screen meanwhile stays there, and is offered it. */
  onDone: (answer: Answer) => unknown;
  /** `onDone` and `onUnknown` take nobody away from another screen: they run wherever the customer is. */
  endsInPlace?: boolean;
  /** What a refusal without words says. */
  errorKey?: string;
  /** The customer has been told why. */
  onRefused?: (reason: string, failure: ApiFailure) => unknown;
  /**
   * Nobody knows yet whether the money has moved. The user has been told, and what shows the money has been read again.
   * Whoever has gone on to another screen meanwhile stays there.
   */
  onUnknown?: () => unknown;
  /** Something has changed, an earlier movement is still on its way, or the screen was left first: the form stays, for another press. */
  onUnsent?: () => unknown;
}

/** Some services answer a wrong code with a bare 401, as they do for an expired session. */
const isCodeRefusal = ({ status, data }: ApiFailure) => status === 401 || 'otp_code' in data;

/** What only asks who the customer is lies over the screen where they are, and is no other one. */
const isLockOrGuard = (route: { name: string }) =>
  isLock(route) || route.name.startsWith('OtpActionValidaton');

/** Takes away the screens that ask for a movement's code, wherever the customer is by now. */
function closeGuard(submit: (code: string) => unknown): void {
  const isOwn = ({ params = {} }: { params?: object }) =>
    'handleAction' in params && params.handleAction === submit;
  const guard = rootRoutes()?.filter(isOwn) ?? [];
  if (guard.length > 0) navigationService.close(guard.map(({ key }) => key));
}

/**
 * Ends a movement whose screen isn't in front any more. Nobody loses what they are typing by now: they are offered the
 * result. And whoever comes back doesn't find the button that would pay again.
 */
export function endElsewhere(screen: string | undefined, showResult?: () => unknown): void {
  if (screen && rootRoutes()?.some(({ key }) => key === screen)) navigationService.close([screen]);
  if (showResult) offerResult(showResult);
}

/** Leads the customer on, or tells them where they are by now. `screen` is the one that they have paid from. */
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
 * Creates a movement of money: once, behind the second factor where the back end wants it, and with an end for each of
 * the ways in which it can end. `isCreating` is true while a press must do nothing.
 */
export function useCreation() {
  useLiveScreen();
  const { isBusy: isCreating, alone } = useAlone();

  async function start<Answer>(creation: Creation<Answer>): Promise<void> {
    const { holds = async () => true, secondFactor, send, onUnsent } = creation;
    const isCertain = secondFactor === 'always';
    const screen = openRouteKey(isLockOrGuard);
    const counts = notePress(isLockOrGuard);

    /** False when the code was refused, so that the code screen says so; true in every other case. */
    const submit = async (code?: string): Promise<boolean> => {
      // The code may have been asked for hours ago.
      const codeCounts = notePress();
      if (code && !((await holds()) && codeCounts())) {
        closeGuard(submit);
        onUnsent?.();
        return true;
      }
      const outcome = await change(moneyMovement, () => send(code));
      if (code && outcome.ended === 'refused' && isCodeRefusal(outcome.failure)) return false;
      // One more press on the code would pay again.
      if (outcome.ended === 'done' || outcome.ended === 'unknown') closeGuard(submit);
      await finish(creation, outcome, screen);
      return true;
    };

    if (!(await holds())) {
      onUnsent?.();
      return;
    }
    const check = secondFactor && !isCertain ? await validateNeedOTP(secondFactor) : undefined;
    // "skipped": the customer was signed out meanwhile, and the lock tells them.
    if (check?.status === 'skipped') return;
    // Nothing has been sent yet, and whoever goes back means it.
    if (!counts()) onUnsent?.();
    else if (check?.status === 'error') {
      showToast(i18n.t('error_handler_title'));
    } else if (isCertain || check?.data.needotp) {
      // What always wants a code takes it from any method, not only from those for sending.
      const actionType = isCertain ? undefined : 'send_crypto';
      navigationService.push('OtpActionValidatonList', { actionType, handleAction: submit });
    } else await submit();
  }

  return { isCreating, create: <Answer>(creation: Creation<Answer>) => alone(() => start(creation)) };
}
