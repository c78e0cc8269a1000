import { useRef, useState } from 'react';
import { getRootRoutes, getRouteKeyBelowLock, navigationService, openRoute } from '@/app/shared/navigation';
import { showPaymentAlert } from '@/app/shared/pushAlert';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { finishInBackground } from '@/money/creation/useCreateTransaction';
import { loadBankAccount } from '@/money/usdAccount/bankAccountEntry';
import { GenericErrorType, getPageType, getReasonKey } from '@/money/usdAccount/usdAccountModel';
import { createBankAccountUsd } from '@/money/usdAccount/usdAccountRequests';
import { setBankAccountDetails } from '@/store/slices/bankAccount';
import { useAppDispatch } from '@/store/useAppDispatch';

interface BankAccountCreateResult {
  errorType: GenericErrorType;
  /** Translation key. Empty if no request was sent. */
  messageError?: string;
}

/** Resolves to the result `Timeout` after the given time. */
const validateTimeout = (ms: number): Promise<BankAccountCreateResult> =>
  new Promise((resolve) => setTimeout(() => resolve({ errorType: GenericErrorType.Timeout }), ms));

/** Results of an account that is open or still being opened. */
const OPENED_OR_PENDING: readonly GenericErrorType[] = [GenericErrorType.NotError, GenericErrorType.Timeout];

/** Whether no request was sent, because an earlier payment is still pending. The customer has been told so. */
const wasNotSent = ({ messageError }: BankAccountCreateResult) => messageError === '';

/**
 * Opens a US dollar account on the terms that the customer has agreed to, then shows the result. If there is
 * none after `openingTimeoutMs`, a page says that it takes longer. `open` does nothing while an earlier call
 * is still running, so that the customer doesn't pay twice.
 */
export function useBankAccountCreate(openingTimeoutMs: number) {
  const dispatch = useAppDispatch();
  const { t } = useCountryTranslation();
  const [isOpening, setOpening] = useState(false);
  /** A ref, because a second press must be ignored even before the next render. */
  const isRunning = useRef(false);

  const createAccount = async (currency: string): Promise<BankAccountCreateResult> => {
    const response = await createBankAccountUsd({ currency });
    if (!response.ok) return { errorType: GenericErrorType.Error, messageError: response.error };
    const account = response.data;
    if (!account.payroll) {
      // Stores the pending account now, so that the customer isn't offered another one if the banking partner
      // later refuses to return it.
      loadBankAccount({ isBackground: true });
      return { errorType: GenericErrorType.Timeout };
    }
    dispatch(setBankAccountDetails(account));
    return { errorType: getPageType(account.status) };
  };

  const getErrorParams = ({ errorType, messageError }: BankAccountCreateResult) => {
    const defaultValue = t(getReasonKey(errorType));
    return {
      type: errorType,
      // The back end may name a reason that has no text here.
      messageError: messageError ? t(messageError, { defaultValue }) : defaultValue,
    };
  };

  /** Tells customers who were asked to wait, or have left the screen, why no account was opened. */
  const showLateFailure = (result: BankAccountCreateResult): void => {
    if (OPENED_OR_PENDING.includes(result.errorType) || wasNotSent(result)) return;
    const params = getErrorParams(result);
    const topRoute = getRootRoutes()?.at(-1);
    if (topRoute?.name === 'GenericError') navigationService.replace('GenericError', params);
    else showPaymentAlert(params.messageError);
  };

  const open = async (currency: string, isStillValid: () => Promise<boolean>): Promise<void> => {
    if (isRunning.current) return;
    const screenKey = getRouteKeyBelowLock();
    const isStillOnScreen = () => getRouteKeyBelowLock() === screenKey;
    isRunning.current = true;
    setOpening(true);

    if (!(await isStillValid())) {
      isRunning.current = false;
      setOpening(false);
      // Opens the payment screen, which shows what has changed. After a retry it is below the error screen.
      if (isStillOnScreen()) navigationService.navigate('BankAccountCreate');
      return;
    }

    const creation = createAccount(currency).finally(() => {
      isRunning.current = false;
    });
    const result = await Promise.race([validateTimeout(openingTimeoutMs), creation]);
    setOpening(false);
    if (wasNotSent(result)) return;

    const { errorType } = result;
    const params = getErrorParams(result);
    if (errorType === GenericErrorType.Timeout) creation.then(showLateFailure);
    if (errorType === GenericErrorType.Error) {
      const onPressRetrive = () => open(currency, isStillValid);
      if (isStillOnScreen()) openRoute({ name: 'GenericError', params: { ...params, onPressRetrive } });
      else showLateFailure(result);
      return;
    }

    // The payment was sent. The result opens over the home screen, with no way back to the payment.
    const showResult = () =>
      errorType === GenericErrorType.NotError
        ? navigationService.openOverHome({ name: 'BankAccountDetails' })
        : navigationService.openOverHome({ name: 'GenericError', params });
    if (isStillOnScreen()) showResult();
    else finishInBackground(screenKey, showResult);
  };

  return { isOpening, open };
}
