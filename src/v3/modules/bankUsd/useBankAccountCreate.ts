import { useRef, useState } from 'react';
import { useDispatch } from 'react-redux';
import { getRootRoutes, navigationService, openRoute, routeKeyBelowLock } from '@/app/shared/navigation';
import { showPaymentAlert } from '@/app/shared/pushAlert';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { finishInBackground } from '@/money/creation/useCreateTransaction';
import { loadBankAccount } from '@/money/usdAccount/bankAccountEntry';
import { GenericErrorType, pageOf, reasonKeyOf } from '@/money/usdAccount/usdAccountModel';
import { createBankAccountUsd } from '@/money/usdAccount/usdAccountRequests';
import { setBankAccountDetails } from '@/store/slices/bankAccount';

interface BankAccountCreateResult {
  errorType: GenericErrorType;
  /** Translation key. Empty if nothing was sent. */
  messageError?: string;
}

const validateTimeout = (ms: number): Promise<BankAccountCreateResult> =>
  new Promise((resolve) => setTimeout(() => resolve({ errorType: GenericErrorType.Timeout }), ms));

const OPENED_OR_PENDING: readonly GenericErrorType[] = [GenericErrorType.NotError, GenericErrorType.Timeout];

/**
 * Opens a US dollar account on the terms that the customer has agreed to, then shows the result. If there is
 * none after `openingTimeoutMs`, a page says that it takes longer. `open` does nothing while an earlier call
 * is still running, so that the customer doesn't pay twice.
 */
export function useBankAccountCreate(openingTimeoutMs: number) {
  const dispatch = useDispatch();
  const { t } = useCountryTranslation();
  const [isOpening, setOpening] = useState(false);
  const isRunning = useRef(false);

  const createAccount = async (currency: string): Promise<BankAccountCreateResult> => {
    const created = await createBankAccountUsd({ currency });
    if (!created.ok) return { errorType: GenericErrorType.Error, messageError: created.error };
    const { data } = created;
    if (!data.payroll) {
      // Stores the pending account now, so that the customer isn't offered another one if the banking partner
      // later refuses to return it.
      loadBankAccount({ isBackground: true });
      return { errorType: GenericErrorType.Timeout };
    }
    dispatch(setBankAccountDetails(data));
    return { errorType: pageOf(data.status) };
  };

  const getPageParams = ({ errorType, messageError }: BankAccountCreateResult) => ({
    type: errorType,
    messageError: t(messageError || reasonKeyOf(errorType)),
  });

  /** Tells customers who were asked to wait, or have left the screen, why no account was opened. */
  const showLateFailure = (result: BankAccountCreateResult): void => {
    if (OPENED_OR_PENDING.includes(result.errorType) || result.messageError === '') return;
    const params = getPageParams(result);
    if (getRootRoutes()?.at(-1)?.name === 'GenericError') navigationService.replace('GenericError', params);
    else showPaymentAlert(params.messageError);
  };

  const open = async (currency: string, isStillValid: () => Promise<boolean>): Promise<void> => {
    if (isRunning.current) return;
    const screen = routeKeyBelowLock();
    isRunning.current = true;
    setOpening(true);
    if (!(await isStillValid())) {
      isRunning.current = false;
      setOpening(false);
      // Opens the payment screen, which shows what has changed. After a retry it is below the error screen.
      if (routeKeyBelowLock() === screen) navigationService.navigate('BankAccountCreate');
      return;
    }
    const creation = createAccount(currency).finally(() => {
      isRunning.current = false;
    });
    const result = await Promise.race([validateTimeout(openingTimeoutMs), creation]);
    const { errorType, messageError } = result;
    setOpening(false);
    // Nothing was sent, because an earlier payment is still pending. The customer has been told so.
    if (messageError === '') return;

    if (errorType === GenericErrorType.Timeout) creation.then(showLateFailure);
    const params = getPageParams(result);
    if (errorType === GenericErrorType.Error) {
      if (routeKeyBelowLock() !== screen) showLateFailure(result);
      else
        openRoute({
          name: 'GenericError',
          params: { ...params, onPressRetrive: () => open(currency, isStillValid) },
        });
      return;
    }
    // The payment was sent. The result opens over the home screen, with no way back to the payment.
    const showResult = () =>
      errorType === GenericErrorType.NotError
        ? navigationService.openOverHome({ name: 'BankAccountDetails' })
        : navigationService.openOverHome({ name: 'GenericError', params });
    if (routeKeyBelowLock() === screen) showResult();
    else finishInBackground(screen, showResult);
  };

  return { isOpening, open };
}
