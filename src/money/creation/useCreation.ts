import { useRef, useState } from 'react';
import { moneyMovement } from '@/api/actions/transactionsActions';
import { change } from '@/api/change';
import type { ApiAnswer, ApiFailure } from '@/api/request/answer';
import { isLock, navigationService, openRouteKey, rootRoutes } from '@/app/shared/navigation';
import { pushAlert } from '@/app/shared/pushAlert';
import { hideToastNorvela, showToast } from '@/app/shared/toast';
import { whenUnlocked } from '@/app/shared/whenUnlocked';
import { i18n } from '@/i18n/i18n';
import { store } from '@/store/store';
import { type NeedOtpQuestion, validateNeedOTP } from './validateNeedOTP';

interface Creation<Answer> {
  /** Sends the request, with the one-time code if there is one. */
  send: (code?: string) => Promise<ApiAnswer<Answer> | undefined>;
  /** The movement, where the back end may want a one-time code for it; "always" where it always does. */
  secondFactor?: NeedOtpQuestion | 'always';
  /** Leads on to the result. Whoever has gone on to another screen meanwhile stays there, and is offered it. */
  onDone: (answer: Answer) => unknown;
  /** `onDone` and `onUnknown` take nobody away from another screen: they run wherever the customer is. */
  endsInPlace?: boolean;
  /** The customer has been told why. */
  onRefused?: (reason: string, failure: ApiFailure) => unknown;
  /**
   * Nobody knows yet whether the money has moved. The user has been told, and what shows the money has been read again.
   * Whoever has gone on to another screen meanwhile stays there.
   */
  onUnknown?: () => unknown;
  /** An earlier movement is still on its way, or the screen was left first: the form stays, for another press. */
  onUnsent?: () => unknown;
}

/** Some services answer a wrong code with a bare 401, as they do for an expired session. */
const isCodeRefusal = ({ status, data }: ApiFailure) => status === 401 || 'otp_code' in data;

const isGuard = ({ name }: { name: string }) => name.startsWith('OtpActionValidaton');
const isLockOrGuard = (route: { name: string }) => isLock(route) || isGuard(route);

/** Back to the screen that has opened the guard. */
export function leaveGuard(): void {
  const routes = (rootRoutes() ?? []).filter((route) => !isLock(route));
  const opener = routes.findLastIndex((route) => !isGuard(route));
  navigationService.pop(routes.length - 1 - opener);
}

/**
 * Ends a movement whose screen isn't in front any more. Nobody loses what they are typing by now: they are offered the
 * result. And whoever comes back doesn't find the button that would pay again.
 */
export function endElsewhere(screen: string | undefined, showResult?: () => unknown): void {
  const routes = rootRoutes() ?? [];
  const at = routes.findIndex(({ key }) => key === screen);
  const next = routes.findIndex((route, index) => index > at && !isGuard(route));
  if (at > 0) navigationService.close(routes.slice(at, next).map(({ key }) => key));
  if (!showResult) return;
  const button = {
    showOnPressText: true,
    onPressText: i18n.t('see_detail'),
    onPress: () => {
      store.dispatch(hideToastNorvela());
      showResult();
    },
  };
  whenUnlocked(() => showToast(i18n.t('earlier_payment_received'), button));
}

/**
 * Creates a movement of money: once, behind the second factor where the back end wants it, and with an end for each of
 * the ways in which it can end. `isCreating` is true while a press must do nothing.
 */
export function useCreation() {
  const [isCreating, setCreating] = useState(false);
  const isRunning = useRef(false);

  /** False when the code was refused, so that the code screen says so; true in every other case. */
  async function attemptCreation<Answer>(
    creation: Creation<Answer>,
    screen: string | undefined,
    code?: string,
  ): Promise<boolean> {
    const { send, onDone, onRefused, onUnknown, onUnsent, endsInPlace } = creation;
    const guard = rootRoutes()?.filter(isGuard) ?? [];
    /** Wherever the customer is by now, they don't come back to a code that would pay again. */
    const closeGuard = () => guard.length > 0 && navigationService.close(guard.map(({ key }) => key));
    const outcome = await change(moneyMovement, () => send(code));
    const isElsewhere = openRouteKey(isLockOrGuard) !== screen;
    switch (outcome.ended) {
      case 'done':
        if (isElsewhere && !endsInPlace) {
          endElsewhere(screen, () => onDone(outcome.data.data));
          return true;
        }
        if (endsInPlace) closeGuard();
        if (isElsewhere) whenUnlocked(() => showToast(i18n.t('earlier_payment_received')));
        await onDone(outcome.data.data);
        return true;
      case 'refused':
        if (code && isCodeRefusal(outcome.failure)) return false;
        if (!outcome.failure.isTold) pushAlert(outcome.reason);
        onRefused?.(outcome.reason, outcome.failure);
        return true;
      case 'unknown':
        if (isElsewhere) {
          endElsewhere(screen);
          closeGuard();
          if (endsInPlace) onUnknown?.();
          return true;
        }
        // One more press on the code would pay again.
        if (code) leaveGuard();
        onUnknown?.();
        return true;
      case 'skipped':
        onUnsent?.();
        return true;
    }
  }

  async function start<Answer>(creation: Creation<Answer>): Promise<void> {
    const { secondFactor } = creation;
    const isCertain = secondFactor === 'always';
    const screen = openRouteKey(isLockOrGuard);
    const check = secondFactor && !isCertain ? await validateNeedOTP(secondFactor) : undefined;
    // "skipped": the customer was signed out meanwhile, and the lock tells them.
    if (check?.status === 'skipped') return;
    // Nothing has been sent yet, and whoever goes back means it.
    if (openRouteKey(isLockOrGuard) !== screen) {
      showToast(i18n.t('payment_not_sent'));
      creation.onUnsent?.();
    } else if (check?.status === 'error') {
      showToast(i18n.t('error_handler_title'));
    } else if (isCertain || check?.data.needotp) {
      const handleAction = (code: string) => attemptCreation(creation, screen, code);
      // What always wants a code takes it from any method, not only from those for sending.
      const actionType = isCertain ? undefined : 'send_crypto';
      navigationService.navigate('OtpActionValidatonList', { actionType, handleAction });
    } else await attemptCreation(creation, screen);
  }

  async function create<Answer>(creation: Creation<Answer>): Promise<void> {
    if (isRunning.current) return;
    isRunning.current = true;
    setCreating(true);
    await start(creation).finally(() => {
      isRunning.current = false;
      setCreating(false);
    });
  }

  return { isCreating, create };
}
